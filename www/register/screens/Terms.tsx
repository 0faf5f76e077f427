import { useTitleBar } from '../../foundation/kit';
import { t } from '../phrases';
import privacy from '../texts/privacy.txt';
import protocol from '../texts/protocol.txt';

/** The parts between two pairs of "**" are bold. */
const withBold = (text: string) => text.split('**').map((part, at) => (at % 2 ? <b key={part}>{part}</b> : part));

/** Paragraphs with an empty line between them. One that begins with "# " is a heading, with a number a clause. */
const Text = ({ text }: { text: string }) => (
    <article class='terms' lang='zh-CN'>
        {text
            .trim()
            .split(/\n\s*\n/)
            .map(paragraph =>
                paragraph.startsWith('# ') ? (
                    <h2 key={paragraph}>{paragraph.slice(2)}</h2>
                ) : (
                    <p key={paragraph} class={/^[\d(（]/.test(paragraph) ? 'clause' : undefined}>
                        {withBold(paragraph)}
                    </p>
                )
            )}
    </article>
);

export function Protocol() {
    useTitleBar({ title: t('terms.title') });

    return <Text text={protocol} />;
}

export function Privacy() {
    useTitleBar({ title: t('privacy.title') });

    return <Text text={privacy} />;
}
