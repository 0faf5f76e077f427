import { goBack } from '../../foundation/nav';
import { alert } from '../../foundation/ui';
import { tellChange } from '../changes';

/** The schedule is there no more, or not for this user: every screen that shows it closes. */
export async function leaveGone(id: string, notice = '日程不存在') {
    await alert(notice);
    tellChange({ kind: 'removed', id });
    goBack();
}
