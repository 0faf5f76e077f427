/** A text with the first place marked where it holds what was looked for. */
export function Marked({ text, found }: { text: string; found?: string }) {
    const at = found ? text.toLowerCase().indexOf(found.toLowerCase()) : -1;

    return (
        <>
            {text.slice(0, Math.max(at, 0))}
            {at >= 0 && <mark>{text.slice(at, at + found!.length)}</mark>}
            {text.slice(at < 0 ? 0 : at + found!.length)}
        </>
    );
}
