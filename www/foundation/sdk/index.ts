/** The JS-SDK: the host's services as methods with option records, for apps that don't use `callHost`. */
import { error, exec, execSync, init, ready } from './core';
import * as methods from './methods';

export { type Answer, type MockData, type SdkOptions, unwrap } from './core';

export const $q6e = { init, ready, error, exec, execSync, ...methods };
