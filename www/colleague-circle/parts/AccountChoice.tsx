/*
 * Offers the user's two identities side by side in a sheet and switches between them. The accounts
 * and the current one, `me`, come from `useAccounts`; the button that matches `me` is marked as
 * pressed, and a tap on the other goes through `change` to `switchTo`. With no alias yet, the
 * second button asks first and then leads to `askAlias`, as the settings button does without
 * asking.
 */
import { Avatar, confirm, loading, openSheet, toast } from '../../foundation/ui';
import { useAccounts } from '../accounts';
import type { CircleAccount } from '../api/records';
import { t } from '../phrases';
import { askAlias } from '../routes';
import { switchTo } from '../session';
import { Icon } from './Icon';

interface IdentityProps {
    /**
     * Left out, the button shows a plus icon and the alias label in place of a picture and
     * nickname.
     */
    account?: CircleAccount;
    /**
     * Sets only the pressed state; the button still takes taps, so `onTap` must itself ignore one
     * on the current identity.
     */
    isUsed: boolean;
    onTap(): void;
}

const Identity = ({ account, isUsed, onTap }: IdentityProps) => (
    <button type='button' class='identity' aria-pressed={isUsed} onClick={onTap}>
        {account ? (
            <Avatar name={account.nickname} src={account.avatar} />
        ) : (
            <span class='avatar'>
                <Icon name='add' size={28} />
            </span>
        )}
        <span class='two-lines'>{account?.nickname ?? t('publish.items.majia')}</span>
    </button>
);

/**
 * A failed switch ends in a toast here, so the tap handlers can drop the promise.
 */
const change = (account: CircleAccount) =>
    loading(switchTo(account)).catch(() => toast(t('album.message.switchFailed'), 'error'));

function AccountChoice({ close }: { close(): void }) {
    const { all, me } = useAccounts();
    // Undefined as long as the list holds no such account; the tap handler checks for that before
    // it switches.
    const main = all.find(({ isMajia }) => !isMajia);
    const alias = all.find(({ isMajia }) => isMajia);

    function setUp() {
        close();
        askAlias();
    }

    async function create() {
        const sure = await confirm(t('album.majia.title'), {
            ok: t('album.majia.createBtn'),
            cancel: t('album.majia.cancelBtn')
        });

        // A refusal leaves the sheet open with nothing changed.
        if (sure) {
            setUp();
        }
    }

    return (
        <>
            <div class='identities'>
                <Identity account={main} isUsed={!me.isMajia} onTap={() => me.isMajia && main && change(main)} />
                <Icon name='swap' size={28} />
                <Identity
                    account={alias}
                    isUsed={me.isMajia}
                    onTap={() => (alias ? me.isMajia || change(alias) : create())}
                />
            </div>
            <button type='button' onClick={setUp}>
                {t('album.majia.settingBtn')}
            </button>
            <button type='button' class='sheet-cancel' onClick={close}>
                {t('album.majia.backBtn')}
            </button>
        </>
    );
}

/** Lets the user act as themselves or as their alias. */
export const chooseAccount = () => void openSheet<void>(close => <AccountChoice close={close} />);
