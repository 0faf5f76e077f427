/*
 * Runs dialogs and a sheet in a DOM through react-native-web and checks how they open, answer,
 * hide and close. Most tests go through a real store: `open` dispatches, `DialogHost` draws,
 * `press` clicks a button by its test id and `shown` reads the text left on the page. The last one
 * draws `BottomSheet` by itself and plays mouse events on its header.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { I18nextProvider } from 'react-i18next';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { thunk } from 'redux-thunk';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stage } from '../../../local/phone/react-native-web/stage';
import { dialogs } from '../../app/dialogList';
import { i18nInstance } from '../i18n/i18next';
import type { Dispatch } from '../redux/types';
import { reducer as responsiveUI } from '../responsive-ui/reducer';
import { hideDialog, openDialog } from './actions';
import { BottomSheet } from './components/BottomSheet';
import { DialogHost } from './components/DialogHost';
import { reducer as dialog } from './reducer';

// React warns about updates wrapped in `act` unless this flag is set.
(globalThis as { IS_REACT_ACT_ENVIRONMENT?: boolean }).IS_REACT_ACT_ENVIRONMENT = true;

/**
 * One root serves the whole file; its container is the `body > div` that a selector below counts
 * on.
 */
const root = createRoot(document.body.appendChild(document.createElement('div')));
let dispatch: Dispatch;

/**
 * An empty string means that no dialog is in the document. One that is merely hidden by its style
 * still gives its text.
 */
const shown = () => document.querySelector('[role=dialog]')?.textContent ?? '';
const button = (id: string) => document.querySelector<HTMLElement>(`[data-testid="dialog.${id}"]`)!;
/**
 * The async form of `act` also lets promises settled by the click run their course, so a dialog
 * that closes on its answer is gone when this resolves.
 */
const press = (id: string) => act(async () => button(id).click());
const open = (...args: Parameters<typeof openDialog>) => {
    act(() => dispatch(openDialog(...args)));
};

beforeEach(() => {
    // A new store for each test, so that no dialog is carried over. It holds only the two slices
    // that the host and the frame read.
    const store = createStore(
        combineReducers({ 'features/base/dialog': dialog, 'features/base/responsive-ui': responsiveUI } as any),
        applyMiddleware(thunk as any)
    );

    dispatch = store.dispatch as unknown as Dispatch;
    act(() =>
        root.render(
            <I18nextProvider i18n={i18nInstance}>
                <Provider store={store}>
                    <DialogHost dialogs={dialogs} />
                </Provider>
            </I18nextProvider>
        )
    );
});

// Unmounts what the test drew, with its timers and listeners, but keeps the root usable for the
// next.
afterEach(() => act(() => root.render(null)));

test('a late answer closes its own dialog and not the one that came after it', async () => {
    // Replaced by the promise's own `resolve` once `onSubmit` runs, which is why confirm must be
    // pressed before `accept` is called.
    let accept = (_: boolean) => {};

    open('ConfirmationDialog', {
        descriptionKey: 'first',
        onSubmit: () => new Promise<boolean>(resolve => (accept = resolve))
    });
    await press('confirm');
    open('ConfirmationDialog', { descriptionKey: 'second' });
    // The first dialog's answer arrives when the second has taken its place. Both bear the same
    // name, so closing by name would take the wrong one away.
    await act(async () => accept(true));
    expect(shown()).toContain('second');
    await press('confirm');
    expect(shown()).toBe('');
});

test('a refused or failed answer leaves the dialog open', async () => {
    const onSubmit = vi
        .fn()
        .mockReturnValueOnce(false)
        .mockRejectedValueOnce(new Error())
        .mockReturnValueOnce(undefined);

    open('TextInputDialog', { initialValue: 'blue', onSubmit, validateInput: value => value.length > 3 });
    // The answers are `false`, a rejection and `undefined`, in that order; only the last closes
    // the dialog.
    for (const stays of [true, true, false]) {
        await press('confirm');
        expect(Boolean(shown())).toBe(stays);
    }
    expect(onSubmit).toHaveBeenCalledWith('blue');

    open('TextInputDialog', { initialValue: 'red', onSubmit, validateInput: value => value.length > 3 });
    await press('confirm');
    // "red" has 3 characters and needs more, so the press does nothing and the count stays at the
    // 3 calls made above.
    expect(onSubmit).toHaveBeenCalledTimes(3);
});

