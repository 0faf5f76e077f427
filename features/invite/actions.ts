import type { Thunk } from '../base/redux/types';
import { beginShareRoom } from '../share-room/actions';

export const doInvitePeople = (): Thunk => dispatch => dispatch(beginShareRoom());
