/** A record of the customer service, as its lists tell it. */
export interface SalesforceRecord {
    id: string;
    name: string;
    type: string;
}
