import { useRef, useState } from 'preact/hooks';

import { isRefusal, Refusal } from '../../foundation/http';
import { goBack, ICON, useBackKey, useClose, useHere, useTitleBar } from '../../foundation/nav';
import { withQuery } from '../../foundation/page/address';
import { Avatar, Button, confirm, Field, toast } from '../../foundation/ui';
import { add, aliasAccount, edit } from '../accounts';
import { client } from '../api';
import { findSession, loseSession } from '../api/client';
import { CircleStatus } from '../api/records';
import { LIMITS } from '../limits';
import { Icon } from '../parts/Icon';
import { useGiveUp } from '../parts/useGiveUp';
import { t } from '../phrases';
import { dropCopies, mediaAddress, uploadPicture } from '../pictures';
import { widthOf } from '../rules/width';
import { switchTo } from '../session';
import { pickAvatar, pictureOf } from './aliasPicture';

/** As long as an upload may take. */
const UPLOADING_MS = 100_000;

const onOneLine = (text: string) => text.trim().replace(/[\r\n]/g, ' ');

/** What is wrong with an alias, if anything is. */
function complaintOf(mediaId: string | undefined, nickname: string, introduction: string) {
    if (!mediaId) {
        return t('setting.message.noAvatar');
    }
    if (!nickname) {
        return t('setting.message.cantEmpty');
    }
    if (widthOf(nickname) > LIMITS.aliasName) {
        return t('setting.message.majiaTooLonger');
    }

    return widthOf(introduction) > LIMITS.aliasWords ? t('setting.message.signatureTooLonger') : undefined;
}

/** Where the user makes an alias, or changes its picture and words. */
export function Alias() {
    const [alias] = useState(aliasAccount);
    const [picture, setPicture] = useState(() => alias && pictureOf(alias));
    /** The picture on its way to the server. */
    const [uploading, setUploading] = useState<string>();
    const notice = useRef<ReturnType<typeof toast>>(undefined);
    const [name, setName] = useState(alias?.nickname ?? '');
    const [words, setWords] = useState(alias?.introduction ?? '');
    /** As far as the words may go. */
    const fitting = useRef(words);
    const close = useClose();
    const giveUp = useGiveUp({ ok: t('setting.message.ok'), cancel: t('setting.message.cancel') });
    const isHere = useHere();
    const isSaving = useRef(false);
    const isChanged =
        uploading !== undefined ||
        picture?.mediaId !== (alias && pictureOf(alias).mediaId) ||
        words !== (alias?.introduction ?? '');
    const room = Math.floor((LIMITS.aliasWords - widthOf(words)) / 2);

    /** Half-written characters may take more room than the finished ones. */
    function limit(field: HTMLTextAreaElement, isUnfinished = false) {
        if (isUnfinished) {
            setWords(field.value);

            return;
        }
        if (widthOf(field.value) <= LIMITS.aliasWords) {
            fitting.current = field.value;
        }
        // What is drawn doesn't change, so nothing else would put the text back.
        field.value = fitting.current;
        setWords(fitting.current);
    }

    async function pick() {
        const shown = await pickAvatar();

        if (!shown) {
            return;
        }
        setUploading(shown);
        notice.current = toast(t('images.message.loading'), 'plain', UPLOADING_MS);
        try {
            setPicture({ shown, mediaId: await uploadPicture(shown) });
            notice.current.close();
        } catch {
            // Who has given it up needn't know.
            if (isHere()) {
                toast(t('images.message.uploadFailed'), 'error', 3000);
            }
        }
        setUploading(undefined);
    }

    async function leave() {
        // What is on its way to the server can't be given up.
        if (!isChanged || isSaving.current || (await giveUp())) {
            notice.current?.close();
            dropCopies();
            goBack();
        }
    }

    async function create(profile: Parameters<typeof client.addMajia>[0]) {
        // The answer to an earlier try may have been lost.
        await findSession();
        let created = aliasAccount();

        if (!created) {
            created = { ...(await client.addMajia(profile)), avatarLocal: profile.avatar };
            add(created);
        }
        const labels = { ok: t('setting.message.yes'), cancel: t('setting.message.cancel') };

        // Who has left meanwhile finds the alias beside the main account.
        if (isHere() && (await confirm(t('setting.message.switchConfirm'), labels))) {
            await switchTo(created).catch(() => toast(t('album.message.switchFailed'), 'error'));
        }

        return created;
    }

    async function save() {
        const nickname = onOneLine(name);
        const introduction = onOneLine(words);
        const complaint = complaintOf(picture?.mediaId, nickname, introduction);

        if (alias && !isChanged) {
            goBack();

            return;
        }
        if (complaint) {
            toast(complaint);

            return;
        }
        const profile = { avatar: picture!.mediaId, introduction, nickname };

        isSaving.current = true;
        try {
            const created = alias ? undefined : await create(profile);

            if (alias) {
                const fresh = withQuery(mediaAddress(profile.avatar), { domain_id: alias.domainId });

                await client.setMajia(alias._id, profile);
                edit(alias._id, {
                    introduction,
                    avatarLocal: profile.avatar,
                    avatar: picture!.shown === alias.avatar ? alias.avatar : fresh
                });
            }
            dropCopies();
            close(created);
        } catch (error) {
            if (!(error instanceof Refusal)) {
                // It may have been done all the same, which a new session tells.
                loseSession();
            }
            const failed = alias ? 'saveFailed' : 'createFailed';

            toast(
                t(`setting.message.${isRefusal(error, CircleStatus.ALIAS_EXISTS) ? 'alreadyExists' : failed}`),
                'error'
            );
        } finally {
            isSaving.current = false;
        }
    }

    useTitleBar({ title: t('setting.title'), left: { icon: ICON.back, hook: 'settingBackEvent', onTap: leave } });
    useBackKey(leave);

    return (
        <>
            <button type='button' class='row link alias-avatar' disabled={Boolean(uploading)} onClick={pick}>
                <span class='row-text'>{t('setting.items.avatar')}</span>
                {uploading || picture ? (
                    <Avatar name={name} src={uploading ?? picture?.shown} />
                ) : (
                    <span class='avatar'>
                        <Icon name='camera' size={26} />
                    </span>
                )}
            </button>
            <div class='form'>
                {alias ? (
                    <button
                        type='button'
                        class='field fixed'
                        onClick={() => toast(t('setting.message.cantBeModified'))}
                    >
                        <span class='label'>{t('setting.items.majia.title')}</span>
                        {name}
                    </button>
                ) : (
                    <Field
                        label={t('setting.items.majia.title')}
                        placeholder={t('setting.items.majia.placeholder')}
                        value={name}
                        onChange={setName}
                    />
                )}
                <div class='field'>
                    <label for='alias-words'>{t('setting.items.signature.title')}</label>
                    <textarea
                        id='alias-words'
                        rows={3}
                        value={words}
                        placeholder={t('setting.items.signature.placeholder')}
                        onInput={event => limit(event.currentTarget, event.isComposing)}
                        onCompositionEnd={event => limit(event.currentTarget)}
                    />
                    <small class={`room ${room < 0 ? 'over' : ''}`}>{room}</small>
                </div>
            </div>
            <Button class='wide' busy={Boolean(uploading)} onClick={save}>
                {t('setting.button.save')}
            </Button>
        </>
    );
}
