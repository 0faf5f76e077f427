import type { ComponentChildren } from 'preact';

import { goBack } from '../nav';
import { ownText } from '../phrases';

interface HeaderProps {
    title: string;
    onBack?(): void;
    /** Buttons at the right end. */
    children?: ComponentChildren;
}

/** The title bar of a page that draws its own; it stays in place while the page scrolls. */
export const Header = ({ title, onBack = () => goBack(), children }: HeaderProps) => (
    <header class='header'>
        <button type='button' class='header-back' aria-label={ownText('page.back')} onClick={() => onBack()} />
        <h1>{title}</h1>
        <div class='header-end'>{children}</div>
    </header>
);
