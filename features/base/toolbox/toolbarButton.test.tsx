/*
 * Renders a sample button into a real DOM node and checks how it looks and what a press sets off.
 * Each row of the table gives props, the expected look as one line of words, and the expected
 * callbacks in order. The callbacks push their names to a shared list, which is emptied after each
 * test.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, expect, test } from 'vitest';

import { ToolbarButton } from './components/ToolbarButton';
import type { ToolbarButtonProps } from './types';

// React warns about `act` unless this flag is set.
(globalThis as { IS_REACT_ACT_ENVIRONMENT?: boolean }).IS_REACT_ACT_ENVIRONMENT = true;

const root = createRoot(document.body.appendChild(document.createElement('div')));
const calls: string[] = [];

/** A button as features write them. */
function Sample({ off, on, ...props }: ToolbarButtonProps & { off?: boolean; on?: boolean }) {
    // The caller's props are spread last, so `visible: true` shows a button that `on` and `off`
    // together would hide.
    return (
        <ToolbarButton
            accessibilityLabel='say'
            disabled={off}
            icon={() => null}
            label='start'
            onClick={() => calls.push('own')}
            toggled={on}
            toggledLabel='stop'
            visible={!on || !off}
            {...props}
        />
    );
}

// Empties the array in place, since the callbacks hold on to this same one.
afterEach(() => calls.splice(0));

const styles = { labelStyle: { color: 'white' } };

// In the last column 'nothing' means that a press calls nothing, while an empty string skips the
// press.
test.each([
    ['plain', {}, 'start white say', 'first own after'],
    ['toggled', { on: true }, 'stop white say selected', 'first own after'],
    ['toggled with a look', { on: true, toggledStyles: { labelStyle: { color: 'red' } } }, 'stop red say selected', ''],
    ['disabled', { off: true }, 'start white 0.5 say', 'nothing'],
    ['disabled without a look', { off: true, disabledStyles: null }, 'start white say', 'nothing'],
    ['disabled by its caller', { disabled: true }, 'start white 0.5 say', 'nothing'],
    ['taken over', { notifyMode: 'PREVENT_AND_NOTIFY' as const }, 'start white say', 'after'],
    ['hidden', { on: true, off: true }, '', ''],
    ['hidden by its caller', { visible: false }, '', ''],
    ['shown by its caller', { on: true, off: true, visible: true }, 'stop white 0.5 say selected', '']
])('a %s button', (_, props, look, effects) => {
    act(() =>
        root.render(
            <Sample
                afterClick={() => calls.push('after')}
                handleClick={() => calls.push('first')}
                showLabel
                styles={styles}
                {...props}
            />
        )
    );
    const button = document.querySelector<HTMLElement>('[role=button]');
    // A hidden button leaves this undefined, and the look comes out as an empty string.
    const label = button?.querySelector<HTMLElement>('[dir]');
    const { color = '', opacity = '' } = label ? getComputedStyle(label) : {};

    // Full opacity is dropped, so a number appears only for a faded label, as in 'start white 0.5
    // say'.
    expect(
        [
            label?.textContent,
            color && { 'rgb(255, 255, 255)': 'white', 'rgb(255, 0, 0)': 'red' }[color],
            opacity !== '1' && opacity,
            button?.getAttribute('aria-label'),
            button?.getAttribute('aria-selected') === 'true' && 'selected'
        ]
            .filter(Boolean)
            .join(' ')
    ).toBe(look);
    if (effects) {
        act(() => button!.click());
        expect(calls.join(' ') || 'nothing').toBe(effects);
    }
});
