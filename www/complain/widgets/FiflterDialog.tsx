import { useState } from 'preact/hooks';

import { Button, Field, Form, useForm } from '../../foundation/ui';

const isChinese = (text: string) => /[\u4e00-\u9fa5]/.test(text);

/** A filter by name and time. Nobody receives it yet. */
export function FiflterDialog() {
    const { field, check } = useForm(
        { username: '' },
        { username: text => (isChinese(text) ? undefined : '填写格式错误，请输入中文姓名') }
    );
    const [valueTo, setTo] = useState('');
    const [valueFrom, setFrom] = useState('');

    return (
        <div class='filter-page'>
            <Form>
                <Field label='姓名' placeholder='请输入姓名' clearable {...field('username')} />
                <Field label='申请时间' type='date' placeholder='点击选择时间' value={valueTo} onChange={setTo} />
                <Field label='至' type='date' placeholder='点击选择时间' value={valueFrom} onChange={setFrom} />
            </Form>
            <Button class='wide' onClick={() => void check()}>
                提交
            </Button>
        </div>
    );
}
