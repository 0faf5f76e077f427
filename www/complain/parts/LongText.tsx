import { Field } from '../../foundation/ui';

const MAX_LENGTH = 200;

interface LongTextProps {
    value: string;
    placeholder: string;
    onChange(value: string): void;
}

/** A text of so many characters, which are counted. */
export const LongText = (props: LongTextProps) => (
    <div class='long-text'>
        <Field label='' type='multiline' maxLength={MAX_LENGTH} {...props}>
            <span class='text-count'>
                {props.value.length}/{MAX_LENGTH}
            </span>
        </Field>
    </div>
);
