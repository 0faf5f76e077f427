declare global {
    interface Window {
        /** Callbacks of the page that the host's title-bar buttons call by script text. */
        pageHooks: Record<string, ((...args: any[]) => void) | null>;
        /** The same table under its second name. */
        cordovaEvents: Window['pageHooks'];
    }
}

window.pageHooks ??= {};
window.cordovaEvents ??= window.pageHooks;

/** Offers a function to the host under a global name such as "publishTopic" or "pageHooks.selectAll". */
export function publish(name: string, run: (...args: any[]) => void) {
    const path = name.split('.');
    const last = path.pop()!;
    const owner = path.reduce<any>((at, part) => (at[part] ??= {}), window);

    owner[last] = run;
}

/** As JSON a name or an answer can never become script; older web views take two line ends as such inside a text. */
const toScript = (value: unknown) =>
    JSON.stringify(value ?? null).replace(/[\u2028\u2029]/g, end => (end === '\u2028' ? '\\u2028' : '\\u2029'));

/** The script text of a call. */
export const callText = (name: string, args: readonly unknown[] = []) => `${name}(${args.map(toScript).join(',')})`;
