import type { Browser, Page } from 'playwright-core';

/** Somebody's phone in a meeting. Parts of the screen go by their `testID`. */
export class MeetingPhone {
    constructor(readonly page: Page) {}

    static async open({ browser, url }: { browser: Browser; url: string }, room: string, displayName: string) {
        const context = await browser.newContext({ hasTouch: true, viewport: { width: 360, height: 740 } });
        const props = {
            flags: { 'prejoinpage.enabled': false },
            // Pictures would cost more than all the rest.
            url: `${url}/meeting/${room}#config.startWithVideoMuted=true`,
            userInfo: { displayName }
        };

        context.setDefaultTimeout(45_000);
        const phone = new MeetingPhone(await context.newPage());

        await phone.page.goto(`${url}/meet/index.html#${encodeURIComponent(JSON.stringify(props))}`);

        return phone;
    }

    /** As if the host opened the meeting once more. */
    reopen = () => this.page.reload();

    find = (id: string) => this.page.getByTestId(id).last();

    tap = (id: string) => this.find(id).tap();

    read = (text: string | RegExp) => this.page.getByText(text).last().waitFor();

    /** A button of the meeting's bars, which hide after a while. */
    async use(id: string) {
        const button = this.find(id);

        for (let attempt = 0; attempt < 10; attempt++) {
            if (!(await isDone(button.waitFor({ timeout: 500 })))) {
                await this.page.touchscreen.tap(180, 120);
            }
            // A slow phone may take a tap and tell so too late: only the trial has a limit, and the press happens once.
            if (await isDone(button.tap({ timeout: 5000, trial: true }))) {
                const shown = await button.elementHandles();

                if (await shown[0]?.evaluate(press)) {
                    return;
                }
            }
        }
        throw new Error(`No "${id}" can be tapped`);
    }

    /** The button in the head of a screen that lies over the meeting. */
    close = () => this.page.getByRole('button', { name: 'Close', exact: true }).first().tap();
}

const isDone = (act: Promise<unknown>) =>
    act.then(
        () => true,
        () => false
    );

/** Whether the button was still there to be pressed. */
const press = (button: HTMLElement | SVGElement) =>
    button.isConnected && button.dispatchEvent(new MouseEvent('click', { bubbles: true }));
