/** Plays the native part of the calendar library. `mayRead` asks the user. */
const MINUTE = 60 * 1000;
const DAY = 24 * 60 * MINUTE;

interface Event {
    id: string;
    title: string;
    description?: string;
    location?: string;
    startDate: string;
    endDate: string;
    allDay: boolean;
}

export function playCalendar(server: string, mayRead: () => Promise<boolean>) {
    let status = 'undetermined';
    // `start` is in milliseconds from now, but the length is in minutes: the first event begins 20
    // minutes after this call and ends at 35. `more` comes last, so it can override `allDay`.
    const event = (id: number, title: string, start: number, minutes: number, more: Partial<Event> = {}): Event => {
        const from = Date.now() + start;

        return {
            allDay: false,
            endDate: new Date(from + minutes * MINUTE).toISOString(),
            id: String(id),
            startDate: new Date(from).toISOString(),
            title,
            ...more
        };
    };
    // Made once per `playCalendar` call; the times don't move along with the clock.
    const events = [
        event(1, 'Daily', 20 * MINUTE, 15, { location: `${server}Daily` }),
        event(2, '与海川科技的季度复盘会议', 90 * MINUTE, 60, { description: `会议链接：${server}Quarterly-Review。` }),
        event(3, 'Lunch with Marta', 150 * MINUTE, 45, { location: 'Canteen' }),
        event(4, 'Planning', DAY, 60, { description: `Agenda\n${server}Planning` }),
        event(5, 'Company day', 2 * DAY, 24 * 60, { allDay: true })
    ];

    return {
        checkPermissions: async () => status,
        async requestPermissions() {
            status = (await mayRead()) ? 'authorized' : 'denied';

            return status;
        },
        // Finds events that overlap the span; one that ends exactly at `from` is left out.
        // Comparing text works because ISO times in UTC sort by time, so both limits must have
        // that form.
        findAllEvents: async (from: string, to: string) =>
            structuredClone(events.filter(({ endDate, startDate }) => endDate > from && startDate < to)),
        findById: async (id: string) => structuredClone(events.find(each => each.id === id) ?? null),
        async saveEvent(title: string, { id, ...details }: Partial<Event>) {
            // Only the fields that were passed are replaced; the id is taken out beforehand and
            // stays as it was.
            Object.assign(events.find(each => each.id === id) ?? {}, { title }, details);

            return id;
        }
    };
}
