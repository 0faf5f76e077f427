/*
 * Greets the user after signing in and offers the ways on: into the app, or to creating or
 * searching for an organization. The loader fetches the user and then the organizations, and keeps
 * the list for other screens before this one shows it. Whether that list is empty decides which
 * buttons stand out.
 */
import {
    answerTo,
    getAppInfo,
    getLoginUserInfo,
    getMyOrganizationsInfo,
    go,
    Loaded,
    leaveApp,
    nameIn,
    useLoaded,
    useTitleBar
} from '../../foundation/kit';
import { Button, eachRow } from '../../foundation/ui';
import { keepOrganizations } from '../organizations';
import { t } from '../phrases';

const create = () => go('add-application');
const search = () => go('application-search');

export function Welcome() {
    const { app_name } = answerTo(getAppInfo);
    // The two requests run one after the other. If the first one rejects, the organizations are
    // neither asked for nor kept, and the failure text shows.
    const organizations = useLoaded(async () => {
        await getLoginUserInfo();
        const mine = await getMyOrganizationsInfo();

        // Kept before the list is returned, so it is already in place when the links to the next
        // screens can be tapped.
        keepOrganizations(mine);

        return mine;
    });

    // Set outside the loaded part, so the button on the right offers a way out even while the list
    // loads or after it failed; back and close are hidden.
    useTitleBar({
        title: t('welcome.header.title') + app_name,
        showBack: false,
        showClose: false,
        right: [{ title: t('welcome.header.rightBtn'), hook: 'cordovaEvents.pass', onTap: leaveApp }]
    });

    // With no organization, creating one is the main button and searching the plain one; with at
    // least one, both shrink to links below the way into the app. A row's key joins domain and
    // code, so the same code in two domains still gives two keys.
    return (
        <Loaded of={organizations} failed={t('welcome.error.failed')}>
            {mine => (
                <div class='welcome'>
                    <h1>{t('welcome.content.welcome') + app_name}</h1>
                    {mine.length ? (
                        <>
                            <p>{t('welcome.content.joined')}</p>
                            <ul>
                                {eachRow(mine, org => (
                                    <li key={org.domain_id + org.org_code}>{nameIn(org)}</li>
                                ))}
                            </ul>
                            <Button onClick={leaveApp}>{t('welcome.content.into', { app_name })}</Button>
                            <div class='welcome-links'>
                                <button type='button' onClick={search}>
                                    {t('welcome.content.other')}
                                </button>
                                <button type='button' onClick={create}>
                                    {t('welcome.content.create')}
                                </button>
                            </div>
                        </>
                    ) : (
                        <>
                            <p>{t('welcome.content.together')}</p>
                            <Button onClick={create}>{t('welcome.content.create')}</Button>
                            <p>{t('welcome.content.try')}</p>
                            <Button kind='plain' onClick={search}>
                                {t('welcome.content.apply')}
                            </Button>
                        </>
                    )}
                </div>
            )}
        </Loaded>
    );
}
