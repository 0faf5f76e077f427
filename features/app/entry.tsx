import { AppRegistry, Text } from 'react-native';

AppRegistry.registerComponent('App', () => () => <Text>Quorvane Meet</Text>);
