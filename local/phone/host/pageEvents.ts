/** Watches who listens for the host's events on the page's document. */

let ready = false;
const backListeners = new Set<unknown>();

export const listensForBack = () => backListeners.size > 0;

/** Listeners that come after the event are called too, and the back key is left to a page that listens for it. */
export function watchListeners() {
    const { addEventListener, removeEventListener } = document;

    document.addEventListener = function (
        this: Document,
        type: string,
        listener: EventListenerOrEventListenerObject,
        options?: boolean | AddEventListenerOptions
    ) {
        if (type === 'deviceready' && ready) {
            const event = new Event(type);

            setTimeout(() =>
                typeof listener === 'function' ? listener.call(document, event) : listener?.handleEvent(event)
            );

            return;
        }
        if (type === 'backbutton' && listener) {
            backListeners.add(listener);
        }
        addEventListener.call(this, type, listener, options);
    } as Document['addEventListener'];

    document.removeEventListener = function (
        this: Document,
        type: string,
        listener: EventListenerOrEventListenerObject,
        options?: boolean | EventListenerOptions
    ) {
        if (type === 'backbutton') {
            backListeners.delete(listener);
        }
        removeEventListener.call(this, type, listener, options);
    } as Document['removeEventListener'];
}

export function fireReady() {
    if (!ready) {
        ready = true;
        document.dispatchEvent(new Event('deviceready'));
    }
}
