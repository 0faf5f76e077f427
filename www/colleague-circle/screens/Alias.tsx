/*
 * Lets the user make an alias or change the picture and words of the one they have. A picked
 * picture is uploaded at once, and saving sends its media id with the cleaned words. Saving looks
 * for the alias anew before it chooses between making and changing, so a second try after a lost
 * answer doesn't make another. The local accounts are changed after the server has agreed. Leaving
 * by the title bar or the back key takes one path, which asks before changes are dropped.
 */
import { useRef, useState } from 'preact/hooks';

import { isRefusal, Refusal } from '../../foundation/http';
import { goBack, ICON, useBackKey, useClose, useHere, useTitleBar } from '../../foundation/nav';
import { withQuery } from '../../foundation/page/address';
import { Avatar, Button, confirm, Field, toast } from '../../foundation/ui';
import { add, aliasAccount, edit } from '../accounts';
import { client } from '../api';
import { findSession, loseSession } from '../api/client';
import { type CircleAccount, CircleStatus } from '../api/records';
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

/**
 * Each break becomes a space of its own, so a "\r\n" between two words leaves two spaces. Breaks
 * at the ends are trimmed away first.
 */
const onOneLine = (text: string) => text.trim().replace(/[\r\n]/g, ' ');

/** What is wrong with an alias, if anything is. */
function complaintOf(mediaId: string | undefined, nickname: string, introduction: string) {
    // The first complaint wins, so the user hears of one thing at a time: picture, then name, then
    // words.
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
    // Kept as it was when the screen opened, for telling what the user has changed. What the
    // account is by the time of saving is looked up in send.
    const [alias] = useState(aliasAccount);
    const portrait = alias && pictureOf(alias);
    const [picked, setPicked] = useState<typeof portrait>();
    const picture = picked ?? portrait;
    /** The picture on its way to the server. */
    const [uploading, setUploading] = useState<string>();
    // Held so that the long notice can be closed when the upload is done or the user leaves.
    const notice = useRef<ReturnType<typeof toast>>(undefined);
    const [name, setName] = useState(alias?.nickname ?? '');
    /** The user's own words, once there are any. */
    const [written, setWritten] = useState<string>();
    const words = written ?? alias?.introduction ?? '';
    /** As far as the words may go. */
    const fitting = useRef(words);
    const close = useClose();
    const giveUp = useGiveUp({ ok: t('setting.message.ok'), cancel: t('setting.message.cancel') });
    const isHere = useHere();
    // A ref, since leave must see the change at once, without waiting for the screen to be drawn
    // again.
    const isSaving = useRef(false);
    /** The server may have what was sent before. */
    const [isUnsure, setUnsure] = useState(false);
    // An unsure save counts as a change; otherwise save would go back instead of trying again.
    const isChanged =
        isUnsure ||
        uploading !== undefined ||
        picture?.mediaId !== portrait?.mediaId ||
        words !== (alias?.introduction ?? '');
    // Counted in Chinese characters and rounded down: room for one more letter shows 0, and one
    // letter too many shows -1, which marks it as over.
    const room = Math.floor((LIMITS.aliasWords - widthOf(words)) / 2);

    /** Some keyboards also tell of a tap into a word, which changes nothing. */
    const write = (text: string) => (written !== undefined || text !== words) && setWritten(text);

    /** Half-written characters may take more room than the finished ones. */
    function limit(field: HTMLTextAreaElement, isUnfinished = false) {
        // Kept without a limit for now, or the text would be replaced in the middle of typing a
        // character. The end of the composition calls this again and applies the limit.
        if (isUnfinished) {
            write(field.value);

            return;
        }
        // Text that is too long isn't cut: the field falls back to the last text that fitted, so a
        // paste that goes over the limit is dropped whole.
        if (widthOf(field.value) <= LIMITS.aliasWords) {
            fitting.current = field.value;
        }
        // What is drawn doesn't change, so nothing else would put the text back.
        field.value = fitting.current;
        write(fitting.current);
    }

    async function pick() {
        const shown = await pickAvatar();

        if (!shown) {
            return;
        }
        // The picture shows from here on, before the server has it. It becomes the picked one only
        // with its media id, so a failed upload brings back the one from before.
        setUploading(shown);
        notice.current = toast(t('images.message.loading'), 'plain', UPLOADING_MS);
        try {
            setPicked({ shown, mediaId: await uploadPicture(shown) });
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

    /** Makes the alias, or changes it where it is there by now: an earlier answer may have been lost. */
    async function send(profile: Parameters<typeof client.addMajia>[0]) {
        // Has to come before aliasAccount is read. After an unclear answer save has dropped the
        // session, and the new one tells whether the alias was made.
        await findSession();
        const known = aliasAccount();

        if (!known) {
            const created = { ...(await client.addMajia(profile)), avatarLocal: profile.avatar };

            add(created);

            return created;
        }
        // The user may have changed the rest on another phone since.
        const now = await client.getUserInfoByAid(known._id);
        // A picture picked here wins; otherwise the one the server has now is sent back unchanged.
        const avatar = (picked ?? pictureOf(now)).mediaId;
        // Words the user has cleared are an empty text, not undefined, so they stay cleared and
        // don't bring back the server's.
        const introduction = onOneLine(written ?? now.introduction ?? '');
        const address = withQuery(mediaAddress(avatar), { domain_id: known.domainId });

        // Comes before the local edit, so a failure here leaves the account on this phone as it
        // was.
        await client.setMajia(known._id, { ...profile, avatar, introduction });
        edit(known._id, {
            nickname: profile.nickname,
            introduction,
            avatarLocal: avatar,
            ...(avatar !== portrait?.mediaId && { avatar: address })
        });

        return known;
    }

    /** Who has left meanwhile finds the alias beside the main account. */
    async function offer(created: CircleAccount) {
        const labels = { ok: t('setting.message.yes'), cancel: t('setting.message.cancel') };

        if (isHere() && (await confirm(t('setting.message.switchConfirm'), labels))) {
            // Caught here, since the alias exists by now: a failed switch must not reach save and
            // be told as a failed creation.
            await switchTo(created).catch(() => toast(t('album.message.switchFailed'), 'error'));
        }
    }

    async function save() {
        const nickname = onOneLine(name);
        const introduction = onOneLine(words);
        const complaint = complaintOf(picture?.mediaId, nickname, introduction);

        // Comes before the complaint, so an untouched alias can be closed even if it breaks a
        // limit.
        if (alias && !isChanged) {
            goBack();

            return;
        }
        if (complaint) {
            toast(complaint);

            return;
        }
        isSaving.current = true;
        try {
            // The picture is certain here, as complaintOf objects to a missing media id.
            const saved = await send({ avatar: picture!.mediaId, introduction, nickname });

            // Goes by the alias at opening, so one that send found on a second try is offered as
            // well.
            if (!alias) {
                await offer(saved);
            }
            dropCopies();
            close(saved);
        } catch (error) {
            // A refusal is a clear answer and needs no new session. After any other error the
            // outcome is open.
            if (!(error instanceof Refusal)) {
                // It may have been done all the same, which a new session tells.
                loseSession();
                setUnsure(true);
            }
            const failed = alias ? 'saveFailed' : 'createFailed';

            toast(
                t(`setting.message.${isRefusal(error, CircleStatus.ALIAS_EXISTS) ? 'alreadyExists' : failed}`),
                'error'
            );
        } finally {
            // Also after a failure, or leave would go on dropping changes without asking.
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
