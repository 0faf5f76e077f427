import { unescapeString } from '../../foundation/http/escape';
import { shortMarks } from '../../foundation/phrases/marks';
import { codeOfPicture, pictureNameOf } from './codes';

interface Face {
    code: string;
    /** Name of its picture. */
    picture: string;
}

/** A text may hold so many that whoever sees it would have to wait. Those that follow stay words. */
const MOST_FACES = 500;

/** A text as it is shown: words, and faces between them. Whatever markup it holds stays words. */
export function faceParts(text: string): (string | Face)[] {
    const parts: (string | Face)[] = [];
    let words = '';
    let faces = 0;

    // What has no end goes as one piece too. To look for the end from each "[/" anew could take minutes.
    for (const piece of shortMarks(unescapeString(text)).split(/(\[\/[^\]\r\n]+\]?)/)) {
        const picture = faces < MOST_FACES && pictureNameOf(piece);

        if (picture) {
            parts.push(words, { code: piece, picture });
            words = '';
            faces++;
        } else {
            words += piece;
        }
    }
    parts.push(words);

    return parts;
}

/** The server shortens a post for a notice, and then its faces may come as the markup of pictures. */
export const transformTag = (digest: string) =>
    digest
        .replace(/&(lt|gt|quot);/g, reference => unescapeString(reference))
        .replace(
            /<img src="\.\.\/images\/face\/(emo\d_\d\d)\.png" class="face-img" \/>/g,
            (tag, name) => codeOfPicture(name) ?? tag
        );

/** What the delete key of the faces leaves: it takes a face as a whole. */
export const withoutLast = (text: string) =>
    /\[[^[]{2,15}\]$/.test(text) ? text.slice(0, text.lastIndexOf('[')) : [...text].slice(0, -1).join('');
