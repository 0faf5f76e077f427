import { StackView, type View } from '../../foundation/wispadore';
import { bindErrorEvent } from '../log';
import { signedIn } from '../parts/signedIn';
import { t } from '../phrases';
import { NewPost, SharePost } from '../publish/Publisher';
import { PAGES } from '../routes';
import { Album, PersonPage } from '../screens/Album';
import { Alias } from '../screens/Alias';
import { ChangeCover, RecommendedCovers } from '../screens/ChangeCover';
import { Detail } from '../screens/Detail';
import { Home, prepareHome } from '../screens/Home';
import { HotTopics } from '../screens/HotTopics';
import { Messages } from '../screens/Messages';
import { closeCircle, entry } from '../session';

import '../styles/app.css';

bindErrorEvent();

const pages: Record<(typeof PAGES)[keyof typeof PAGES], View> = {
    [PAGES.detail]: signedIn(Detail, t('detail.title')),
    [PAGES.hot]: signedIn(HotTopics, t('hot.title')),
    [PAGES.messages]: signedIn(Messages, t('message.title')),
    [PAGES.album]: signedIn(Album),
    [PAGES.publish]: signedIn(NewPost),
    [PAGES.alias]: signedIn(Alias, t('setting.title')),
    [PAGES.cover]: signedIn(ChangeCover, t('images.title.bgImage')),
    [PAGES.recommended]: signedIn(RecommendedCovers, t('images.title.picture'))
};

/** What the page was opened for is its first screen, so the way back from it leaves the app. */
const homes: Record<typeof entry.kind, () => View> = {
    feed: () => signedIn(Home, t('home.title'), prepareHome()),
    person: () => signedIn(PersonPage),
    share: () => signedIn(SharePost)
};

if (entry.kind !== 'feed' && !history.state) {
    // It may name a page as well, or be escaped as a whole; no other screen is to open for it.
    history.replaceState(null, '', location.href.split('#')[0]);
}
StackView({ home: homes[entry.kind](), pages, backKey: 'channel', onLeave: closeCircle });
