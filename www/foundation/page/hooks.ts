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

/** The script text of a call. Arguments travel as JSON, so a name or an answer can never become script. */
export const callText = (name: string, args: readonly unknown[] = []) =>
    `${name}(${args.map(value => JSON.stringify(value ?? null)).join(',')})`;
