import type { AnalyticsEvent } from './events';

export interface AnalyticsHandler {
    sendEvent(event: AnalyticsEvent): void;
}

const handlers = new Set<AnalyticsHandler>();

export function sendAnalytics(event: AnalyticsEvent) {
    for (const handler of handlers) {
        handler.sendEvent(event);
    }
}
