import type { Organization } from '../../../www/foundation/bridge/services';
import { THEMES, themeOf } from '../../../www/organization/themes';
import { ORGANIZATION } from '../../servers/people';
import type { PhoneServices } from '../bridge';
import { toast } from '../layers';
import { myOrganizations, plain } from '../platform';
import { phone, update } from '../state';
import { t } from '../texts';
import { askChoice } from '../ui/parts';
import { goHome } from '../views';

let current: Organization | undefined;

/** The one that the user entered, else the seeded one. */
export const currentCode = () => current?.org_code ?? ORGANIZATION;

/** Whoever uses the phone from now on finds himself in an organization of his own, if he has one. */
export function enterOrganization() {
    current = undefined;
    myOrganizations().then(
        ([first]) => (current ??= first),
        () => undefined
    );
}

/** The organization that the user switched to, else the first one. */
export async function currentOrganization() {
    const organizations = await myOrganizations();
    const found = organizations.find(each => each.org_code === current?.org_code) ?? organizations[0];

    if (!found) {
        throw new Error('You belong to no organization');
    }

    return found;
}

export const Quorvane_Org: PhoneServices['Quorvane_Org'] = {
    getCurrentOrg: currentOrganization,
    async popSwitchOrg() {
        const organizations = await myOrganizations();
        const names = organizations.map(each => plain(phone.language === 'en' ? each.en_name || each.name : each.name));

        current = organizations[await askChoice(t('organizations'), names)];

        return current;
    },
    async jumpInOrg(_, { org_code }) {
        current = (await myOrganizations()).find(each => each.org_code === org_code);
        goHome();
        toast(plain(current?.name) || org_code);
    },
    setOrgColorsTheme: (_, { theme }) => update(() => (phone.accent = THEMES[themeOf(theme)][0]))
};
