/*
 * Draws a multiline field with a count such as 12/200, taken from the value its parent holds;
 * `length` counts UTF-16 units, so an emoji may count as two.
 */
import { Field } from '../../foundation/ui';
import { LIMITS } from '../limits';

interface LongTextProps {
    value: string;
    placeholder: string;
    onChange(value: string): void;
}

/** A text of so many characters, which are counted. */
export const LongText = (props: LongTextProps) => (
    <div class='long-text'>
        <Field label='' type='multiline' maxLength={LIMITS.text} {...props}>
            <span class='text-count'>
                {props.value.length}/{LIMITS.text}
            </span>
        </Field>
    </div>
);
