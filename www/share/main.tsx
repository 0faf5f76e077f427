import './share.css';

import { isInsideHost } from '../foundation/bridge/globals';
import { getApiConfig, getDeviceInfo, getLoginUserInfo, Router } from '../foundation/kit';
import { DownloadRedirect } from './screens/DownloadRedirect';
import { InHostJoin } from './screens/InHostJoin';
import { OrgInvite } from './screens/OrgInvite';

const inside = isInsideHost();

/**
 * Web views may keep the host's own address scheme from a page that came over a secure connection. For those the host
 * answers an address beside this page with its script, too.
 */
const loadHostScript = () =>
    new Promise(resolve => {
        const script = document.createElement('script');

        script.src = 'js/quorvane.js';
        script.onload = resolve;
        script.onerror = resolve;
        document.head.append(script);
    });

async function start() {
    if (inside && !window.quorvane) {
        await loadHostScript();
    }
    await Router({
        // Whoever follows a link in a browser may not have the host app yet.
        ask: inside ? [getLoginUserInfo, getApiConfig, getDeviceInfo] : [],
        routes: {
            '/ORG': inside ? InHostJoin : OrgInvite,
            '/USER': DownloadRedirect,
            '/DISCUSSION': DownloadRedirect,
            '/RELEASE': DownloadRedirect
        }
    });
}

void start();
