import { Alert } from 'react-native';

import { host } from '../../base/host/modules';

/** Opens this app's page in the system's settings, where permissions are given. */
export async function openSettings() {
    try {
        await host.AndroidSettings.open();
    } catch {
        Alert.alert('Error opening settings', 'Please open settings and grant the required permissions', [
            { text: 'OK' }
        ]);
    }
}
