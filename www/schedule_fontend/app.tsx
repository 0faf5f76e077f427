/*
 * Starts the schedule pages: it sets the language, then hands the stack its first screen, the
 * table of further pages and what to do on leaving. The screens in the table are wrapped by
 * signedIn, while Calendar is passed as it is.
 */
import { setLanguage } from '../foundation/phrases';
import { StackView, type View } from '../foundation/wispadore';
import { leaveSchedule } from './api';
import { Filter } from './list-mode/Filter';
import { ListMode } from './list-mode/ListMode';
import { Calendar } from './main/Calendar';
import { signedIn } from './parts/signedIn';
import { PAGES } from './routes';
import { EditSchedule, NewSchedule } from './schedule/Editor';
import { RepeatEnd } from './schedule/RepeatEnd';
import { Select } from './schedule/Select';
import { Detail } from './schedule_detail/Detail';
import { Search } from './search/Search';
import { Invitations } from './unconfirm/Invitations';

import './styles/app.css';

/**
 * Wrapped once, so the first screen and the detail route share one component.
 */
const SignedInDetail = signedIn(Detail);

/**
 * The key type covers each value of PAGES, so a route added there without a screen here fails the
 * type check.
 */
const pages: Record<(typeof PAGES)[keyof typeof PAGES], View> = {
    [PAGES.detail]: SignedInDetail,
    [PAGES.create]: signedIn(NewSchedule),
    [PAGES.edit]: signedIn(EditSchedule),
    [PAGES.select]: signedIn(Select),
    [PAGES.deadline]: signedIn(RepeatEnd),
    [PAGES.list]: signedIn(ListMode),
    [PAGES.filter]: signedIn(Filter),
    [PAGES.search]: signedIn(Search),
    [PAGES.invitations]: signedIn(Invitations)
};

setLanguage('zh-CN');
// Both entry pages run this script and differ in their first screen.
StackView({
    home: document.body.dataset.view === 'schedule_detail/schedule' ? SignedInDetail : Calendar,
    pages,
    onLeave: leaveSchedule
});
