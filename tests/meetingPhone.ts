import type { Page } from 'playwright-core';

import type { Surroundings } from './browser';

/** Somebody's phone in a meeting. Parts of the screen go by their `testID`; the one in front is the last. */
export class MeetingPhone {
    /** What broke on the page. */
    readonly errors: string[] = [];

    private constructor(readonly page: Page) {
        page.on('pageerror', error => this.errors.push(String(error)));
    }

    static async open({ openPage, url }: Surroundings, room: string, displayName: string) {
        const page = await openPage({
            hasTouch: true,
            isMobile: true,
            viewport: { width: 360, height: 740 }
        });
        const props = {
            flags: { 'prejoinpage.enabled': false, 'toolbox.alwaysVisible': true },
            // Sound and pictures between the phones would cost more than all the rest.
            url: `${url}/meeting/${room}#config.startWithVideoMuted=true`,
            userInfo: { displayName }
        };

        const phone = new MeetingPhone(page);

        await phone.page.goto(`${url}/meet/index.html#${encodeURIComponent(JSON.stringify(props))}`);

        return phone;
    }

    /** As if the host opened the meeting once more. */
    reopen = () => this.page.reload();

    find = (id: string) => this.page.getByTestId(id).last();

    tap = (id: string) => this.find(id).tap();

    read = (text: string | RegExp) => this.page.getByText(text).last().waitFor();

    /** A row of the menu in the toolbar. */
    async choose(row: string) {
        await this.tap('toolbar.moreActions');
        await this.tap(row);
    }

    async write(text: string) {
        await this.find('chat.field').fill(text);
        await this.tap('chat.send');
    }

    /** Back from a screen that lies over the meeting. */
    async close() {
        const buttons = this.page.getByTestId('screen.close');
        const before = await buttons.count();

        await buttons.last().tap();
        await buttons.nth(before - 1).waitFor({ state: 'detached' });
    }
}
