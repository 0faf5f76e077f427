/*
 * Edits a poll draft that lives in the store, so the fields have no text of their own: each
 * keystroke dispatches a whole new draft and comes back through the selector. Options are known by
 * a key rather than their position, which keeps fields and focus in place when one is added or
 * removed. Sending goes through askPoll, and onDone is called only if that reports success, or on
 * cancel.
 */
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, type TextInput, View } from 'react-native';

import { createPollEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { Divider } from '../../base/ui/components/Divider';
import { FormWithButtons } from '../../base/ui/components/FormWithButtons';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_MODES, BUTTON_TYPES } from '../../base/ui/constants';
import { askPoll, setPollDraft } from '../actions';
import { ANSWERS_LIMIT, CHAR_LIMIT } from '../constants';
import { getPolls } from '../functions';
import type { PollDraft } from '../types';

/**
 * Holds for the fields on show as well as for the filled answers needed to send.
 */
const FEWEST_ANSWERS = 2;

/**
 * Stands in while the store has no draft; the first change writes a real one.
 */
const EMPTY: PollDraft = {
    question: '',
    options: [
        { key: 0, text: '' },
        { key: 1, text: '' }
    ]
};

/** The form for a new poll. What is begun there stays until it is sent or given up. */
export function PollCreate({ onDone }: { onDone: () => void }) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const { options, question } = useSelector(state => getPolls(state).draft) ?? EMPTY;
    // Starts above the highest key of a draft that was kept: keys 0 and 3 give 4. It only grows
    // from there, so a removed key is not given out again while the form is mounted.
    const nextKey = useRef(Math.max(...options.map(({ key }) => key)) + 1);
    const fields = useRef(new Map<number, TextInput | null>());
    // The key of the option added last. It is undefined at first, so the question keeps its
    // autofocus, and as each added key is new, the effect below runs for every addition.
    const [focused, setFocused] = useState<number>();

    // A field may be there only after the next drawing.
    useEffect(() => {
        if (focused !== undefined) {
            fields.current.get(focused)?.focus();
        }
    }, [focused]);

    // Blank options are left out but the others are not trimmed: "Yes", " " and "No" give two
    // answers, which is enough to send.
    const answers = options.map(({ text }) => text).filter(text => text.trim() !== '');
    const canRemove = options.length > FEWEST_ANSWERS;

    // Both setters write the whole draft and take the other half from this drawing. Called one
    // after the other in the same handler, the second would undo the first.
    const setQuestion = (text: string) => dispatch(setPollDraft({ options, question: text }));
    const setOptions = (changed: PollDraft['options']) => dispatch(setPollDraft({ options: changed, question }));
    const add = () => {
        const key = nextKey.current++;

        sendAnalytics(createPollEvent('option.added'));
        setOptions([...options, { key, text: '' }]);
        setFocused(key);
    };
    // The check is needed besides the hidden button, because Backspace calls this with only two
    // options left too.
    const remove = (key: number) => {
        if (canRemove) {
            sendAnalytics(createPollEvent('option.removed'));
            setOptions(options.filter(option => option.key !== key));
        }
    };
    // Without a connection askPoll returns false, and the form stays with its draft for another
    // try.
    const send = () => {
        if (dispatch(askPoll(question, answers))) {
            onDone();
        }
    };

    // Enter in the question submits instead of breaking the line, and the focus goes on to the
    // first option.
    return (
        <FormWithButtons
            buttons={
                <>
                    <ThemedButton
                        labelKey='polls.create.cancel'
                        onClick={onDone}
                        style={styles.button}
                        type={BUTTON_TYPES.SECONDARY}
                    />
                    <ThemedButton
                        disabled={question.trim() === '' || answers.length < FEWEST_ANSWERS}
                        labelKey='polls.create.send'
                        onClick={send}
                        style={styles.button}
                        type={BUTTON_TYPES.PRIMARY}
                    />
                </>
            }
        >
            <LabeledTextField
                autoFocus
                label={t('polls.create.pollQuestion')}
                maxLength={CHAR_LIMIT}
                multiline
                onChange={setQuestion}
                onSubmitEditing={() => fields.current.get(options[0].key)?.focus()}
                placeholder={t('polls.create.questionPlaceholder')}
                submitBehavior='submit'
                testID='polls.question'
                value={question}
            />
            <Divider />
            {options.map(({ key, text }, index) => (
                <View key={key}>
                    <LabeledTextField
                        label={t('polls.create.pollOption', { index: index + 1 })}
                        maxLength={CHAR_LIMIT}
                        minHeight={48}
                        multiline
                        onChange={value =>
                            setOptions(options.map(option => (option.key === key ? { key, text: value } : option)))
                        }
                        onKeyPress={({ nativeEvent }) => {
                            // The text is the one last drawn, so the press that deletes the last
                            // character does not count yet; only the next one, in a field already
                            // empty, removes it.
                            if (nativeEvent.key === 'Backspace' && text === '') {
                                // In place of the first one stands the second.
                                const next = index > 0 ? index - 1 : Number(canRemove);

                                // The neighbour gets the focus before the field goes, so it is not
                                // lost with it. Option 2 passes it to option 1. The first passes
                                // it to index 1 if there are three or more, and with only two it
                                // keeps it at index 0, as nothing is removed.
                                fields.current.get(options[next].key)?.focus();
                                remove(key);
                            }
                        }}
                        placeholder={t('polls.create.answerPlaceholder', { index: index + 1 })}
                        ref={(field: TextInput | null) => {
                            // React passes null when a field goes, so removed keys stay in the map
                            // with null; hence the optional calls to focus.
                            fields.current.set(key, field);
                        }}
                        submitBehavior='submit'
                        testID='polls.option'
                        value={text}
                    />
                    {canRemove && (
                        <ThemedButton
                            labelKey='polls.create.removeOption'
                            mode={BUTTON_MODES.TEXT}
                            onClick={() => remove(key)}
                            style={styles.remove}
                            type={BUTTON_TYPES.PRIMARY}
                        />
                    )}
                </View>
            ))}
            <ThemedButton
                disabled={options.length >= ANSWERS_LIMIT}
                labelKey='polls.create.addOption'
                onClick={add}
                type={BUTTON_TYPES.SECONDARY}
            />
        </FormWithButtons>
    );
}

const styles = StyleSheet.create({
    button: {
        flex: 1
    },
    remove: {
        alignSelf: 'flex-start',
        paddingHorizontal: 0
    }
});
