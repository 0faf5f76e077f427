import { Avatar } from '../../foundation/ui';
import type { Person } from '../api/records';
import { albumAddress, openAlbum } from '../routes';

/** A name that leads to its owner's page. As a link it breaks into lines like the words around it. */
export const Name = ({ person: { _id, nickname } }: { person: Pick<Person, 'nickname'> & { _id?: string } }) => (
    <a
        class='name'
        // Marks that turn the direction of writing end with the name.
        dir='auto'
        href={albumAddress(_id)}
        onClick={event => {
            event.preventDefault();
            openAlbum(_id);
        }}
    >
        {nickname}
    </a>
);

export const Portrait = ({ person: { _id, nickname, avatar } }: { person: Person }) => (
    <button type='button' class='portrait' aria-label={nickname} onClick={() => openAlbum(_id)}>
        <Avatar name={nickname ?? ''} src={avatar} />
    </button>
);
