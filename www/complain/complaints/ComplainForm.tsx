/*
 * Collects and sends a new complaint about chat messages or a user. The params give the reason and
 * the first evidence; chooseMessages can replace the chosen messages, and addPictures appends
 * screenshots the host has stored. submit joins these with the text and the fields that about()
 * derives from the params, sends them in one request, then closes the screen. SubmitButton gets
 * submit together with onUnanswered, which warns that the complaint may already be there.
 */
import { useState } from 'preact/hooks';

import { HttpError } from '../../foundation/http';
import { type ScreenProps, useClose } from '../../foundation/nav';
import { $q6e, unwrap } from '../../foundation/sdk';
import { alert, PickField } from '../../foundation/ui';
import { reportApi } from '../api/report';
import { logs, showToast } from '../host';
import { LIMITS } from '../limits';
import { AuthImage } from '../parts/AuthImage';
import { Info } from '../parts/Info';
import { LongText } from '../parts/LongText';
import { Page } from '../parts/Page';
import { Pictures } from '../parts/Pictures';
import { pickImages } from '../parts/pickImages';
import { SubmitButton } from '../parts/SubmitButton';
import type { StoredImage } from '../rules/pictures';
import { about, splitIds } from '../rules/reports';

const MAYBE_SENT = '服务器没有回应，投诉可能已提交。再次提交可能会重复';

export function ComplainForm({ params }: ScreenProps) {
    const { reportName, reportType = '', reportSource } = params;
    // Any value but 'user' counts as 'message', a missing one too. ComplainList falls back the
    // other way, but it sends one of the two words, so both screens agree.
    const subject = reportSource === 'user' ? 'user' : 'message';
    const [chosen, setChosen] = useState({
        delivery_ids: splitIds(params.delivery_ids),
        media_ids: splitIds(params.media_ids),
        session_id: params.session_id ?? ''
    });
    const [reportContent, setContent] = useState('');
    const [imageList, setImages] = useState<StoredImage[]>([]);
    const mediaIds = imageList.map(({ mediaId }) => mediaId);
    const close = useClose();

    async function chooseMessages() {
        const { delivery_ids, session_id } = chosen;
        // A rejected call becomes undefined, and the choice made before stays.
        const answer = await $q6e.ploxen.selectMessages({ delivery_ids, session_id }).then(unwrap, () => undefined);

        if (answer) {
            // The answer replaces the lists instead of adding to them, while an empty session_id
            // keeps the old one. With two messages of session 's' chosen, an answer that holds
            // three delivery_ids alone leaves three messages, no media_ids and still 's'.
            setChosen(now => ({
                delivery_ids: answer.delivery_ids ?? [],
                media_ids: answer.media_ids ?? [],
                session_id: answer.session_id || now.session_id
            }));
        }
    }

    async function addPictures() {
        const picked = await pickImages(imageList, { autoUpload: true });
        // A picture without a mediaId was not stored and can't be named in the report, so it is
        // dropped. Of three picked with one failed, two are added and the toast appears.
        const stored = picked.filter((picture): picture is StoredImage => Boolean(picture.mediaId));

        if (stored.length < picked.length) {
            showToast('上传图片失败');
        }
        setImages(now => [...now, ...stored]);
    }

    async function submit() {
        if (!reportContent) {
            showToast('请输入投诉内容');

            return;
        }
        const { metadata, ...reason } = about(subject, reportType, params);
        // The spread stands first, so the fields written after it win over any of the same name in
        // reason.
        const reply = await reportApi.createMessageReports({
            ...reason,
            remarks: reportContent,
            media_ids: chosen.media_ids,
            delivery_ids: chosen.delivery_ids,
            metadata,
            screenshots: mediaIds
        });

        // An empty reply counts as a failure: throwing skips both the closing and the success
        // toast, so the input is still there.
        if (!reply) {
            logs('举报失败', reply, 'complain-from');
            throw new HttpError('status');
        }
        close();
        showToast('举报成功');
    }

    return (
        <Page title='投诉'>
            <div class='form'>
                {subject === 'message' && (
                    <PickField label='聊天证据' onClick={() => void chooseMessages()}>
                        {chosen.delivery_ids.length}条聊天证据
                    </PickField>
                )}
                <Info label='投诉类型'>{reportName || <span class='placeholder'>请输投诉类型</span>}</Info>
                <LongText value={reportContent} placeholder='投诉内容（选填）' onChange={setContent} />
            </div>
            <section class='form card'>
                <h2>
                    图片证据（选填） <span>{`${imageList.length}/${LIMITS.pictures}`}</span>
                </h2>
                <Pictures
                    pictures={imageList}
                    keyOf={({ mediaId }) => mediaId}
                    onPreview={position => $q6e.image.showImages({ mediaIds, position })}
                    onDelete={picture => setImages(now => now.filter(each => each !== picture))}
                    onAdd={() => void addPictures()}
                >
                    {({ mediaId }) => <AuthImage mediaId={mediaId} />}
                </Pictures>
            </section>
            <SubmitButton onSubmit={submit} onUnanswered={async () => void (await alert(MAYBE_SENT))} />
        </Page>
    );
}
