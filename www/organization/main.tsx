/*
 * Starts the organization app: it loads the styles and gives the router one table from route to
 * screen.
 */
import './styles/organization.css';
import './styles/invitation.css';
import './styles/members.css';

import { getApiConfig, getDeviceInfo, getLoginUserInfo, Router } from '../foundation/kit';
import { Administrators } from './screens/Administrators';
import { Approval } from './screens/Approval';
import { Computer } from './screens/Computer';
import { Contacts } from './screens/Contacts';
import { Department } from './screens/Department';
import { Employee } from './screens/Employee';
import { InvitationList } from './screens/InvitationList';
import { JoinPolicy } from './screens/JoinPolicy';
import { Management } from './screens/Management';
import { Names } from './screens/Names';
import { Positions } from './screens/Positions';
import { Qrcode } from './screens/Qrcode';
import { Skin } from './screens/Skin';

// A key is what pageAddress writes behind the hash: goPage('set', 'a b') opens
// '#/set?orgcode=a%20b', which lands on JoinPolicy. Callers pass routes as plain text, so a
// renamed key has to change there, too. The functions in ask are handed over uncalled.
Router({
    ask: [getLoginUserInfo, getApiConfig, getDeviceInfo],
    routes: {
        '/management': Management,
        '/contacts': Contacts,
        '/set': JoinPolicy,
        '/skin': Skin,
        '/edit': Names,
        '/computer': Computer,
        '/list': InvitationList,
        '/approval': Approval,
        '/administrator': Administrators,
        '/qrcode': Qrcode,
        '/position': Positions,
        '/employee': Employee,
        '/org': Department
    }
});
