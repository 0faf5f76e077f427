import { startSdkTest } from './sdkTest';

startSdkTest('hello parent', <iframe title='iframe' src='js-sdk-frame.html' />);
