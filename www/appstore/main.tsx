/*
 * Starts the store: `Router` gets the three host answers that the screens and requests rely on,
 * and the table of pages. The start page goes through `First`, which chooses between permissions,
 * solutions, apps and a message for users without an organization.
 */
import './styles/appstore.css';

import { useEffect } from 'preact/hooks';

import { getApiConfig, getLoginUserInfo, leaveApp, Router, type ScreenProps, useTitleBar } from '../foundation/kit';
import { pageParams } from '../foundation/page/address';
import { alert } from '../foundation/ui';
import { getDevice } from './api';
import { t } from './phrases';
import { Apps } from './screens/Apps';
import { Authority } from './screens/Authority';
import { Detail } from './screens/Detail';
import { Purchase } from './screens/Purchase';
import { Solutions } from './screens/Solutions';
import { openedFor } from './start';

/**
 * Worked out once, while the module loads and before `Router` is called.
 */
const opened = openedFor();

function NoOrganization() {
    useTitleBar({ title: t('name') });
    // `void` keeps the promise from being returned, since an effect may return only a cleanup
    // function.
    useEffect(() => void alert(t('message.noOrg')).then(leaveApp), []);

    return null;
}

/** The host opens the permissions of one app under a page name of their own. */
function First(props: ScreenProps) {
    // Comes before the check of `opened`, so this page also works where that is empty.
    if (location.pathname.endsWith('index_authority.html')) {
        return <Authority {...props} params={pageParams()} />;
    }
    if (!opened) {
        return <NoOrganization />;
    }

    return pageParams().isIsv === 'true' ? <Solutions {...opened} /> : <Apps {...opened} />;
}

Router({
    ask: [getLoginUserInfo, getDevice, getApiConfig],
    routes: {
        '/': First,
        'page/detail.html': Detail,
        'page/purchase.html': Purchase,
        'page/authority.html': Authority
    }
});
