/*
 * Lets the user search, choose several results and invite them in one go. Typing starts a delayed
 * search, whose results are filtered and sorted into the list; a tap moves an entry into or out of
 * `selected`. `invited` remembers whom an invitation has reached, and `waiting`, what is selected
 * without these, is what gets sent. The footer button sends while someone is waiting and otherwise
 * shares the meeting's link. If some invitations fail, the successful ones leave the selection, so
 * that the rest can be sent again.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native';

import { createInviteDialogEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { IconView } from '../../base/icons/components/IconView';
import {
    IconCheck,
    IconCloseCircle,
    IconPhoneRinging,
    IconSearch,
    IconShare,
    IconSip
} from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import type { Thunk } from '../../base/redux/types';
import { isLow } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { AvatarListRow } from '../../base/ui/components/AvatarListRow';
import { Divider } from '../../base/ui/components/Divider';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { LoadingIndicator } from '../../base/ui/components/LoadingIndicator';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { ThemedIconButton } from '../../base/ui/components/ThemedIconButton';
import { useLatestRequest } from '../../base/util/useLatestRequest';
import { useScreenHeader } from '../../mobile/navigation/useScreenHeader';
import { NotificationsContainer } from '../../notifications/components/NotificationsContainer';
import { beginShareRoom } from '../../share-room/actions';
import { inviteAndTell } from '../actions';
import { INVITE_NOTIFICATION_ID, INVITE_TYPES } from '../constants';
import { getInviteeKey, getInviteeName, getInviteTypeCounts, isAddPeopleEnabled, isDialOutEnabled } from '../functions';
import { getDigitsOnly, getInviteResultsForQuery } from '../search';
import type { InviteResult } from '../types';

const { palette, shape, spacing, typography } = AppTheme;

const AVATAR_SIZE = 40;
/** Milliseconds without a keystroke before a search starts. */
const TYPING_PAUSE = 500;

const { PHONE, SIP } = INVITE_TYPES;

/**
 * As a thunk it reads the state when the search starts, not when the screen was drawn.
 */
const search =
    (query: string): Thunk<Promise<InviteResult[]>> =>
    (_, getState) =>
        getInviteResultsForQuery(getState(), query);

/** Any text may come back as a phone number, and any word as an address. */
const canBeInvited = ({ address, number, type }: InviteResult) =>
    type === PHONE ? getDigitsOnly(number) !== '' : type !== SIP || address?.includes('@');

/** Names first, then numbers, then addresses. */
function sortInvitees(invitees: InviteResult[]): InviteResult[] {
    // Whatever is undefined goes last, so Ann comes before an entry with just the number 12, and
    // that before one with just an address. The rest is compared as plain text: `12` stands before
    // `9`, and `Zoe` before `ann`.
    const compare = (a?: string, b?: string) =>
        a === b ? 0 : a === undefined ? 1 : b === undefined ? -1 : a < b ? -1 : 1;

    // Makes a new array and leaves the given one as it was. Entries equal in both name and number
    // keep the order in which they came.
    return invitees.toSorted((a, b) => compare(a.name, b.name) || compare(a.number, b.number));
}

/**
 * Phone numbers and SIP addresses get an icon for their kind, all others their own avatar. The
 * list and the row of chosen ones both draw from this.
 */
const toItem = (invitee: InviteResult) => ({
    avatar: invitee.type === PHONE ? IconPhoneRinging : invitee.type === SIP ? IconSip : invitee.avatar,
    title: getInviteeName(invitee)
});

