/*
 * Draws the pieces that the store's lists share: an app's icon, its row, the button to get it, and
 * the first steps for an organization without categories. They keep no data of their own; callers
 * pass texts and handlers, and only the button follows something shared, the busy state in
 * `actions`.
 */
import type { ComponentChildren } from 'preact';

import { Button, lineIcons, Picture } from '../foundation/ui';
import { useIsBusy } from './actions';
import { pictureOf } from './api';
import { t } from './phrases';
import appPicture from './pictures/app.svg';

interface IconProps {
    icon: string;
    isNew?: boolean;
}

/**
 * `pictureOf` turns a media id into an address and leaves a full address as it is; the app picture
 * is the fallback.
 */
export const AppIcon = ({ icon, isNew }: IconProps) => (
    <span class='app-icon'>
        <Picture src={pictureOf(icon)} fallback={appPicture} />
        {isNew && <span class='new-badge'>NEW</span>}
    </span>
);

interface GetButtonProps {
    bundle_id: string;
    /**
     * Wins over the busy state: once it is true, the label replaces the button even while work is
     * still running.
     */
    isAdded: boolean;
    text: string;
    onGet(): unknown;
}

/** Takes its place from the first to the last state, so that no text beside it moves. */
export function GetButton({ bundle_id, isAdded, text, onGet }: GetButtonProps) {
    // Follows the `bundle_id`, not this button, so every button for the same entry turns busy
    // together.
    const isBusy = useIsBusy(bundle_id);

    return isAdded ? (
        <span class='added'>{t('item.added')}</span>
    ) : (
        <Button kind='plain' class='small get' busy={isBusy} onClick={() => void onGet()}>
            {text}
        </Button>
    );
}

interface AppItemProps extends IconProps {
    name: string;
    intro?: string;
    detail?: string;
    /** One more entry of the app above. */
    isChild?: boolean;
    onOpen(): void;
    /** What stands at the right end. */
    children?: ComponentChildren;
}

/**
 * The inner button ends before `children`, because HTML allows no button inside another and a
 * `GetButton` may stand there.
 */
export const AppItem = ({ icon, isNew, name, intro, detail, isChild, onOpen, children }: AppItemProps) => (
    <li class={`app-item ${isChild ? 'child' : ''}`}>
        <button type='button' class='app-open' onClick={onOpen}>
            <AppIcon icon={icon} isNew={isNew} />
            <span class='app-text'>
                <span class='app-name'>{name}</span>
                {intro && <span class='app-intro'>{intro}</span>}
                {detail && <span class='app-count'>{detail}</span>}
            </span>
        </button>
        {children}
    </li>
);

/**
 * The names are also the last part of the `empty.step2` phrase keys, so one `step` picks both the
 * drawing and its text. A new step needs an entry in both, and in the list in `FirstSteps`.
 */
const StepIcon = lineIcons({
    msg1: 'M5 21V4h9v17M14 9h5v12M3 21h18M8 8h3M8 12h3M8 16h3',
    msg2: 'M3 5h18v11H3zM9 20h6M12 16v4M12 8v5M9.5 10.5h5',
    msg3: 'M4 4h7v7H4zM13 4h7v7h-7zM4 13h7v7H4zM16.5 13.5v6M13.5 16.5h6'
});

/** What an organization without any category sees in place of its apps. */
export const FirstSteps = () => (
    <section class='first-steps'>
        <img src={appPicture} alt='' />
        <h1>{t('empty.step1.msg1')}</h1>
        <p>{t('empty.step1.msg2')}</p>
        <ol>
            {(['msg1', 'msg2', 'msg3'] as const).map(step => (
                <li key={step}>
                    <span class='step-icon'>
                        <StepIcon name={step} size={28} />
                    </span>
                    {t(`empty.step2.${step}`)}
                </li>
            ))}
        </ol>
    </section>
);
