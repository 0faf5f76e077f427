/*
 * Frames a bottom sheet: a dimming cover, a header that can be pulled, scrolling rows and an
 * optional footer. Two animated values place it: `shown` slides it in and out, `pulled` follows
 * the finger, and their sum is the offset from its resting place. Heights measured on layout
 * decide whether the rows must be cut. Cancelling by itself moves nothing: the slide out starts
 * when `SheetLeavingContext` turns true, so whoever draws the sheet must keep it mounted until
 * that slide is over.
 */
import { type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
    Animated,
    PanResponder,
    Pressable,
    ScrollView,
    type StyleProp,
    StyleSheet,
    useWindowDimensions,
    View,
    type ViewStyle
} from 'react-native';
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context';

import { useDispatch } from '../../redux/hooks';
import { AppTheme } from '../../theme/constants';
import { useBackKey } from '../../ui/hooks';
import { hideSheet } from '../actions';
import { bottomSheetStyles, MD_ITEM_HEIGHT, SHEET_MAX_HEIGHT, SHEET_SLIDE_DURATION } from '../constants';
import { SheetLeavingContext } from '../hooks';

const { palette, shape, spacing } = AppTheme;

/** Pulled down so far, or so fast, a sheet goes. */
const PULL_DISTANCE = 60;
/**
 * Points per millisecond, the unit of the gesture's `vy`: a flick of 20 points at 0.8 is enough,
 * although it falls short of `PULL_DISTANCE`.
 */
const PULL_SPEED = 0.5;

/** Cuts a row in half, so that it can be seen that more follow. */
const cutRows = (room: number) => MD_ITEM_HEIGHT * (Math.max(0, Math.floor(room / MD_ITEM_HEIGHT - 0.5)) + 0.5);

interface Props {
    children?: ReactNode;
    renderHeader?: () => ReactNode;
    /**
     * Stays below the scrolling rows and takes the bottom inset over from the sheet.
     */
    renderFooter?: () => ReactNode;
    /** Runs in place of hiding the sheet when the user wants it gone. */
    onCancel?: () => void;
    style?: StyleProp<ViewStyle>;
}

/** The frame of every bottom sheet. A touch beside it, a pull or the back key cancels it. */
export function BottomSheet({ children, onCancel, renderFooter, renderHeader, style }: Props) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const { height } = useWindowDimensions();
    const { bottom } = useSafeAreaInsets();
    const [headerHeight, setHeaderHeight] = useState(0);
    const [footerHeight, setFooterHeight] = useState(0);
    const [rowsHeight, setRowsHeight] = useState(0);
    // What is left for the rows. A footer's measured height already holds the bottom inset, so the
    // inset counts by itself only without one. In a window 800 high with a header of 40 and an
    // inset of 20, 600 - 40 - 20 leaves 540; taller rows are cut to 10.5 of 48, which is 504.
    const room = SHEET_MAX_HEIGHT * height - headerHeight - (renderFooter ? footerHeight : bottom);
    const show = !useContext(SheetLeavingContext);
    const shown = useRef(new Animated.Value(0)).current;
    const pulled = useRef(new Animated.Value(0)).current;
    const cancel = onCancel ?? (() => dispatch(hideSheet()));
    // The pan responder is made once, on the first render, and would go on calling that render's
    // `cancel`; through this ref it reaches the newest.
    const latestCancel = useRef(cancel);

    latestCancel.current = cancel;
    useBackKey(cancel, show);
    useEffect(() => {
        const animation = Animated.timing(shown, {
            duration: SHEET_SLIDE_DURATION,
            toValue: show ? 1 : 0,
            useNativeDriver: true
        });

        animation.start();

        return () => animation.stop();
    }, [show, shown]);

    const springBack = () => Animated.spring(pulled, { toValue: 0, useNativeDriver: true }).start();
    const pull = useRef(
        PanResponder.create({
            // A touch that began on something pressable in the header stays with it until the
            // finger has moved down more than 4 points; then the pull takes over.
            onMoveShouldSetPanResponder: (_, { dy }) => dy > 4,
            onStartShouldSetPanResponder: () => true,
            // An upward pull counts as 0, so the sheet doesn't rise above its place.
            onPanResponderMove: (_, { dy }) => pulled.setValue(Math.max(0, dy)),
            onPanResponderRelease: (_, { dy, vy }) => {
                if (dy > PULL_DISTANCE || vy > PULL_SPEED) {
                    latestCancel.current();
                } else {
                    springBack();
                }
            },
            onPanResponderTerminate: springBack
        })
    ).current;
    // In a window 800 high, half shown and pulled by 40, the sheet stands 400 + 40 below its
    // place. A pulled sheet that gets hidden thus slides on from where the finger left it.
    const distance = Animated.add(shown.interpolate({ inputRange: [0, 1], outputRange: [height, 0] }), pulled);

    // The container lies over the cover and lets touches beside the sheet through to it. While the
    // sheet leaves, the container takes no touches and the cover ignores them, so a second tap
    // doesn't cancel again.
    return (
        <View pointerEvents='box-none' style={StyleSheet.absoluteFill}>
            <Animated.View style={[StyleSheet.absoluteFill, styles.cover, { opacity: shown }]}>
                <Pressable
                    accessibilityLabel={t('dialog.close')}
                    accessibilityRole='button'
                    onPress={() => show && cancel()}
                    style={StyleSheet.absoluteFill}
                    testID='sheet.close'
                />
            </Animated.View>
            <Animated.View
                pointerEvents={show ? 'box-none' : 'none'}
                style={[bottomSheetStyles.sheetContainer, { transform: [{ translateY: distance }] }]}
            >
                <SafeAreaView
                    accessibilityViewIsModal
                    edges={renderFooter ? [] : ['bottom']}
                    style={[bottomSheetStyles.sheetItemContainer, bottomSheetStyles.sheet, style]}
                    testID='sheet'
                >
                    <View
                        onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}
                        {...pull.panHandlers}
                    >
                        <View style={styles.handle} />
                        {renderHeader?.()}
                    </View>
                    <ScrollView
                        bounces={false}
                        keyboardShouldPersistTaps='handled'
                        onContentSizeChange={(_, contentHeight) => setRowsHeight(contentHeight)}
                        showsVerticalScrollIndicator={false}
                        style={[styles.body, rowsHeight > room && { maxHeight: cutRows(room) }]}
                    >
                        {children}
                    </ScrollView>
                    {renderFooter && (
                        <SafeAreaView
                            edges={['bottom']}
                            onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}
                            style={bottomSheetStyles.sheetFooter}
                        >
                            {renderFooter()}
                        </SafeAreaView>
                    )}
                </SafeAreaView>
            </Animated.View>
        </View>
    );
}

const styles = StyleSheet.create({
    body: {
        flexGrow: 0,
        flexShrink: 1
    },
    cover: {
        backgroundColor: 'rgba(0, 0, 0, 0.5)'
    },
    handle: {
        alignSelf: 'center',
        backgroundColor: palette.ui05,
        borderRadius: shape.borderRadius,
        height: spacing[1],
        marginVertical: spacing[2] + spacing[1],
        width: spacing[6]
    }
});
