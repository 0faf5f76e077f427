/*
 * Starts the app: the handshake with the host is set going first, then come language and back key,
 * and last the stack of screens in `#app`. Drawing does not wait for the handshake. `Page` awaits
 * the same promise, which `whenStarted` makes only once, so the early call just gives it a head
 * start.
 */
import { leaveApp, startStack } from '../foundation/nav';
import { listenToBackKey } from '../foundation/page/backKey';
import { setLanguage } from '../foundation/phrases';
import { Failed } from '../foundation/ui';
import { ComplainDetails } from './complaints/ComplainDetails';
import { ComplainForm } from './complaints/ComplainForm';
import { ComplainList } from './complaints/ComplainList';
import { Feedback } from './feedback/Feedback';
import { FeedbackDetails } from './feedback/FeedbackDetails';
import { FeedbackForm } from './feedback/FeedbackForm';
import { FeedbackHistory } from './feedback/FeedbackHistory';
import { QuestionDetails } from './feedback/QuestionDetails';
import { QuestionList } from './feedback/QuestionList';
import { keepLocale } from './locale';
import { whenStarted } from './start';

import './styles.css';

// On its way before anything is drawn. Each screen tells when it fails.
whenStarted().catch(() => undefined);
// Fixed, whatever `chooseLocale` finds; that choice is only stored by `keepLocale`.
setLanguage('zh-CN');
// A page's first look into its storage holds it up, and nobody waits for this.
setTimeout(keepLocale, 1000);
listenToBackKey('event');
// The container must already be in the document when this runs, as the `!` skips the check for
// null.
startStack({
    container: document.getElementById('app')!,
    routes: {
        '/complain': ComplainList,
        '/complain/form': ComplainForm,
        '/complain/details': ComplainDetails,
        '/feedback': Feedback,
        '/feedback/details': FeedbackDetails,
        '/feedback/form': FeedbackForm,
        '/feedback/history': FeedbackHistory,
        '/feedback/question': QuestionList,
        '/feedback/question-details': QuestionDetails,
        '/': () => null
    },
    failed: Failed,
    onLeave: leaveApp
});
