/** Parts that no screen shows yet, for the portal's home page. `www/complain-widgets.html` draws them all. */
import './widgets.css';

export { ControlServices } from './ControlServices';
export { FiflterDialog } from './FiflterDialog';
export { Filfter } from './Filfter';
export { FixedBottomLayout } from './FixedBottomLayout';
export { type MatchedUser, MobileContact } from './MobileContact';
export { MoreText } from './MoreText';
export { PloxenPopup } from './PloxenPopup';
export { PullRefresh } from './PullRefresh';
export { ServiceMatter } from './ServiceMatter';
