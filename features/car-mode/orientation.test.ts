import { AppState } from 'react-native';
import { expect, test, vi } from 'vitest';

// A browser's stand-in has the same name without the ending.
const { lockToPortrait, unlockOrientation } = await import('./orientation.ts' as string);

const phone = vi.hoisted(() => ({ answer: (_turns: boolean) => {}, window: '' }));

vi.mock('react-native-orientation-locker', () => ({
    default: {
        getAutoRotateState: (answer: (turns: boolean) => void) => Object.assign(phone, { answer }),
        lockToPortrait: () => Object.assign(phone, { window: 'upright' }),
        unlockAllOrientations: () => Object.assign(phone, { window: 'turns' })
    }
}));

test('after car mode the meeting turns only where the whole phone may', () => {
    const listeners = new Set<() => void>();

    vi.spyOn(AppState, 'addEventListener').mockImplementation(((event: string, listener: () => void) => {
        // A panel that is pulled over the app brings no "change".
        if (event === 'focus') {
            listeners.add(listener);
        }

        return { remove: () => listeners.delete(listener) };
    }) as never);
    const comeBack = () => listeners.forEach(listener => void listener());

    lockToPortrait();
    unlockOrientation();
    phone.answer(false);
    expect(phone.window).toBe('upright');
    comeBack();
    phone.answer(true);
    expect(phone.window).toBe('turns');

    // The phone answers when the driver is back already.
    comeBack();
    lockToPortrait();
    phone.answer(true);
    comeBack();
    expect(phone.window).toBe('upright');
});
