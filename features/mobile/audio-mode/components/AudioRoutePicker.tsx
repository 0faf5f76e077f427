/*
 * Lists the devices that the host reported into the store and hands the user's choice back to the
 * host. A tap changes no state here apart from closing the sheet: the mark moves when a new report
 * passes through the store and renders the rows again.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';

import { hideSheet } from '../../../base/dialog/actions';
import { BottomSheet } from '../../../base/dialog/components/BottomSheet';
import { bottomSheetStyles } from '../../../base/dialog/constants';
import { host } from '../../../base/host/modules';
import {
    IconBluetooth,
    IconCar,
    IconDeviceHeadphone,
    IconPhoneRinging,
    IconVolumeUp
} from '../../../base/icons/constants';
import type { Icon } from '../../../base/icons/types';
import { useDispatch, useSelector } from '../../../base/redux/hooks';
import { AppTheme } from '../../../base/theme/constants';
import { ToolbarItem } from '../../../base/toolbox/components/ToolbarItem';

interface Kind {
    icon: Icon;
    labelKey: string;
    /** There may be several, each with a name of its own. */
    named?: boolean;
}

/**
 * Keyed by the host's device type. A type without an entry gets no row, so a new kind of device
 * stays hidden until it is added here.
 */
const KINDS: Record<string, Kind | undefined> = {
    BLUETOOTH: { icon: IconBluetooth, labelKey: 'audioDevices.bluetooth', named: true },
    CAR: { icon: IconCar, labelKey: 'audioDevices.car', named: true },
    EARPIECE: { icon: IconPhoneRinging, labelKey: 'audioDevices.phone' },
    HEADPHONES: { icon: IconDeviceHeadphone, labelKey: 'audioDevices.headphones' },
    SPEAKER: { icon: IconVolumeUp, labelKey: 'audioDevices.speaker' }
};

/** Where the meeting is heard. The host marks the new choice by its next report of the devices. */
export function AudioRoutePicker() {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    const devices = useSelector(state => state['features/mobile/audio-mode'].devices);
    // `flatMap` yields a new array, which lets `sort` work in place without touching the store's
    // list.
    const rows = devices
        .flatMap(({ name, selected, type, uid }) => {
            const kind = KINDS[type];

            // A device without a `uid` is known by its type. The name counts only for named kinds:
            // BLUETOOTH called "Headset" shows "Headset", without a name it shows the translated
            // label, and SPEAKER shows the translated label whatever its name.
            return kind
                ? { icon: kind.icon, id: uid ?? type, label: (kind.named && name) || t(kind.labelKey), selected }
                : [];
        })
        .sort((a, b) => a.label.localeCompare(b.label));

    // Asks for a fresh report once, when the sheet opens; hosts without the module or the method
    // are passed over.
    useEffect(() => host.AudioMode?.updateDeviceList?.(), []);

    // The disabled row for no devices also appears when every reported type is unknown to `KINDS`.
    return (
        <BottomSheet>
            {rows.map(({ icon, id, label, selected }) => (
                <ToolbarItem
                    accessibilityLabel={label}
                    icon={icon}
                    key={id}
                    label={label}
                    onClick={() => {
                        dispatch(hideSheet());
                        // Takes the row's `id`, so the host receives a `uid` where there is one
                        // and otherwise a type such as "SPEAKER".
                        host.AudioMode?.setAudioDevice(id);
                    }}
                    styles={selected ? selectedStyles : bottomSheetStyles.buttons}
                    toggled={selected}
                />
            ))}
            {rows.length === 0 && (
                <ToolbarItem
                    accessibilityLabel={t('audioDevices.none')}
                    disabled
                    icon={IconVolumeUp}
                    label={t('audioDevices.none')}
                    onClick={() => undefined}
                    styles={bottomSheetStyles.buttons}
                />
            )}
        </BottomSheet>
    );
}

const color = AppTheme.palette.link01;
const { buttons } = bottomSheetStyles;
const selectedStyles = {
    ...buttons,
    iconStyle: { ...buttons.iconStyle, color },
    labelStyle: { ...buttons.labelStyle, color, opacity: 1 }
};
