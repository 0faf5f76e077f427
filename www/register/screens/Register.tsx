/*
 * Sends a code to the phone number given in the address and exchanges the typed code for a ticket.
 * `obtain` starts the countdown and has the code sent; `verify` gets the ticket, puts it into the
 * session and then signs in, or tells that there is no account. The ticket stays in `verified`
 * along with its code, so that a failed sign-in can be repeated without a second lookup. Type '0'
 * stands for signing up and any other for logging in, which changes the texts and whether the
 * settings are asked.
 */
import { useEffect, useRef, useState } from 'preact/hooks';

import { comparableNumber } from '../../foundation/host/contacts';
import { isUnanswered } from '../../foundation/http';
import {
    addItem,
    answerTo,
    getAppInfo,
    getDomainsSetting,
    go,
    isRefusal,
    matchPhone,
    type ScreenProps,
    SESSION,
    Status,
    useTitleBar
} from '../../foundation/kit';
import { alert, Button, Field, Form, letterCode } from '../../foundation/ui';
import { api, type Verified } from '../api';
import { CODE_LENGTH } from '../limits';
import { t } from '../phrases';
import { getIpAddress, signIn, tellFailure, useLapsed, withCountry } from '../signIn';

/**
 * One second more than the count shows, because the last second is displayed as 0.
 */
const WAIT_MS = 61_000;
/** An account that can be used. */
const USABLE = ['CONFIRMED', 'CONFIRMING', 'ACTIVATED'];

/** A clock that the user can't set, in whole milliseconds, which add up exactly. */
const time = () => Math.round(performance.now());

/** Counts from 60 down to 0 after `start`; nothing while no time runs. */
function useCountdown() {
    // 0 means that no time runs; `left` is then undefined.
    const [end, setEnd] = useState(0);
    const [now, setNow] = useState(0);

    // Starts a timer for each new `end` and clears it when `end` changes or the screen goes. Four
    // ticks a second keep the shown number close to the clock, and the first tick at or past `end`
    // sets it to 0, which also ends the timer.
    useEffect(() => {
        if (end) {
            const timer = setInterval(() => (time() < end ? setNow(time()) : setEnd(0)), 250);

            return () => clearInterval(timer);
        }
    }, [end]);

    // Right after the start 61000 ms are left: ceil(61) - 1 gives 60. With 500 ms left it gives 0,
    // which still counts as running.
    return {
        left: end > now ? Math.ceil((end - now) / 1000) - 1 : undefined,
        start() {
            // Read once for both states, so the first number is exactly 60.
            const begin = time();

            setNow(begin);
            setEnd(begin + WAIT_MS);
        },
        stop: () => setEnd(0)
    };
}

/** Has a code sent; when the platform wants it, after the user has typed the text of a picture. False when he doesn't. */
async function sendCode(phone: string, signUp: boolean) {
    // Comes before any request for a code: if the address can't be had, the error goes to the
    // caller and nothing is sent.
    const address = await getIpAddress();
    // Keeps an error from inside the dialog, since the callback there catches it and can't throw
    // it to `obtain`.
    let failure: unknown;

    try {
        await api.getVerifyCode(phone, address, signUp);
    } catch (error) {
        if (!isRefusal(error, Status.CAPTCHA_REQUIRED)) {
            throw error;
        }
        // A wrong text gives the dialog a message, so the user can be told. Any other failure is
        // put aside and yields nothing, just like a success.
        const solved = await letterCode(api.getLetterVerifyCode(phone, address), text =>
            api.getVerifyCode(phone, address, signUp, text).catch(again => {
                if (isRefusal(again, Status.CAPTCHA_REQUIRED)) {
                    return t('register.error.verificationFailed');
                }
                failure = again;
            })
        );

        // Has to come before `solved` is judged, as the dialog can't tell such a failure from a
        // success.
        if (failure) {
            throw failure;
        }

        // Undefined means that the user left the dialog without solving it; `obtain` then stops
        // the countdown.
        return solved !== undefined;
    }

    return true;
}

