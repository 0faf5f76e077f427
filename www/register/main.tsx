import './register.css';

import { getApiConfig, getAppInfo, getDeviceInfo, Router } from '../foundation/kit';
import { AccountMsg } from './screens/AccountMsg';
import { AddApplication } from './screens/AddApplication';
import { ApplicationDetail } from './screens/ApplicationDetail';
import { ApplicationSearch } from './screens/ApplicationSearch';
import { PersonalMsg } from './screens/PersonalMsg';
import { Register } from './screens/Register';
import { ResetPassword } from './screens/ResetPassword';
import { Privacy, Protocol } from './screens/Terms';
import { Welcome } from './screens/Welcome';

Router({
    ask: [getAppInfo, getApiConfig, getDeviceInfo],
    routes: {
        '/register': Register,
        // The host opens these three in the web view where the phone number was verified.
        '/reset-password': ResetPassword,
        '/account-msg': AccountMsg,
        '/personal-msg': PersonalMsg,
        '/protocol': Protocol,
        '/privacy': Privacy,
        '/welcome': Welcome,
        '/application-search': ApplicationSearch,
        '/application-detail': ApplicationDetail,
        '/add-application': AddApplication
    }
});
