import { Failed, type LoadedValue, Loading } from '../../foundation/ui';
import { t } from '../phrases';

/** In place of what is still on its way, or did not come. */
export const Waiting = ({ of: { error, reload }, failed }: { of: LoadedValue<unknown>; failed: string }) =>
    error === undefined ? (
        <Loading text={t('component.loadmore.loading')} />
    ) : (
        <Failed text={failed} onRetry={reload} />
    );
