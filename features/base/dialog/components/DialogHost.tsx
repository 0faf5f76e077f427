import type { ComponentType } from 'react';

import { StyleSheet, View } from 'react-native';
import { useSelector } from '../../redux/hooks';
import { TapShield } from '../../ui/components/TapShield';
import { DialogTokenContext } from '../hooks';
import type { DialogComponents } from '../types';

/** Draws the open dialog. A very small window hides it, and what was typed or sent is still there afterwards. */
export function DialogHost({ dialogs }: { dialogs: DialogComponents }) {
    const { component, componentProps, token } = useSelector(state => state['features/base/dialog']);
    const reducedUI = useSelector(state => state['features/base/responsive-ui'].reducedUI);

    const Dialog = component && (dialogs[component] as ComponentType<object>);

    return (
        <>
            {Dialog && (
                <DialogTokenContext.Provider key={token} value={token}>
                    <View pointerEvents='box-none' style={[StyleSheet.absoluteFill, reducedUI && styles.hidden]}>
                        <Dialog {...componentProps} />
                    </View>
                </DialogTokenContext.Provider>
            )}
            {/* Also over what a closed dialog uncovers. */}
            <TapShield shows={token} />
        </>
    );
}

const styles = StyleSheet.create({
    hidden: {
        display: 'none'
    }
});
