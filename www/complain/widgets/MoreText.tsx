import type { ComponentChildren } from 'preact';
import { useLayoutEffect, useRef, useState } from 'preact/hooks';

interface MoreTextProps {
    text?: string;
    btnText?: string;
    activeBtnText?: string;
    rows?: number;
    /** Pixels. */
    lineHeight?: number;
    onToggleExpand?(expand: boolean): void;
    /** Draws what stands on the button. */
    btn?(state: { text: string; expand: boolean; btnText: string; activeBtnText: string }): ComponentChildren;
}

/** A text of which only the first lines show until the user wants all. */
export function MoreText(props: MoreTextProps) {
    const {
        text = '',
        btnText = '展开',
        activeBtnText = '收起',
        rows = 2,
        lineHeight = 24,
        onToggleExpand,
        btn
    } = props;
    const [isLong, setLong] = useState(false);
    const [expand, setExpand] = useState(false);
    const words = useRef<HTMLSpanElement>(null);

    // biome-ignore lint/correctness/useExhaustiveDependencies: another text may have another length.
    useLayoutEffect(() => {
        const lines = words.current!.getClientRects();

        setLong(lines.length > 0 && lines[lines.length - 1].bottom - lines[0].top > rows * lineHeight);
    }, [text, rows, lineHeight]);

    function handleClickBtn() {
        setExpand(!expand);
        onToggleExpand?.(!expand);
    }

    const button = isLong && (
        <button type='button' onClick={handleClickBtn}>
            {btn ? btn({ text, expand, btnText, activeBtnText }) : expand ? activeBtnText : btnText}
        </button>
    );

    return (
        <div
            class='more-text'
            style={{ lineHeight: `${lineHeight}px`, maxHeight: expand ? undefined : `${rows * lineHeight}px` }}
        >
            <span ref={words}>{text}</span>
            {expand ? button : button && <span class='more-text-end'>...{button}</span>}
        </div>
    );
}
