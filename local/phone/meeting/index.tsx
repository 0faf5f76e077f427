/** The meeting client in a browser, started as the host app starts it. */
import './touches';
import { props } from './modules';
import '../../../features/app/entry';

import { AppRegistry } from 'react-native';

const { url, flags, userInfo } = props;

AppRegistry.runApplication('App', {
    initialProps: { url, flags, userInfo },
    rootTag: document.getElementById('root')
});
