/*
 * Lets the user send feedback: a type, a category within it, a text and pictures. FeedbackForm
 * holds the state that outlives a draft, FormOfTypes loads the types, and Form holds the draft
 * itself. After a successful submit, Form calls onSent, which marks the draft as sent and opens
 * the history; when the screen is shown again, a new key discards the old Form and builds a fresh
 * one.
 */
import { useRef, useState } from 'preact/hooks';

import { HttpError } from '../../foundation/http';
import { go, useHere, useShown } from '../../foundation/nav';
import { $q6e } from '../../foundation/sdk';
import { confirm, PickField, RadioField, useLoaded } from '../../foundation/ui';
import { feedbackApi, getFeedbackImageUrl } from '../api/feedback';
import type { FeedbackCategory } from '../api/records';
import { logs, showToast } from '../host';
import { LongText } from '../parts/LongText';
import { Loaded, Page } from '../parts/Page';
import { Pictures } from '../parts/Pictures';
import { SubmitButton } from '../parts/SubmitButton';
import { pickCategory } from './FeedbackType';
import { useUploads } from './useUploads';

/** Stands for the type where the operator knows none. */
const NO_TYPE: FeedbackCategory = { id: 0, name: '' };

const MAYBE_SENT = '服务器没有回应，反馈可能已提交。请先查看反馈历史，再决定是否重试';

const openHistory = () => go('/feedback/history');

function Form({ types, onSent }: { types: FeedbackCategory[]; onSent(): void }) {
    // The first type is preselected. useState reads this value once, which is enough because Form
    // is drawn after the types have loaded.
    const [type, setType] = useState(types[0] ?? NO_TYPE);
    const [category, setCategory] = useState<FeedbackCategory>();
    const [feedbackContent, setContent] = useState('');
    const pictures = useUploads();
    const urls = pictures.imageList.map(({ mediaId }) => getFeedbackImageUrl(mediaId));

    // The categories are loaded for one type, so a change of type must drop the chosen one;
    // otherwise the request could pair it with a type it doesn't belong to.
    function choose(chosen: FeedbackCategory) {
        setType(chosen);
        setCategory(undefined);
    }

    async function chooseCategory() {
        const picked = await pickCategory(type, category);

        // Closing the sheet gives nothing and keeps the earlier category.
        if (picked) {
            setCategory(picked);
        }
    }

    async function submit() {
        // With both missing, the category is asked for first.
        if (!category || !feedbackContent) {
            showToast(category ? '请输入内容' : '请选择分类');

            return;
        }
        // urls holds media ids joined by commas, so 'a' and 'b' go out as 'a,b'. Pictures still
        // uploading aren't in imageList yet, which is why the button is told of them through busy.
        const reply = await feedbackApi.createFeedback({
            category_id: category.id,
            category_name: category.name,
            content: feedbackContent,
            parentName: category.name,
            type: type.name,
            urls: pictures.imageList.map(({ mediaId }) => mediaId).join(',')
        });

        // Throwing keeps onSent from running, so the draft isn't marked as sent.
        if (!reply) {
            logs('新建反馈失败', reply, '反馈页面');
            throw new HttpError('status');
        }
        onSent();
    }

    // Doesn't call onSent: it is unknown whether the feedback arrived, so the draft stays for
    // another try.
    async function lookForIt() {
        if (await confirm(MAYBE_SENT, { ok: '反馈历史' })) {
            openHistory();
        }
    }

    return (
        <>
            <div class='form'>
                <RadioField
                    label='反馈类型'
                    required
                    choices={types.map(({ id, name }) => ({ text: name, value: String(id) }))}
                    value={String(type.id)}
                    onChange={id => choose(types.find(each => String(each.id) === id)!)}
                />
            </div>
            <section class='form'>
                <h2>反馈内容</h2>
                <PickField label='' placeholder='请选择分类' onClick={() => void chooseCategory()}>
                    {category?.name}
                </PickField>
                <LongText
                    value={feedbackContent}
                    placeholder='请填写具体的描述以便我们提供更好的帮助'
                    onChange={setContent}
                />
            </section>
            <section class='form card'>
                <h2>图片（选填，提供问题截图）</h2>
                <Pictures
                    pictures={pictures.imageList}
                    keyOf={({ mediaId }) => mediaId}
                    onPreview={position => $q6e.image.showImages({ urls, position })}
                    onDelete={pictures.remove}
                    onAdd={() => void pictures.add()}
                >
                    {({ mediaId }) => <img src={getFeedbackImageUrl(mediaId)} alt='' />}
                </Pictures>
            </section>
            <SubmitButton
                incomplete={!category || !feedbackContent}
                busy={pictures.uploading}
                onSubmit={submit}
                onUnanswered={lookForIt}
            />
        </>
    );
}

function FormOfTypes({ onSent }: { onSent(): void }) {
    const types = useLoaded(() =>
        feedbackApi.getCategory().then(reply => reply?.result?.category_list?.filter(Boolean))
    );

    return <Loaded of={types}>{list => <Form types={list} onSent={onSent} />}</Loaded>;
}

/** Where a user writes to the operator. Who comes back to it after that finds it empty. */
export function FeedbackForm() {
    const [visit, setVisit] = useState(0);
    const sent = useRef(false);
    const isHere = useHere();

    // Clearing the flag makes one sending empty the form once; coming back without having sent
    // keeps the draft. A visit going from 0 to 1 changes the key, which also loads the types
    // again.
    useShown(() => {
        if (sent.current) {
            sent.current = false;
            setVisit(now => now + 1);
        }
    });

    function end() {
        // Set before leaving, so that it stands when the screen is shown again. The history opens
        // only if the user is still here, as the reply may come after he has gone elsewhere.
        sent.current = true;
        if (isHere()) {
            openHistory();
        }
        showToast('反馈成功');
    }

    return (
        <Page title='意见反馈'>
            <FormOfTypes key={visit} onSent={end} />
        </Page>
    );
}
