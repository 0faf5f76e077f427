/*
 * Sets up the routes under /api around one Platform, which holds the state they share. The
 * handlers here find out who is asking, pull the needed fields out of the query or body, and leave
 * the rules to the organizations and to Friends. Administration, app store, invitations and
 * registration add their routes through the same `add`, so they answer in the same manner.
 */
import type { FastifyInstance } from 'fastify';

import { comparableNumber } from '../../../www/foundation/host/contacts';
import { answerIn, bodyOf, Refusal, text } from '../answer';
import type { Context } from '../context';
import { DOMAIN } from '../people';
import { addAdministration } from './administration';
import { addAppstore } from './appstore';
import { publicly } from './friends';
import { addInvitations } from './invitations';
import { Platform } from './platform';
import { addRegistration } from './registration';
import { platformManner, Status } from './status';

/**
 * One object for the whole process. Registration gets a function that reads open_registration, so
 * it sees the value at the time of the call.
 */
const domainSettings = {
    org_settings: { request_enabled: true, permission: 'all' },
    user_settings: { relationships_enabled: true },
    security_settings: { open_registration: true }
};

/**
 * The platform's REST API: organizations, users and the settings of their domain. Returns what tells the codes of the
 * organizations that somebody belongs to.
 */
export function register(app: FastifyInstance, context: Context) {
    const platform = new Platform(context);

    app.register(
        async api => {
            const add = answerIn(api, platformManner);

            addAdministration(add, platform);
            addAppstore(add, platform);
            addInvitations(add, platform);
            addRegistration(add, platform, () => domainSettings.security_settings.open_registration);

            add('GET', '/domains/:domain/settings', request => {
                if (request.params.domain !== DOMAIN) {
                    throw new Refusal(Status.NOT_FOUND, 'There is no such domain.');
                }

                // The address is taken from the request, so a page gets back the host and protocol
                // by which it came.
                return {
                    domain_settings: { ...domainSettings, quorvane_url: `${request.protocol}://${request.host}/` }
                };
            });

            add('GET', '/organizations', request => {
                const { user_id } = platform.user(request);
                const { query } = request.query;
                // Only a missing query lists the caller's own organizations. An empty one is still
                // a search and goes to find.
                const found = query === undefined ? platform.organizationsOf(user_id) : platform.find(text(query));

                return found.map(organization => organization.detail(false));
            });

            add('POST', '/organizations/:org/applications', request => {
                // The number belongs to the account, whatever the page sends: members are known by it.
                const { user_id, phone, name: known, avatar } = platform.user(request);
                const { name, intro } = bodyOf(request);

                // The name may be chosen for this application and falls back to the account's. The
                // result tells whether the applicant was approved at once, which depends on the
                // organization's joinPolicy.
                return platform
                    .organization(request.params.org)
                    .apply({ user_id, name: text(name) || known, phone, avatar }, text(intro));
            });

            add('GET', '/users/:user/organizations', request => {
                const { user_id } = platform.self(request, request.params.user);

                return {
                    organizations: platform.organizationsOf(user_id).map(organization => organization.detail(false)),
                    applyings: [...platform.organizations.values()]
                        .flatMap(each => each.applicationsOf(['APPLYING']))
                        .filter(({ addresser }) => addresser.user_id === user_id)
                };
            });

            // Works in two ways. With matching "true" the query is a comma-separated list, and a
            // username must equal one of its parts; these are not trimmed one by one. Otherwise
            // the query may occur anywhere in a name, or its comparable number anywhere in a
            // username.
            add('GET', '/users', request => {
                const { query, matching } = request.query;
                const wanted = text(query).trim().toLowerCase();
                const numbers = wanted.split(',');
                const number = comparableNumber(wanted);

                const friends = platform.friends.of(platform.user(request)).map(({ friend }) => friend.user_id);
                // Both checks for an empty text are needed: every string includes the empty one,
                // so without them a blank query, or a name that yields no number, would match
                // everybody.
                const users = context.people
                    .filter(({ username, name }) =>
                        matching === 'true'
                            ? numbers.includes(username)
                            : wanted !== '' &&
                              (name.toLowerCase().includes(wanted) || (number !== '' && username.includes(number)))
                    )
                    .map(person => ({ ...publicly(person), is_friend: friends.includes(person.user_id) }));

                return { total_count: users.length, users };
            });

            add('GET', '/users/:user/applications', request => ({
                approves: platform.friends.requestsTo(platform.self(request, request.params.user))
            }));

            add('GET', '/users/:user/relationships', request =>
                platform.friends.of(platform.self(request, request.params.user))
            );

            add('POST', '/users/:user/relationships', request => {
                const self = platform.self(request, request.params.user);
                const { recipient, ops, intro } = bodyOf(request);
                const other = platform.friends.person(recipient);

                // The recipient in the body is the other person in both cases. Without ops that is
                // the one being asked; with ops it is the one who asked earlier, and the caller is
                // the recipient of that request.
                if (ops === undefined) {
                    platform.friends.ask(self, other, text(intro));
                } else {
                    platform.friends.answer(self, other.user_id, ops);
                }
            });
        },
        { prefix: '/api' }
    );

    // Looks the organizations up at each call, so memberships gained or lost later count.
    return (userId: string) => platform.organizationsOf(userId).map(({ org_code }) => org_code);
}
