/*
 * Shows the visitor count with the open requests and dispatches the answers to them. It draws
 * nothing while there is nobody to show.
 */
import { useTranslation } from 'react-i18next';
import { RequestSection } from '../../base/participants/components/RequestSection';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { admitMultiple, approveRequest, denyRequest } from '../actions';
import { getPromotionRequests, getVisitorsCount } from '../functions';

/** How many watch, and who of them wants to take part. */
export function VisitorsSection() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const requests = useSelector(getPromotionRequests);
    // The count may lag behind the requests: -1 with two requests gives 2, while -1 with none
    // stays -1 and hides the section.
    const count = Math.max(useSelector(getVisitorsCount), requests.length);

    if (count <= 0) {
        return null;
    }
    // This is false without requests, hence the fallback to '' in the heading, which would
    // otherwise end in "false".
    const requested = requests.length > 0 && t('participantsPane.headings.visitorRequests', { count: requests.length });

    return (
        <RequestSection
            heading={t('participantsPane.headings.visitors', { count }) + (requested || '')}
            onAdmitAll={requests.length > 1 ? () => dispatch(admitMultiple(requests)) : undefined}
            requests={requests.map(request => ({
                id: request.from,
                name: request.nick,
                onAdmit: () => dispatch(approveRequest(request)),
                onReject: () => dispatch(denyRequest(request))
            }))}
        />
    );
}
