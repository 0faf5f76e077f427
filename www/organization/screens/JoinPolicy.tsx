/*
 * Lets the user choose between joining directly and joining after approval. The setting is loaded
 * for the organization in `params` and loaded again on return to the page. A tap stores the choice
 * first and only then marks it as active, so a failure leaves the old mark in place.
 */
import { useState } from 'preact/hooks';

import { failureText, Loaded, orMade, type ScreenProps, useLoaded, useReturn, useTitleBar } from '../../foundation/kit';
import { alert, Rows, Spinner } from '../../foundation/ui';
import { api } from '../api';
import { orgCodeOf } from '../organization';
import { t } from '../phrases';
import type { JoinPolicy as Policy } from '../records';

const CHOICES: Policy[] = ['direct', 'approve'];

export function JoinPolicy({ params }: ScreenProps) {
    const code = orgCodeOf(params);
    // The choice being stored, if any. As long as it is set all buttons are disabled, so two
    // changes can't overlap.
    const [loading, setLoading] = useState<Policy>();
    // An organization without a stored policy is shown as 'approve'.
    const load = async () => (await api.getOrgSetting(code)).application_settings?.policy ?? 'approve';
    const policy = useLoaded(load, [code]);

    useTitleBar({ title: t('Setting.header.title') });
    useReturn(policy.reload);

    async function change(wanted: Policy) {
        setLoading(wanted);
        try {
            // The second argument reads the setting again and tells whether the wanted policy
            // already stands.
            await orMade(api.setApplicationSetting(code, wanted), async () => (await load()) === wanted);
            policy.change(wanted);
        } catch (error) {
            alert(failureText(error, t('message.error')));
        }
        // Reached after success and failure alike, since the catch doesn't rethrow.
        setLoading(undefined);
    }

    return (
        <Loaded of={policy}>
            {active => (
                <Rows title={t('Setting.tips')}>
                    {CHOICES.map(choice => (
                        <li key={choice}>
                            <button
                                type='button'
                                class={`row choice ${loading === choice ? 'loading' : ''}`}
                                aria-pressed={choice === active}
                                disabled={loading !== undefined}
                                // Also for the one that shows as chosen: somebody else may have changed it.
                                onClick={() => change(choice)}
                            >
                                <span class='row-text'>{t(`Setting.action.${choice}`)}</span>
                                {loading === choice && <Spinner />}
                            </button>
                        </li>
                    ))}
                </Rows>
            )}
        </Loaded>
    );
}
