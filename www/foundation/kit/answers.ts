type Question<T> = () => Promise<T>;

const answers = new Map<Question<unknown>, unknown>();

/** What the host told at the start of the app: `answerTo(getDeviceInfo).domain_id`. */
export function answerTo<T>(question: Question<T>): T {
    if (!answers.has(question)) {
        throw new Error(`This app needs ${question.name} among the questions that Router asks`);
    }

    return answers.get(question) as T;
}

/** Asks them all at once, and fails when one does. */
export const askHost = (questions: Question<unknown>[]) =>
    Promise.all(questions.map(async question => answers.set(question, await question())));