/** Proves with a code that the user holds the phone number, and signs in whoever has an account. */
export function Register({ params }: ScreenProps) {
    const phone = comparableNumber(params.phone ?? '');
    const signUp = params.type === '0';
    const [code, setCode] = useState('');
    const countdown = useCountdown();
    const form = useRef<HTMLDivElement>(null);
    // Asked only for signing up, so the check for closed registration never holds up a login. If
    // the settings can't be loaded, it is skipped too.
    const [settings] = useState(() => (signUp ? getDomainsSetting().catch(() => undefined) : undefined));
    // A ref and not state: nothing on the screen depends on it, and `verify` needs the newest
    // value at once.
    const verified = useRef<Verified & { code: string }>(undefined);
    const isPhone = matchPhone(phone);

    useTitleBar({
        title: signUp ? t('register.title.signUp') + answerTo(getAppInfo).app_name : t('register.title.findPassword')
    });
    // The ticket goes together with the code, so the next attempt needs a newly typed code and a
    // new lookup.
    useLapsed(() => {
        verified.current = undefined;
        setCode('');
    });

    // The countdown starts before the first wait, which locks the button and keeps a second tap
    // from sending another code.
    async function obtain() {
        countdown.start();
        // The phone field is disabled, so this finds the code field. It happens before any
        // `await`, as some mobile browsers open the keyboard only within the tap itself.
        form.current!.querySelector<HTMLInputElement>('input:not(:disabled)')!.focus();
        try {
            // Only an explicit false closes the registration; a missing setting leaves it open.
            if ((await settings)?.security_settings?.open_registration === false) {
                countdown.stop();
                await alert(t('register.error.userNotExist'));
            } else if (!(await sendCode(phone, signUp))) {
                countdown.stop();
            }
        } catch (error) {
            // Without an answer there will be no code to wait for.
            if (isUnanswered(error)) {
                countdown.stop();
            }
            // An error that did come with an answer leaves the countdown running, so the user has
            // to wait before he can try again.
            await alert(
                t(
                    isRefusal(error, Status.CODE_NOT_SUPPORTED)
                        ? 'register.error.notSupportedNumber'
                        : 'register.error.getSmsFailed'
                )
            );
        }
    }

    async function verify() {
        try {
            // Each code works once: when the sign-in failed after it, the ticket is still good.
            if (verified.current?.code !== code) {
                // When this throws, `verified` keeps its old value and the session isn't touched,
                // because the `catch` below leaves the method.
                verified.current = { ...(await api.preUserRegistry(phone, await getIpAddress(), code)), code };
            }
        } catch {
            await alert(t('register.error.verificationFailed'));

            return;
        }
        const { pin_code, user } = verified.current;

        // Stored before `signIn`, which gets an empty object here and no details from this screen.
        addItem(SESSION.PHONE_NUMBER, phone);
        addItem(SESSION.PIN_CODE, pin_code);
        addItem(SESSION.CLIENT_PRINCIPAL, user?.username);
        addItem(SESSION.USERNAME, user?.username);
        // Compared in capitals, so 'confirmed' counts as 'CONFIRMED'. No user or no status means
        // no usable account.
        if (USABLE.includes((user?.status ?? '').toUpperCase())) {
            // `verified` is kept on failure, so another tap with the same code goes straight to
            // signing in.
            await signIn({}).catch(error =>
                tellFailure(error, {
                    invalid: t('resetPassword.error.invalid'),
                    failed: t('resetPassword.error.failed')
                })
            );
        } else {
            // An administrator may add the number meanwhile.
            verified.current = undefined;
            await alert(t('register.error.userNotExist'));
        }
    }

    // The button for a code checks `left` against undefined, not for being falsy: at 0 the last
    // second is still running and it has to stay locked.
    return (
        <div ref={form}>
            <Form>
                <Field
                    type='tel'
                    label={t('register.placeholder.phone')}
                    value={withCountry(phone)}
                    disabled
                    onChange={() => undefined}
                />
                <div class='code-row'>
                    <Field
                        type='tel'
                        label={t('register.placeholder.code')}
                        value={code}
                        onChange={text => setCode(text.trim())}
                    />
                    <Button
                        kind='plain'
                        class='small'
                        disabled={!isPhone || countdown.left !== undefined}
                        onClick={() => void obtain()}
                    >
                        {countdown.left === undefined
                            ? t('register.button.obtainCode')
                            : `${t('register.button.reacquire').trim()} (${countdown.left}S)`}
                    </Button>
                </div>
            </Form>
            <Button class='wide' disabled={!isPhone || code.length !== CODE_LENGTH} onClick={verify}>
                {t(signUp ? 'register.button.signUp' : 'register.button.ok')}
            </Button>
            {signUp && (
                <p class='license'>
                    {t('register.content.actionInfo')} {t('register.content.license')}
                    <button type='button' onClick={() => go('protocol')}>
                        {t('register.content.terms')}
                    </button>
                    {t('register.content.and')}
                    <button type='button' onClick={() => go('privacy')}>
                        {t('register.content.privacy')}
                    </button>
                </p>
            )}
        </div>
    );
}
