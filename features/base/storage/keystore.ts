import { getGenericPassword, resetGenericPassword, setGenericPassword } from 'react-native-keychain';

/** The phone's protected storage: what lies here is encrypted with a key that never leaves the device. */
export async function readSecret(name: string): Promise<string | null> {
    const entry = await getGenericPassword({ service: name });

    return entry ? entry.password : null;
}

export async function writeSecret(name: string, text: string | null) {
    await (text === null ? resetGenericPassword({ service: name }) : setGenericPassword(name, text, { service: name }));
}
