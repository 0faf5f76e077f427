import { useTranslation } from 'react-i18next';
import { iAmVisitor } from '../../base/conference/functions';
import { IconUsers } from '../../base/icons/constants';
import { useSelector } from '../../base/redux/hooks';
import { getVisitorsCount } from '../../visitors/functions';
import { StatusLabel } from './StatusLabel';

/** 1234 is "1.2K". */
const shorten = (count: number): string => (count < 1000 ? String(count) : `${Math.floor(count / 100) / 10}K`);

export function VisitorsCountBadge() {
    const { t } = useTranslation();
    const count = useSelector(state => (iAmVisitor(state) ? 0 : getVisitorsCount(state)));

    return count > 0 ? (
        <StatusLabel
            accessibilityLabel={t('visitors.labelTooltip', { count })}
            icon={IconUsers}
            text={shorten(count)}
        />
    ) : null;
}
