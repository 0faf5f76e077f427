import './share.css';

import { isInsideHost } from '../foundation/bridge/globals';
import { getApiConfig, getDeviceInfo, getLoginUserInfo, Router } from '../foundation/kit';
import { DownloadRedirect } from './screens/DownloadRedirect';
import { InHostJoin } from './screens/InHostJoin';
import { OrgInvite } from './screens/OrgInvite';

const inside = isInsideHost();

Router({
    // Whoever follows a link in a browser may not have the host app yet.
    ask: inside ? [getLoginUserInfo, getApiConfig, getDeviceInfo] : [],
    routes: {
        '/ORG': inside ? InHostJoin : OrgInvite,
        '/USER': DownloadRedirect,
        '/DISCUSSION': DownloadRedirect,
        '/RELEASE': DownloadRedirect
    }
});
