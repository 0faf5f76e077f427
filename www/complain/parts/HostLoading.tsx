import { useShown } from '../../foundation/nav';
import { showLoading } from '../host';

/** The host's loading sign, for as long as this stands on the screen in front. */
export function HostLoading({ block }: { block?: boolean }) {
    useShown(() => showLoading(block));

    return null;
}
