/*
 * Keeps the listeners for each command name, runs them for received commands and turns outgoing
 * commands into text.
 */
import type { Command, ReceivedCommand } from '../types';
import { getLogger } from './logger';

const logger = getLogger('conference');

export type CommandHandler = (command: ReceivedCommand, id: string) => void;

export class CommandListeners {
    private readonly handlers = new Map<string, CommandHandler[]>();

    add(name: string, handler: CommandHandler): void {
        // A new array, so a handler that adds another one doesn't change the list that `run` is
        // looping over.
        this.handlers.set(name, [...(this.handlers.get(name) ?? []), handler]);
    }

    run(commands: Record<string, ReceivedCommand>, id: string): void {
        for (const [name, command] of Object.entries(commands)) {
            for (const handler of this.handlers.get(name) ?? []) {
                try {
                    handler(command, id);
                } catch (error) {
                    logger.error(`A listener of the command "${name}" failed`, error);
                }
            }
        }
    }
}

/** As the others will receive it. */
export function asText({ value, attributes = {} }: Command): ReceivedCommand {
    // Null and undefined attributes are dropped, but false and 0 stay, as "false" and "0".
    const set = Object.entries(attributes).filter(([, each]) => each !== undefined && each !== null);
    return {
        ...(value !== undefined && value !== null && { value: String(value) }),
        attributes: Object.fromEntries(set.map(([name, each]) => [name, String(each)]))
    };
}
