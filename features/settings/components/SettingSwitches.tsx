/*
 * Turns row descriptions into toggles bound to the store. State flows in through the row's
 * selectors, and a press dispatches the thunk that `change` returns.
 */
import { useTranslation } from 'react-i18next';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToggleRow } from '../../base/ui/components/ToggleRow';
import type { SwitchRow } from '../rows';
import { settingsStyles } from '../styles';

/**
 * `labelKey` serves as the React key, so it must be unique within a list.
 */
export const SettingSwitches = ({ rows }: { rows: SwitchRow[] }) =>
    rows.map(row => <SettingSwitch key={row.labelKey} row={row} />);

function SettingSwitch({ row: { change, isDisabled, isOn, isVisible, labelKey } }: { row: SwitchRow }) {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    // Selectors may return undefined or other values that aren't booleans, which are reduced here.
    const checked = useSelector(state => Boolean(isOn(state)));
    const disabled = useSelector(state => Boolean(isDisabled?.(state)));
    // A row without `isVisible` is shown.
    const visible = useSelector(state => isVisible?.(state) ?? true);

    return (
        visible && (
            <ToggleRow
                checked={checked}
                disabled={disabled}
                label={t(labelKey)}
                onChange={on => dispatch(change(on))}
                style={settingsStyles.row}
                testID={labelKey}
            />
        )
    );
}