test('a dialog outlives a window that is too small for it', async () => {
    // Never settles, so the dialog stays in the middle of submitting.
    const onSubmit = vi.fn(() => new Promise<boolean>(() => {}));

    open('ConfirmationDialog', { descriptionKey: 'send', onSubmit });
    await press('confirm');
    act(() => dispatch({ type: 'SET_REDUCED_UI', reducedUI: true }));
    expect(getComputedStyle(document.querySelector('body > div > div')!).display).toBe('none');
    act(() => dispatch({ type: 'SET_REDUCED_UI', reducedUI: false }));
    await press('confirm');
    // A dialog mounted anew would have forgotten that it was submitting, and the second press
    // would have called again.
    expect(onSubmit).toHaveBeenCalledOnce();
});

test('cancelling asks first, and the back key cancels', async () => {
    // Refuses the first cancel and, by returning `undefined`, lets the second through.
    const onCancel = vi.fn().mockReturnValueOnce(false);

    open('ConfirmationDialog', { descriptionKey: 'stay', onCancel });
    await press('cancel');
    expect(shown()).toContain('stay');
    await act(async () => stage.pressBack());
    expect(shown()).toBe('');
});

test('a dialog is hidden by its name or by none', () => {
    open('MessageDialog', { contentKey: 'message' });
    // Another dialog's name must leave the shown one alone.
    act(() => dispatch(hideDialog('ConfirmationDialog')));
    expect(shown()).toContain('message');
    act(() => dispatch(hideDialog('MessageDialog')));
    expect(shown()).toBe('');
    open('MessageDialog', { contentKey: 'message' });
    act(() => dispatch(hideDialog()));
    expect(shown()).toBe('');
});

test('a dialog that opens under a tapping finger stays to be read', async () => {
    // While the shield is in the document it catches the touches meant for what lies below.
    const takesTouches = () => document.querySelector('[data-testid=tapShield]') === null;

    open('MessageDialog', { contentKey: 'message' });
    expect(takesTouches()).toBe(false);
    await act(() => new Promise(resolve => setTimeout(resolve, 350)));
    expect(takesTouches()).toBe(true);
    // One that follows another has not been there either.
    open('MessageDialog', { contentKey: 'message' });
    // The name is the same as before, but each opening has its own token, and that is what brings
    // the shield back.
    expect(takesTouches()).toBe(false);
    await act(() => new Promise(resolve => setTimeout(resolve, 350)));
    // The second tap on its button is not for what lay below.
    await press('confirm');
    expect(shown()).toBe('');
    // Closing changes the token too, so what the dialog uncovers is shielded as well.
    expect(takesTouches()).toBe(false);
});

test('a sheet whose pull the phone breaks off goes back to its place', async () => {
    act(() =>
        root.render(
            <I18nextProvider i18n={i18nInstance}>
                <Provider store={createStore(() => ({}))}>
                    <SafeAreaInsetsContext.Provider value={{ bottom: 0, left: 0, right: 0, top: 0 }}>
                        <BottomSheet renderHeader={() => <i id='header' />} />
                    </SafeAreaInsetsContext.Provider>
                </Provider>
            </I18nextProvider>
        )
    );
    const header = document.querySelector('#header')!;
    const sheet = document.querySelector<HTMLElement>('[data-testid=sheet]')!.parentElement!;
    // `buttons: 1` says that the primary button is held down, without which the moves wouldn't
    // count as a drag.
    const move = (type: string, clientY: number) =>
        header.dispatchEvent(new MouseEvent(type, { bubbles: true, buttons: 1, clientY }));
    // Slide and spring take time, so this tries again until the sheet has arrived.
    const stands = (place: string) => vi.waitFor(() => expect(sheet.style.transform).toBe(`translateY(${place})`));

    await stands('0px');
    move('mousedown', 100);
    move('mousemove', 110);
    // Of two moves in the same millisecond only the first counts.
    await new Promise(resolve => setTimeout(resolve, 5));
    move('mousemove', 140);
    // From 100 to 140 the pull is 40, which the sheet follows point for point.
    await stands('40px');
    // react-native-web takes a `dragstart` as the end of the touch by the system, not as a
    // release, so `onPanResponderTerminate` must bring the sheet back.
    move('dragstart', 140);
    await stands('0px');
});
