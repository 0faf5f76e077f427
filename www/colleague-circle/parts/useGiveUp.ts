import { useRef } from 'preact/hooks';

import { useShown } from '../../foundation/nav';
import { confirm } from '../../foundation/ui';
import { t } from '../phrases';

/**
 * Asks before what was written is lost. The question goes with its screen, which closes by itself once all was sent: the
 * answer would else close the next one.
 */
export function useGiveUp(labels: Parameters<typeof confirm>[1]) {
    const question = useRef<ReturnType<typeof confirm>>(undefined);

    useShown(() => () => question.current?.close());

    return () => {
        question.current = confirm(t('setting.message.giveUpModify'), labels);

        return question.current;
    };
}
