import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, expect, test, vi } from 'vitest';

import { AbstractToolbarButton } from './components/AbstractToolbarButton';
import type { ConnectedButtonProps } from './types';

(globalThis as { IS_REACT_ACT_ENVIRONMENT?: boolean }).IS_REACT_ACT_ENVIRONMENT = true;

const root = createRoot(document.body.appendChild(document.createElement('div')));
const calls: string[] = [];

interface Props extends ConnectedButtonProps {
    off?: boolean;
    on?: number;
}

class Sample extends AbstractToolbarButton<Props> {
    override accessibilityLabel = 'say';
    override label = 'start';
    override toggledLabel = 'stop';

    override _handleClick() {
        calls.push('own');
    }

    override _isDisabled() {
        return Boolean(this.props.off);
    }

    override _isToggled() {
        return this.props.on ?? 0;
    }
}

afterEach(() => calls.splice(0));

const styles = { labelStyle: { color: 'white' } };

test.each([
    ['plain', {}, 'start white say', 'first own after'],
    ['toggled', { on: 3 }, 'stop white say selected', 'first own after'],
    ['toggled with a look', { on: 3, toggledStyles: { labelStyle: { color: 'red' } } }, 'stop red say selected', ''],
    ['disabled', { off: true }, 'start white 0.5 say', 'nothing'],
    ['disabled without a look', { off: true, disabledStyles: null }, 'start white say', 'nothing'],
    ['disabled by its caller', { disabled: true }, 'start white say', 'nothing'],
    ['taken over', { notifyMode: 'PREVENT_AND_NOTIFY' as const }, 'start white say', 'after'],
    ['hidden', { visible: false }, '', '']
])('a %s button', (_, props, look, effects) => {
    act(() =>
        root.render(
            <Sample
                afterClick={() => calls.push('after')}
                dispatch={vi.fn()}
                handleClick={() => calls.push('first')}
                showLabel
                styles={styles}
                t={((key: string) => key) as any}
                {...props}
            />
        )
    );
    const button = document.querySelector<HTMLElement>('[role=button]');
    const label = button?.querySelector<HTMLElement>('[dir]');
    const { color = '', opacity = '' } = label ? getComputedStyle(label) : {};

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
