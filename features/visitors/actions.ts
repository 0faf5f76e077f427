import type { Action } from '../base/redux/types';
export const setIAmVisitor = (enabled: boolean): Action => ({ type: 'I_AM_VISITOR_MODE', enabled });
