/*
 * Lets a visitor in a browser apply to join an organization. OrgInvite reads the link and loads
 * its detail, Invitation shows who invites and to what, and ApplicationForm collects phone, name
 * and picture code. The form also needs the address from api.getIp, which goes into both the
 * picture request and the application, so neither can happen before it has loaded.
 */
import { useState } from 'preact/hooks';

import { comparableNumber } from '../../foundation/host/contacts';
import { failureText, isNameLength, matchPhone, useLoaded, useTitleBar } from '../../foundation/kit';
import { withQuery } from '../../foundation/page/address';
import { Avatar, alert, Button, Field, Form } from '../../foundation/ui';
import { api, downloadAddress, type Invitee, pictureOf, type ShareDetail } from '../api';
import { type Link, readLink } from '../link';
import { Linked } from '../parts';
import { t } from '../phrases';

/** The phrase that tells what is wrong with an application, if anything. */
function complaintAbout({ phone, name, captcha }: Invitee) {
    // The checks follow the order of the fields and the first failure wins: with phone and name
    // both empty, the user hears about the phone alone. Each returned word has to be a key under
    // invite.error.
    if (!phone) {
        return 'emptyPhone';
    }
    if (!matchPhone(phone)) {
        return 'notFormat';
    }
    if (!name) {
        return 'emptyName';
    }
    if (!isNameLength(name)) {
        return 'tooLonger';
    }

    return captcha ? undefined : 'emptyCode';
}

function ApplicationForm({ link }: { link: Link }) {
    const [phone, setPhone] = useState('');
    const [name, setName] = useState('');
    const [captcha, setCaptcha] = useState('');
    // Date.now is passed without being called, so useState runs it for the first render and not on
    // later ones.
    const [time, setTime] = useState(Date.now);
    const address = useLoaded(api.getIp);

    // A new time changes the query of the picture's address, which makes the browser request
    // another picture. The typed code belonged to the old one, so it is cleared.
    function newPicture() {
        setCaptcha('');
        setTime(Date.now());
    }

    async function apply() {
        // Input is tidied before it is checked: '555.01/23' reaches comparableNumber as '5550123',
        // a code typed as 'a b1' becomes 'ab1', and a name made of blanks becomes empty and is
        // reported as emptyName.
        const invitee = {
            phone: comparableNumber(phone.replace(/[./]/g, '')),
            name: name.trim(),
            captcha: captcha.replace(/\s/g, '')
        };
        const complaint = complaintAbout(invitee);

        if (complaint) {
            await alert(t(`invite.error.${complaint}`));

            return;
        }
        try {
            // The address is present here because the button stays disabled until it has loaded.
            await api.orgInvitations(link, address.value!, invitee);
            await alert(t('invite.error.success'));
            // Reloading after the success message gives an empty form, whereas a failure keeps the
            // phone and name for another try.
            location.reload();
        } catch (error) {
            await alert(failureText(error, '', t('invite.error.failed')));
            // Each picture is good for one try.
            newPicture();
        }
    }

    return (
        <>
            <Form>
                <Field
                    type='tel'
                    label={t('invite.placeholder.phone')}
                    value={phone}
                    onChange={text => setPhone(text.replace(/[^\d./-]/g, ''))}
                />
                <Field label={t('invite.placeholder.name')} value={name} onChange={setName} />
                <div class='captcha'>
                    <Field label={t('invite.placeholder.code')} value={captcha} onChange={setCaptcha} />
                    <button type='button' aria-label={t('invite.placeholder.code')} onClick={newPicture}>
                        {address.value && (
                            <img
                                src={withQuery(api.getLetterVerifyCode(link, address.value), { time })}
                                alt={t('invite.placeholder.code')}
                            />
                        )}
                    </button>
                </div>
            </Form>
            <Button class='wide' disabled={!address.value} onClick={apply}>
                {t('invite.button.apply')}
            </Button>
        </>
    );
}

function Invitation({ props, link }: { props: ShareDetail['props']; link: Link }) {
    // Without a download address the link is left out. An empty app_name falls back to the general
    // word for an application.
    const download = downloadAddress(props);

    return (
        <main class='invitation'>
            <header>
                <Avatar name={props.inviter ?? ''} src={pictureOf(props)} />
                <p>
                    <bdi>{props.inviter}</bdi> {t('invite.content.invite')}
                </p>
                <h1>{props.name}</h1>
            </header>
            <ApplicationForm link={link} />
            {download && (
                <a href={download} target='_blank' rel='noreferrer'>
                    {t('invite.content.download', {
                        app_name: props.app_name || t('invite.content.application')
                    }).trim()}
                </a>
            )}
        </main>
    );
}

/** An invitation into an organization, for whoever follows it in an ordinary browser. */
export function OrgInvite() {
    // The link is read once and kept, so the detail, the picture and the application all refer to
    // the same invitation even if the hash changes later.
    const [link] = useState(() => readLink(location.hash));
    const detail = useLoaded(() => api.getShareDetailData(link));

    useTitleBar({ title: t('invite.header.title') });

    return (
        <Linked
            of={detail}
            texts={{ invalid: t('invite.error.invalid'), checkNetwork: t('invite.error.checkNetwork') }}
        >
            {({ props }) => <Invitation props={props} link={link} />}
        </Linked>
    );
}
