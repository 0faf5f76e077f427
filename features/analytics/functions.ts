import { analytics } from '../base/lib-virel-meet';
import type { Store } from '../base/redux/types';
import type { AnalyticsEvent } from './events';
import { logger } from './logger';

interface AnalyticsHandler {
    sendEvent(event: Record<string, unknown>): void;
}

/** Events go into the log, which a deployment that wants statistics collects. */
const logHandler: AnalyticsHandler = {
    sendEvent: event => logger.debug(JSON.stringify(event))
};

export const createHandlers = ({ getState }: Store): AnalyticsHandler[] =>
    getState()['features/base/config'].analytics?.disabled ? [] : [logHandler];

/** Whether there is anybody to send events to. */
export function initAnalytics({ getState }: Store, handlers: AnalyticsHandler[]): boolean {
    analytics.setAnalyticsHandlers(handlers);
    analytics.addPermanentProperties(getState()['features/analytics'].initialPermanentProperties);

    return handlers.length > 0;
}

export const resetAnalytics = () => analytics.reset();

export const sendAnalytics = (event: AnalyticsEvent) => analytics.sendEvent({ ...event });
