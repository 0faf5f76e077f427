/** A room system with a number of its own. */
export interface VideoRoom {
    /** Its SIP address. */
    id?: string;
    name?: string;
}
