import './friend.css';

import { getApiConfig, getDeviceInfo, getLoginUserInfo, Router } from '../foundation/kit';
import { Approval } from './screens/Approval';
import { ContactList } from './screens/ContactList';
import { SearchResults } from './screens/SearchResults';
import { Send } from './screens/Send';

Router({
    ask: [getLoginUserInfo, getApiConfig, getDeviceInfo],
    routes: {
        '/approval': Approval,
        '/send': Send,
        '/search-results': SearchResults,
        '/contact-list': ContactList
    }
});
