import { StackView, type View } from '../../foundation/wispadore';
import { logErrors } from '../log';
import { signedIn } from '../parts/signedIn';
import { t } from '../phrases';
import { PAGES } from '../routes';
import { Detail } from '../screens/Detail';
import { Home } from '../screens/Home';
import { HotTopics } from '../screens/HotTopics';
import { Messages } from '../screens/Messages';
import { closeCircle } from '../session';

import '../styles/app.css';

const pages: Partial<Record<(typeof PAGES)[keyof typeof PAGES], View>> = {
    [PAGES.detail]: signedIn(Detail, t('detail.title')),
    [PAGES.hot]: signedIn(HotTopics, t('hot.title')),
    [PAGES.messages]: signedIn(Messages, t('message.title'))
};

logErrors();
StackView({
    home: signedIn(Home, t('home.title')),
    pages: pages as Record<string, View>,
    backKey: 'channel',
    onLeave: closeCircle
});
