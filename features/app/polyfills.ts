/** What the phone's script engine lacks: whole web addresses and random values that can't be guessed. */
import 'react-native-get-random-values';
import 'react-native-url-polyfill/auto';
