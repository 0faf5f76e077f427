/**
 * Keeps listeners in a map from event name to an array and calls them synchronously, in the order
 * they were added. Adding or removing puts a new array in the map, so a listener that does so
 * during an emit doesn't disturb the round under way.
 */
type Handler = (...args: any[]) => void;

/** Listeners by event name. One that throws doesn't keep the others from hearing. */
export class Emitter<Events extends Record<string, any[]>> {
    private readonly handlers = new Map<keyof Events, Handler[]>();

    on<Name extends keyof Events>(event: Name, handler: (...args: Events[Name]) => void): void {
        this.handlers.set(event, [...(this.handlers.get(event) ?? []), handler as Handler]);
    }

    off<Name extends keyof Events>(event: Name, handler: (...args: Events[Name]) => void): void {
        // A handler that was added twice goes out entirely with one call.
        this.handlers.set(
            event,
            (this.handlers.get(event) ?? []).filter(each => each !== handler)
        );
    }

    emit<Name extends keyof Events>(event: Name, ...args: Events[Name]): void {
        for (const handler of this.handlers.get(event) ?? []) {
            try {
                handler(...args);
            } catch (error) {
                console.error(`A listener of ${String(event)} failed`, error);
            }
        }
    }
}
