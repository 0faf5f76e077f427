/*
 * Asks for name, gender and birthday, and signs in with them. Finishing and skipping both go
 * through `enter` and differ only in the gender and birthday they pass; either way the sign-in is
 * told to go on to `WELCOME`.
 */
import { useState } from 'preact/hooks';

import { failureText, getItem, SESSION, useTitleBar } from '../../foundation/kit';
import { alert, Button, Field, Form, RadioField } from '../../foundation/ui';
import { signIn, WELCOME } from '../signIn';

/** Its texts stand in Chinese in every language. */
export function PersonalMsg() {
    const [name, setName] = useState('');
    const [gender, setGender] = useState<'male' | 'female'>('male');
    const [birthday, setBirthday] = useState('');

    // The name isn't part of `told`, so a typed name counts even for whoever skips. Without one
    // the phone number kept in the session, where the `Register` screen puts it, serves as the
    // name.
    async function enter(told: { gender: typeof gender | ''; birthday: number | '' | null }) {
        const known = name.trim() || getItem(SESSION.PHONE_NUMBER);

        // The failure is caught and shown here, so neither caller has to handle a rejection.
        await signIn({ name: known, ...told }, WELCOME, true).catch(error =>
            alert(failureText(error, '', '注册失败，请重试！'))
        );
    }

    useTitleBar({
        title: '设置个人信息',
        right: [
            { title: '跳过', hook: 'cordovaEvents.goWelcomePage', onTap: () => enter({ gender: '', birthday: '' }) }
        ]
    });

    // An empty date is sent as null, since parsing it would give NaN. A chosen one becomes
    // milliseconds at midnight UTC: '1970-01-02' gives 86400000.
    return (
        <div lang='zh-CN'>
            <Form>
                <Field label='真实姓名' value={name} onChange={setName} />
                <RadioField
                    label='性别'
                    value={gender}
                    choices={[
                        { text: '男', value: 'male' },
                        { text: '女', value: 'female' }
                    ]}
                    onChange={value => setGender(value)}
                />
                <Field type='date' label='出生日期' value={birthday} onChange={setBirthday} />
            </Form>
            <p class='note'>个人信息仅做内部调查使用，不对外公布。</p>
            <Button class='wide' onClick={() => enter({ gender, birthday: birthday ? Date.parse(birthday) : null })}>
                完成
            </Button>
        </div>
    );
}
