import { type PhoneServices, STAY } from '../bridge';
import { toast } from '../layers';
import { phone } from '../state';
import { PLACE } from './session';

const startedAt = Date.now();

export const Quorvane_DeviceInfo: PhoneServices['Quorvane_DeviceInfo'] = {
    getDeviceInfo: () => ({
        platform: 'Android',
        device_id: `phone-${phone.person.user_id}`,
        domain_id: phone.person.domain_id,
        product_version: '5.2.0',
        system_model: 'Quorvane Phone',
        system_version: '14',
        channel_id: 'local',
        channel_vendor: 'Quorvane',
        device_name: `${phone.person.name} (local)`,
        device_system_info: 'Android 14'
    }),
    getIpAddress: () => ({ ipAddress: '127.0.0.1' }),
    getPedometerData: () => ({ steps: 4200 }),
    getKeyboardInfo: () => ({ visible: false, height: 0 }),
    setKeyboardInfoListener: () => STAY
};

const eventLog: string[] = [];

export const Quorvane_EventLog: PhoneServices['Quorvane_EventLog'] = {
    log: (_, { log }) => void eventLog.push(log),
    getEventLogs: () => ({ logs: eventLog }),
    getTodayUseDuration: () => ({ duration: Date.now() - startedAt })
};

export const Quorvane_Log: PhoneServices['Quorvane_Log'] = { writeLog: () => undefined };

export const Quorvane_Location: PhoneServices['Quorvane_Location'] = { getLocation: () => PLACE };
export const Quorvane_NetInfo: PhoneServices['Quorvane_NetInfo'] = {
    getWifiInfo: () => ({ ssid: 'Office', bssid: '02:00:00:00:00:01' })
};
export const Quorvane_Email: PhoneServices['Quorvane_Email'] = {
    openEmail: () => toast('E-mail'),
    writeEmail: (_, options) => toast(`E-mail ${options.to ?? ''}`)
};
export const Quorvane_BehaviorLog: PhoneServices['Quorvane_BehaviorLog'] = { commonEvent: () => undefined };
export const Quorvane_Pay: PhoneServices['Quorvane_Pay'] = {};

export const CoreAndroid: PhoneServices['CoreAndroid'] = {
    overrideBackbutton({ view }) {
        view.overridesBack.CoreAndroid = true;
    },
    messageChannel({ view, send }) {
        view.channels.push({ name: 'CoreAndroid', send: message => send(message as never) });

        return STAY;
    }
};
