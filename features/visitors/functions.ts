/*
 * Selectors for the visitor count, -1 while unknown, and the open requests, oldest first.
 */
import type { RootState } from '../base/redux/types';
import type { VisitorPromotionRequest } from './types';

export const getVisitorsCount = (state: RootState): number => state['features/visitors'].count;

export const getPromotionRequests = (state: RootState): VisitorPromotionRequest[] =>
    state['features/visitors'].promotionRequests;
