import { askService } from '../base/util/serviceClient';

const headers = (requestId: string) => ({ 'request-id': requestId });

/** Has the deployment call a guest. The answer says how to ask for the call's status. */
export const executeDialOutRequest = (url: string, body: object, requestId: string) =>
    askService(url, { body, headers: headers(requestId) });

export const executeDialOutStatusRequest = (url: string, requestId: string) =>
    askService(url, { headers: headers(requestId) });