/** People, rooms, phone numbers and addresses are searched for, chosen, and invited together. */
export function AddPeopleScreen() {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    // A low screen has no row of chosen avatars and a tighter search box; the check marks in the
    // list still show who is selected.
    const low = useSelector(isLow);
    const withPeople = useSelector(isAddPeopleEnabled);
    const withPhones = useSelector(isDialOutEnabled);
    // While the share dialog is open the footer button is off, for sending as well as for sharing.
    const isSharing = useSelector(state => state['features/share-room'].shareDialogVisible);
    const [text, setText] = useState('');
    const [selected, setSelected] = useState<InviteResult[]>([]);
    // Holds the very objects of `selected`, as `waiting` compares by identity. With copies in
    // here, those already invited would count as waiting again.
    const [invited, setInvited] = useState<InviteResult[]>([]);
    const [isSending, setSending] = useState(false);
    const { error, isLoading, request, result } = useLatestRequest(
        (query: string) => dispatch(search(query)),
        TYPING_PAUSE
    );
    // Before the first answer `result` is unset and the list is empty; the hint that nothing was
    // found therefore also asks for a `result`.
    const found = sortInvitees((result ?? []).filter(canBeInvited));
    // Compares by key, because a later search may bring another object for the same person, who
    // should still be shown as selected.
    const isSelected = (invitee: InviteResult) => selected.some(each => getInviteeKey(each) === getInviteeKey(invitee));
    // Who was invited stays to be seen, and isn't invited again.
    const waiting = selected.filter(each => !invited.includes(each));
    // Both halves matter: nobody to invite, or an invitation still on its way.
    const isDisabled = waiting.length === 0 || isSending;

    // The field follows each keystroke, while the search waits for a pause: three letters typed
    // 200 ms apart lead to one search, 500 ms after the last.
    const type = (query: string) => {
        setText(query);
        request(query);
    };
    // Works by key, since a tap may come from the list or from the row of chosen ones, and the two
    // may hold different objects for one person.
    const toggle = (invitee: InviteResult) =>
        setSelected(
            isSelected(invitee)
                ? selected.filter(each => getInviteeKey(each) !== getInviteeKey(invitee))
                : // A copy: whoever is chosen once more is invited once more.
                  sortInvitees([...selected, { ...invitee }])
        );
    const send = async () => {
        // Stands before the check below, so a press that sends nothing is counted too.
        sendAnalytics(
            createInviteDialogEvent('clicked', 'inviteButton', {
                ...getInviteTypeCounts(waiting),
                inviteAllowed: isDisabled
            })
        );
        // A second press while the first is on its way would invite the same people twice.
        if (isDisabled) {
            return;
        }
        setSending(true);
        // Above it there is little room for the notice of how it went.
        Keyboard.dismiss();
        const left = await dispatch(inviteAndTell(waiting));
        // Relies on `left` holding the same objects that were passed in. Copies would all pass as
        // invited, even those who failed.
        const done = [...invited, ...waiting.filter(each => !left.includes(each))];

        setSending(false);
        // If everyone was reached, `selected` stays as it is and `waiting` becomes empty, which
        // turns the footer button into the one for sharing.
        setInvited(done);
        if (left.length > 0) {
            // Starts from the current selection, not from the one `send` began with, because the
            // user may tap while it waits. If Ann was invited, Ben failed and Cy was chosen
            // meanwhile, Ben and Cy remain.
            setSelected(chosen => chosen.filter(each => !done.includes(each)));
        }
    };

    // Passed again with each render, as each `send` knows just the `waiting` of its own render.
    useScreenHeader({ action: { disabled: isDisabled, isBold: true, labelKey: 'inviteDialog.send', onPress: send } });

    // With `keyboardShouldPersistTaps` set to `handled`, a tap on a row counts while the keyboard
    // is open, rather than just closing it. The hint above the list needs text that isn't blank
    // and a search that has ended, either with an error or with nothing to show.
    return (
        <ScreenContainer
            footerComponent={() => (
                <>
                    {/* How it went is told while this screen still lies over the meeting. */}
                    <NotificationsContainer only={INVITE_NOTIFICATION_ID} />
                    <View style={styles.footer}>
                        {isSending ? (
                            <LoadingIndicator color={palette.icon01} size='small' />
                        ) : (
                            <ThemedIconButton
                                accessibilityLabel={t(waiting.length > 0 ? 'inviteDialog.send' : 'addPeople.shareLink')}
                                disabled={isSharing}
                                onPress={waiting.length > 0 ? send : () => dispatch(beginShareRoom())}
                                src={IconShare}
                                testID='invite.share'
                            />
                        )}
                    </View>
                </>
            )}
            style={styles.screen}
        >
            <View style={[styles.search, low && styles.tight]}>
                <LabeledTextField
                    clearable
                    customStyles={{ input: styles.searchInput }}
                    icon={isLoading ? undefined : IconSearch}
                    onChange={type}
                    placeholder={t(
                        `inviteDialog.${withPeople ? (withPhones ? 'searchPlaceholder' : 'searchPeopleOnlyPlaceholder') : 'searchCallOnlyPlaceholder'}`
                    )}
                    testID='invite.search'
                    value={text}
                />
                {isLoading && <LoadingIndicator color={palette.icon01} size='small' style={styles.searching} />}
            </View>
            {selected.length > 0 && !low && (
                <ScrollView
                    contentContainerStyle={styles.selected}
                    horizontal
                    keyboardShouldPersistTaps='handled'
                    style={styles.selection}
                >
                    {selected.map(invitee => (
                        <View key={getInviteeKey(invitee)} testID={`invite.selected.${getInviteeName(invitee)}`}>
                            <AvatarListRow
                                avatarOnly
                                avatarSize={AVATAR_SIZE}
                                avatarStatus={invitee.status}
                                item={toItem(invitee)}
                                onPress={() => toggle(invitee)}
                            >
                                <IconView
                                    color={palette.icon01}
                                    pointerEvents='none'
                                    size={20}
                                    src={IconCloseCircle}
                                    style={styles.remove}
                                />
                            </AvatarListRow>
                        </View>
                    ))}
                </ScrollView>
            )}
            <FlatList
                data={found}
                extraData={selected}
                ItemSeparatorComponent={Divider}
                keyboardShouldPersistTaps='handled'
                keyExtractor={getInviteeKey}
                // What was found for an earlier text stays below the message that this search failed.
                ListHeaderComponent={
                    text.trim() && !isLoading && (error || (result && found.length === 0)) ? (
                        <Text style={styles.hint}>
                            {t(error ? 'dialog.searchResultsError' : 'addPeople.noResults')}
                        </Text>
                    ) : null
                }
                renderItem={({ item }) => (
                    <AvatarListRow
                        avatarSize={AVATAR_SIZE}
                        avatarStatus={item.status}
                        item={toItem(item)}
                        onPress={() => toggle(item)}
                    >
                        {isSelected(item) && <IconView color={palette.icon01} size={24} src={IconCheck} />}
                    </AvatarListRow>
                )}
            />
        </ScreenContainer>
    );
}

/**
 * `searching` lies over the left end of the search field, whose own icon is left out while
 * loading, and `searchInput` keeps the text clear of that place. `selection` neither grows nor
 * shrinks, so the list below gets the remaining height.
 */
const styles = StyleSheet.create({
    footer: {
        alignItems: 'center',
        backgroundColor: palette.ui02,
        minHeight: spacing[8],
        justifyContent: 'center'
    },
    hint: {
        ...typography.bodyShortRegular,
        color: palette.text02,
        padding: spacing[4],
        textAlign: 'center'
    },
    remove: {
        backgroundColor: palette.ui01,
        borderRadius: shape.circleRadius,
        left: spacing[2],
        position: 'absolute',
        top: spacing[1]
    },
    screen: {
        backgroundColor: palette.ui01
    },
    search: {
        padding: spacing[3]
    },
    searching: {
        left: spacing[4] + spacing[1],
        position: 'absolute',
        top: spacing[4] + spacing[1]
    },
    searchInput: {
        paddingLeft: spacing[6]
    },
    selected: {
        alignItems: 'center'
    },
    selection: {
        flexGrow: 0,
        flexShrink: 0,
        marginBottom: spacing[3]
    },
    tight: {
        paddingVertical: spacing[1]
    }
});
