import type { RootState } from '../base/redux/types';
import type { VisitorPromotionRequest } from './types';

/** The local user follows the meeting without taking part in it. */
export const iAmVisitor = (state: RootState): boolean => state['features/visitors'].iAmVisitor;

export const getVisitorsCount = (state: RootState): number => state['features/visitors'].count;

export const getPromotionRequests = (state: RootState): VisitorPromotionRequest[] =>
    state['features/visitors'].promotionRequests;
