import { render } from 'preact';
import { useState } from 'preact/hooks';
import { HttpClient } from '../complain/client';
import { showToast } from '../complain/host';
import { Page } from '../complain/parts/Page';
import { common } from '../complain/start';
import {
    ControlServices,
    FiflterDialog,
    Filfter,
    FixedBottomLayout,
    type MatchedUser,
    MobileContact,
    MoreText,
    PloxenPopup,
    PullRefresh,
    ServiceMatter
} from '../complain/widgets';
import type { BusinessUser } from '../foundation/bridge/services';
import { listenToBackKey } from '../foundation/page/backKey';
import { setLanguage } from '../foundation/phrases';
import { Avatar, openPage, openSheet, RadioField, Row, Rows } from '../foundation/ui';

import '../complain/styles.css';

const USERS: Record<string, Omit<BusinessUser['biz'], 'extension_id'>> = {
    办事人: { role_level: 'L2', user_state: 'enabled', current_org_name: 'Quorvane' },
    无权限: { role_level: 'L1', user_state: 'enabled', current_org_name: '' },
    未关联: { role_level: 'L2', user_state: 'enabled', current_org_name: '' },
    已禁用: { role_level: 'L1', user_state: 'disabled', current_org_name: '' }
};

const TEXT =
    '企业员工可以在这里查看疫苗接种情况、预约团体接种，并且随时了解最新的政策。点击展开可以看到全部内容，再次点击则收起，只留下前两行。';

async function matchUsers(query: string) {
    const reply = await new HttpClient(common.apiUrl).get<{
        total_count: number;
        users: (MatchedUser & { name: string })[];
    }>('/users', { matching: true, type: 'username', query });

    return reply!.result!;
}

const Contacts = () => (
    <MobileContact matchUsers={matchUsers} filterFriend>
        {({ username, name, nickname }) => (
            <Row
                key={username}
                title={nickname ?? name}
                detail={username}
                before={<Avatar name={nickname ?? name} />}
            />
        )}
    </MobileContact>
);

function Widgets() {
    const [user, setUser] = useState('办事人');

    return (
        <PullRefresh
            onRefresh={done =>
                setTimeout(() => {
                    showToast('已刷新');
                    done();
                }, 1000)
            }
        >
            <Filfter />
            <RadioField
                label='用户'
                choices={Object.keys(USERS).map(name => ({ text: name, value: name }))}
                value={user}
                onChange={setUser}
            />
            <ControlServices userInfo={{ biz: { extension_id: '', ...USERS[user] } }} />
            <ServiceMatter />
            <div class='field'>
                <MoreText text={TEXT} />
            </div>
            <Rows>
                <Row title='筛选表单' onClick={() => void openPage(() => <FiflterDialog />, '筛选表单')} />
                <Row title='手机通讯录' onClick={() => void openPage(() => <Contacts />, '手机通讯录')} />
            </Rows>
        </PullRefresh>
    );
}

const openPopup = () =>
    openSheet<void>(
        close => (
            <PloxenPopup onReset={() => showToast('已重置')} onConfirm={close}>
                弹层内容
            </PloxenPopup>
        ),
        '弹层'
    );

setLanguage('zh-CN');
listenToBackKey('event');
render(
    <div class='screen'>
        <div class='scroller'>
            <Page title='门户组件'>
                <Widgets />
            </Page>
        </div>
        <FixedBottomLayout text='打开弹层' onConfirm={openPopup} />
    </div>,
    document.getElementById('app')!
);
