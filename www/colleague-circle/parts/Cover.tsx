/*
 * Draws a picture, an avatar, a name and an optional introduction for one account, with the
 * caller's children between picture and words. It keeps no state: taps go straight to the two
 * optional handlers, and a button without its handler is disabled.
 */
import type { ComponentChildren } from 'preact';

import { Avatar, Photo } from '../../foundation/ui';
import type { CircleAccount } from '../api/records';

interface CoverProps {
    account: CircleAccount;
    /** Without it the picture takes no tap. */
    onCover?(): void;
    onAvatar?(): void;
    children?: ComponentChildren;
}

/** The head of the feed and of a personal page: somebody's picture, name and words. */
export function Cover({ account, onCover, onAvatar, children }: CoverProps) {
    const { nickname, nickName, avatar, introduction, homePageBackground } = account;
    // `||` rather than `??`, so an empty `nickname` also falls back: '' and 'Ann' give 'Ann'. With
    // neither, the heading and both button labels are empty.
    const name = nickname || nickName || '';

    return (
        <header class='cover'>
            <button type='button' class='cover-picture' aria-label={name} disabled={!onCover} onClick={onCover}>
                <Photo src={homePageBackground} />
            </button>
            {children}
            <div class='cover-words'>
                <h1>{name}</h1>
                {introduction && <p>{introduction}</p>}
            </div>
            <button type='button' class='cover-avatar' aria-label={name} disabled={!onAvatar} onClick={onAvatar}>
                <Avatar name={name} src={avatar} />
            </button>
        </header>
    );
}
