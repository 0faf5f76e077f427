/** Runs once the user can see what has just changed, unless the returned function calls it off. */
export function afterFrame(run: () => void): () => void {
    let timer: ReturnType<typeof setTimeout>;
    const frame = requestAnimationFrame(() => {
        timer = setTimeout(run);
    });

    return () => {
        cancelAnimationFrame(frame);
        clearTimeout(timer);
    };
}
