import { pictureOf } from './codes';
import { faceParts } from './text';

/** A text may be so long that whoever sees it would have to wait. More parts than these stay words. */
const MOST_PARTS = 1000;
/** More letters than fit into a few lines. */
const ENOUGH = 2000;

export const beginningOf = (text: string) => text.slice(0, ENOUGH);

/** A text by somebody, with its faces as pictures. */
export const FaceText = ({ text }: { text: string }) => (
    <>
        {faceParts(text ?? '').map((part, at) =>
            typeof part === 'string' ? (
                part
            ) : at >= MOST_PARTS ? (
                part.code
            ) : (
                // biome-ignore lint/suspicious/noArrayIndexKey: a text's parts never move.
                <img key={at} class='face' src={pictureOf(part.picture)} alt={part.code} />
            )
        )}
    </>
);
