import { Icon } from '../parts/Icon';
import { Slides } from '../parts/Slides';
import { t } from '../phrases';
import { codesOf, pictureAt } from './codes';
import { withoutLast } from './text';

export interface FacePanelProps {
    text: string;
    onChange(text: string): void;
}

/** Five pages of faces. A face goes to the end of the text, and the last key takes one away. */
export const FacePanel = ({ text, onChange }: FacePanelProps) => (
    <div class='face-panel'>
        <Slides>
            {codesOf(t.locale()).map((codes, page) => (
                <div key={codes[0]} class='faces'>
                    {codes.map((code, cell) => (
                        // biome-ignore lint/suspicious/noArrayIndexKey: two faces may have one name.
                        <button type='button' key={cell} aria-label={code} onClick={() => onChange(text + code)}>
                            <img src={pictureAt(page, cell)} alt='' loading='lazy' />
                        </button>
                    ))}
                    <button type='button' aria-label='⌫' onClick={() => onChange(withoutLast(text))}>
                        <Icon name='erase' size={26} />
                    </button>
                </div>
            ))}
        </Slides>
    </div>
);
