/** This library comes as CommonJS only, of which a bundler gives the whole module in place of its default. */
import library from '../../../node_modules/@react-native-clipboard/clipboard/dist/index.js';

export default library.default;
