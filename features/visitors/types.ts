/**
 * A visitor's wish to take part, known by the participant id in from. The nick is for display only
 * and may be missing.
 */
export interface VisitorPromotionRequest {
    from: string;
    nick?: string;
}

export interface VisitorsState {
    /** -1 until the conference tells it. */
    count: number;
    /**
     * This tells about the local user, not about the others who watch.
     */
    iAmVisitor: boolean;
    promotionRequests: VisitorPromotionRequest[];
}

declare module '../base/redux/types' {
    interface RootState {
        'features/visitors': VisitorsState;
    }
    interface Actions {
        CLEAR_VISITOR_PROMOTION_REQUEST: { request: VisitorPromotionRequest };
        I_AM_VISITOR_MODE: { enabled: boolean };
        UPDATE_VISITORS_COUNT: { count: number };
        VISITOR_PROMOTION_REQUEST: { request: VisitorPromotionRequest };
    }
}
