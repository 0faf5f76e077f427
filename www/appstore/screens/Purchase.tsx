/*
 * Shows the terms of a free solution and acquires it once the user has agreed. The terms are fixed
 * texts; what changes is the agreement, whether a purchase is running, and whether it is done.
 * After a success the user is led on to the permissions, with the solution handed along.
 */
import { useState } from 'preact/hooks';

import { go, type ScreenProps, useClose, useTitleBar } from '../../foundation/kit';
import { Button, showDialog } from '../../foundation/ui';
import { acquire, useAdded, useIsBusy } from '../actions';
import { t } from '../phrases';
import type { ChosenSolution } from './Solutions';

const Choice = ({ title, text }: { title: string; text: string }) => (
    <section class='about'>
        <h2>{title}</h2>
        <span class='pill chosen'>{text}</span>
    </section>
);

export function Purchase({ options }: ScreenProps) {
    const { org, solution }: ChosenSolution = options;
    const [agreed, setAgreed] = useState(false);
    // What can't be installed any more counts as done, so the label stands in place of the button
    // from the start.
    const [isDone, setDone] = useState(!solution.can_install);
    const isBusy = useIsBusy(solution.bundle_id);
    const close = useClose();

    useTitleBar({ title: t('title.purchase'), showBack: true });
    // Also when the user left while it was on its way, and opened this page again.
    useAdded(bundle_id => bundle_id === solution.bundle_id && setDone(true));

    async function purchase() {
        // The dimmed button can still be pressed, so the agreement is tested here, and before
        // `acquire`, which must not run without it. When `acquire` yields nothing true, the page
        // stays as it is.
        if (!agreed || !(await acquire(org, solution))) {
            return;
        }
        // The same words in every language.
        const goesOn = await showDialog({
            title: '提示',
            text: '\u00a0\u00a0购买成功！',
            buttons: [{ text: '去设置应用权限', answer: true, kind: 'main' }]
        });

        // Without that answer the page stays open.
        if (goesOn) {
            // The permissions take the place of this page.
            close();
            // Handing over the solution makes the next page start from defaults instead of asking
            // the host for settings. Its `id` serves as the app's id there.
            go('page/authority.html', { orgid: org, appid: solution.id }, solution);
        }
    }

    return (
        <div class='screen'>
            <div class='scroller'>
                <Choice title={t('purchase.specification')} text={t('purchase.free')} />
                <Choice title={t('purchase.cycle')} text={t('purchase.permanent')} />
                <section class='about'>
                    <h2>{t('purchase.license')}</h2>
                    <label class='agreement'>
                        <input type='radio' checked={agreed} onChange={() => setAgreed(true)} />
                        <span>
                            {t('purchase.agree')}《{t('purchase.agreement')}》
                        </span>
                    </label>
                </section>
            </div>
            <footer class='bottom-buttons pay'>
                <p>
                    {t('purchase.needPay')} <b>¥ 0.00</b>
                    <small>
                        {t('purchase.validityPeriod')}：{t('purchase.permanentValidity')}
                    </small>
                </p>
                {isDone ? (
                    <span class='added'>{t('item.added')}</span>
                ) : (
                    <Button class={agreed ? '' : 'dimmed'} busy={isBusy} onClick={() => void purchase()}>
                        {t('purchase.purchase')}
                    </Button>
                )}
            </footer>
        </div>
    );
}
