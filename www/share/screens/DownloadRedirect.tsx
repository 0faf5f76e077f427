import { useEffect } from 'preact/hooks';

import { isInsideHost } from '../../foundation/bridge/globals';
import { leaveApp, openWebView, showErrorMsgAndGetOut, useLoaded, useTitleBar } from '../../foundation/kit';
import { Failed, Loading } from '../../foundation/ui';
import { api, downloadAddress } from '../api';
import { readLink } from '../link';
import { Linked } from '../parts';
import { t } from '../phrases';

function Leaving({ address }: { address: string }) {
    useEffect(() => {
        if (isInsideHost()) {
            // The inviter wrote the address, and the host's own web view lets a page call the host.
            openWebView({ url: address, title: '', use_system_webview: true }).then(leaveApp, showErrorMsgAndGetOut);
        } else {
            location.replace(address);
        }
    }, [address]);

    return <Loading text={t('download.content.loading')} />;
}

/** What was shared can only be seen in the app, so the link leads to where it can be got. */
export function DownloadRedirect() {
    const detail = useLoaded(() => api.getShareDetailData(readLink(location.hash)));
    const texts = {
        loading: t('download.content.loading'),
        invalid: t('download.error.invalid'),
        checkNetwork: t('download.error.checkNetwork')
    };

    useTitleBar({ title: texts.loading });

    return (
        <Linked of={detail} texts={texts}>
            {({ props }) => {
                const address = downloadAddress(props);

                return address ? <Leaving address={address} /> : <Failed text={texts.invalid} />;
            }}
        </Linked>
    );
}
