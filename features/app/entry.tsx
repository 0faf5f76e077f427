/*
 * Registers the root component with React Native, once gestures and polyfills are loaded.
 */
import 'react-native-gesture-handler';
import './polyfills';

import { AppRegistry } from 'react-native';

import { App } from './components/App';

AppRegistry.registerComponent('App', () => App);
