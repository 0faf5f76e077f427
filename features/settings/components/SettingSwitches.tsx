import { useTranslation } from 'react-i18next';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToggleSwitch } from '../../base/ui/components/ToggleSwitch';
import type { SwitchRow } from '../rows';
import { SettingsFormRow } from './SettingsSection';

export const SettingSwitches = ({ rows }: { rows: SwitchRow[] }) =>
    rows.map(row => <SettingSwitch key={row.labelKey} row={row} />);

function SettingSwitch({ row: { change, isDisabled, isOn, isVisible, labelKey } }: { row: SwitchRow }) {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    const checked = useSelector(state => Boolean(isOn(state)));
    const disabled = useSelector(state => Boolean(isDisabled?.(state)));
    const visible = useSelector(state => isVisible?.(state) ?? true);

    return (
        visible && (
            <SettingsFormRow label={labelKey}>
                <ToggleSwitch
                    accessibilityLabel={t(labelKey)}
                    checked={checked}
                    disabled={disabled}
                    onChange={on => dispatch(change(on))}
                    testID={labelKey}
                />
            </SettingsFormRow>
        )
    );
}
