import { pictureOf } from './codes';
import { faceParts } from './text';

/** More letters than fit into a few lines. */
const ENOUGH = 2000;

export const beginningOf = (text: string) => text.slice(0, ENOUGH);

/** A text by somebody, with its faces as pictures. */
export const FaceText = ({ text }: { text: string }) => (
    <>
        {faceParts(text ?? '').map((part, at) =>
            typeof part === 'string' ? (
                part
            ) : (
                // biome-ignore lint/suspicious/noArrayIndexKey: a text's parts never move.
                <img key={at} class='face' src={pictureOf(part.picture)} alt={part.code} />
            )
        )}
    </>
);
