import { useState } from 'react';

import type { Icon } from '../../icons/types';
import { getAliasNameById, getParticipantById } from '../../participants/functions';
import { useSelector } from '../../redux/hooks';
import { getAvatarColor, getInitials } from '../functions';
import { StatelessAvatar, type StatelessAvatarProps } from './StatelessAvatar';

interface Props extends Omit<StatelessAvatarProps, 'color' | 'initials' | 'onAvatarLoadError'> {
    participantId?: string;
    /** For whoever is no participant or has no name. */
    displayName?: string;
    /** Fixes the colour whatever the name. */
    colorBase?: string;
    /** Tried before the participant's own picture. */
    url?: Icon | string;
}

/** Shows a participant: the first picture that loads, else the initials in the name's colour. */
export function ParticipantAvatar({ colorBase, displayName, participantId = '', url, ...props }: Props) {
    const ownPicture = useSelector(state => getParticipantById(state, participantId)?.loadableAvatarUrl);
    const name = useSelector(state => {
        const participant = getParticipantById(state, participantId);

        // Hosts know people by either.
        const alias = getAliasNameById(state, participant?.email ?? '') || getAliasNameById(state, participantId);

        return alias || participant?.name || displayName;
    });
    const palette = useSelector(state => state['features/dynamic-branding'].avatarBackgrounds);
    const [failed, setFailed] = useState<{ url?: unknown; pictures: unknown[] }>({ pictures: [] });
    // Another address is a new attempt for all of them.
    const failures = failed.url === url ? failed.pictures : [];
    const picture = [url, ownPicture].find(candidate => candidate && !failures.includes(candidate));
    const initials = getInitials(name);

    return (
        <StatelessAvatar
            {...props}
            color={initials ? getAvatarColor(colorBase || name, palette) : undefined}
            initials={initials}
            onAvatarLoadError={() => setFailed({ url, pictures: [...failures, picture] })}
            url={picture}
        />
    );
}
