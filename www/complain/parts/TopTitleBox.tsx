interface TopTitleBoxProps {
    title: string;
    /** Shows the link "更多". */
    onMore?(): void;
}

/** The heading of a part of a page. */
export const TopTitleBox = ({ title, onMore }: TopTitleBoxProps) => (
    <header class='heading'>
        <h2>{title}</h2>
        {onMore && (
            <button type='button' onClick={onMore}>
                更多
            </button>
        )}
    </header>
);
