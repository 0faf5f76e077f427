import { startSdkTest } from './sdkTest';

startSdkTest('hello iframe inside');
