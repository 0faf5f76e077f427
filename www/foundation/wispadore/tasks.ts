export interface Task<T> {
    execute(): Promise<T>;
    abort?(): void;
}

/** Runs tasks side by side. The results keep the tasks' order; the first failure aborts them all. */
export async function runTasks<T>(tasks: Task<T>[]): Promise<T[]> {
    try {
        return await Promise.all(tasks.map(task => task.execute()));
    } catch (error) {
        for (const task of tasks) {
            task.abort?.();
        }
        throw error;
    }
}
