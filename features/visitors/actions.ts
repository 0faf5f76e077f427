import { I_AM_VISITOR_MODE } from './actionTypes';

export const setIAmVisitor = (enabled: boolean) => ({ type: I_AM_VISITOR_MODE, enabled });
