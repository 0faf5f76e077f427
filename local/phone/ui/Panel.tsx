/*
 * Offers a control panel beside the phone for steering how the bridge behaves and watching what
 * passes through it. Settings, rules and the log live in the shared phone state and are changed
 * inside update, while half-typed input and error marks stay in the single sections. Which
 * sections appear depends on the view on top: a meeting can be sent commands, an app can be led to
 * another route. The rules and the log are there whatever is open.
 */
import { useState } from 'preact/hooks';

import { HOST_COMMANDS, type HostCommand } from '../../../features/base/host/types';
import { serviceNames } from '../bridge';
import { commandMeeting } from '../meetings';
import { services } from '../services';
import { type Language, phone, type Rule, topView, update, type WebView } from '../state';
import { runScript, shake, tellLifeCycle } from '../views';
import { Icon } from './icons';

/**
 * The record type makes the compiler ask for a wording whenever a Rule is added. The keys are the
 * values of the select below, which is why a chosen value can be cast to Rule.
 */
const RULES: Record<Rule, string> = {
    fail: 'refuse',
    delay: 'answer after 3 s',
    silent: 'never answer',
    text: 'answer as JSON text'
};

/**
 * Collected once when the module loads; the names serve both as suggestions and for checking what
 * was typed.
 */
const names = serviceNames(services);

/**
 * The form keeps its own values and is read on submit; the state here just marks an action that
 * was not found.
 */
function Rules() {
    const [wrong, setWrong] = useState(false);

    function add(event: SubmitEvent) {
        const form = event.currentTarget as HTMLFormElement;
        const fields = new FormData(form);
        const typed = String(fields.get('action'));
        // An action may be typed in full or by its last parts: for 'a.b.pick' both 'b.pick' and
        // 'pick' will do, but 'ick' will not, because of the dot. If several names fit, the first
        // in the list wins.
        const name = names.find(each => each === typed || each.endsWith(`.${typed}`));

        event.preventDefault();
        // Set on each attempt, so a good name also clears the mark of an earlier bad one.
        setWrong(!name);
        if (name) {
            // An action has one rule at most: setting a second replaces the first.
            update(() => phone.rules.set(name, fields.get('rule') as Rule));
            // The form is emptied just after success, so a mistyped action stays there to be
            // corrected.
            form.reset();
        }
    }

    return (
        <section>
            <h3>Change an answer</h3>
            <form class='rule-form' onSubmit={add}>
                <input name='action' list='actions' placeholder='Action' aria-label='Action' aria-invalid={wrong} />
                <datalist id='actions'>
                    {names.map(name => (
                        <option value={name} key={name} />
                    ))}
                </datalist>
                <select name='rule' aria-label='What happens'>
                    {Object.entries(RULES).map(([rule, text]) => (
                        <option value={rule} key={rule}>
                            {text}
                        </option>
                    ))}
                </select>
                <button type='submit'>Set</button>
            </form>
            {[...phone.rules].map(([name, rule]) => (
                <p class='rule' key={name}>
                    <span>
                        {name}: {RULES[rule]}
                    </span>
                    <button
                        type='button'
                        class='plain'
                        aria-label={`Remove the rule for ${name}`}
                        onClick={() => update(() => phone.rules.delete(name))}
                    >
                        <Icon name='close' size={16} />
                    </button>
                </p>
            ))}
        </section>
    );
}

/**
 * Starting points for the data field. A command without an entry starts with {}.
 */
const SAMPLE_DATA: Partial<Record<HostCommand, Record<string, unknown>>> = {
    SET_AUDIO_MUTED: { muted: true },
    SET_VIDEO_MUTED: { muted: true },
    CHANGE_LANGUAGE: { language: 'zhCN' },
    SEND_ENDPOINT_TEXT_MESSAGE: { to: '', message: 'Hello' },
    TOGGLE_SCREEN_SHARE: { enabled: true },
    SET_ALIAS_NAME: { id: '', name: 'Alias' },
    RETRIEVE_PARTICIPANTS_INFO: { requestId: 'panel' },
    OPEN_CHAT: { to: '' },
    SEND_CHAT_MESSAGE: { message: 'Hello', to: '' },
    SET_CLOSED_CAPTIONS_ENABLED: { enabled: true }
};

/**
 * The data field has the command as its key, so choosing another command builds the field anew
 * with the sample for it. Text typed for the previous command is dropped instead of being sent
 * with the wrong one.
 */
function MeetingCommands({ view }: { view: WebView }) {
    const [command, setCommand] = useState<HostCommand>('HANG_UP');
    const [wrong, setWrong] = useState(false);

    function send(event: SubmitEvent) {
        event.preventDefault();
        try {
            // The text must be valid JSON, so a blank field is refused as well. JSON.parse throws
            // before anything is sent.
            const data = JSON.parse(String(new FormData(event.currentTarget as HTMLFormElement).get('data')));

            commandMeeting(view, { type: 'command', name: command, data });
            // Reached when parsing and sending both went through without throwing; an exception
            // from either marks the field instead.
            setWrong(false);
        } catch {
            setWrong(true);
        }
    }

    return (
        <section>
            <h3>Command the meeting</h3>
            <form class='rule-form' onSubmit={send}>
                <select
                    aria-label='Command'
                    value={command}
                    onChange={event => setCommand(event.currentTarget.value as HostCommand)}
                >
                    {HOST_COMMANDS.map(name => (
                        <option key={name}>{name}</option>
                    ))}
                </select>
                <input
                    name='data'
                    aria-label='Data'
                    aria-invalid={wrong}
                    key={command}
                    value={JSON.stringify(SAMPLE_DATA[command] ?? {})}
                />
                <button type='submit'>Send</button>
            </form>
        </section>
    );
}

/** Some screens are opened by the host alone, in the web view of an earlier one. */
function Route({ view }: { view: WebView }) {
    function open(event: SubmitEvent) {
        event.preventDefault();
        // JSON.stringify turns the route into a quoted script string, so quotes or backslashes in
        // it do not break the script. Typing /account-msg runs location.hash = "/account-msg",
        // which changes the route without loading the page again.
        runScript(
            view,
            `location.hash = ${JSON.stringify(new FormData(event.currentTarget as HTMLFormElement).get('route'))}`
        );
    }

    return (
        <section>
            <h3>Open a route of this page</h3>
            <form class='rule-form' onSubmit={open}>
                <input name='route' placeholder='/account-msg' aria-label='Route' />
                <button type='submit'>Open</button>
            </form>
        </section>
    );
}

/**
 * Entries are shown last one first. Empty argument lists and outcomes that are undefined or 'null'
 * are left out to keep the rows short. Clearing puts a new array in place of the old log.
 */
function Log() {
    const [filter, setFilter] = useState('');
    // The filter also makes a copy, which matters because reverse() below works in place and would
    // otherwise turn the log itself around at each render. Letter case is ignored on both sides.
    const entries = phone.log.filter(({ name }) => name.toLowerCase().includes(filter.toLowerCase()));

    return (
        <section class='log'>
            <h3>
                What passed
                <button type='button' class='plain' onClick={() => update(() => (phone.log = []))}>
                    Clear
                </button>
            </h3>
            <input
                type='search'
                placeholder='Filter'
                aria-label='Filter'
                value={filter}
                onInput={event => setFilter(event.currentTarget.value)}
            />
            <ol>
                {entries.reverse().map(({ id, time, view, name, args, outcome, failed }) => (
                    <li key={id} data-failed={failed}>
                        <small>
                            {time} {view}
                        </small>
                        <b>{name}</b>
                        {args !== '[]' && <code>{args}</code>}
                        {outcome !== undefined && outcome !== 'null' && <code class='outcome'>{outcome}</code>}
                    </li>
                ))}
            </ol>
        </section>
    );
}

/**
 * Each language is named in itself, so it can be found again whatever language is set.
 */
const LANGUAGES: [Language, string][] = [
    ['en', 'English'],
    ['zh-CN', '简体中文'],
    ['zh-rTW', '繁體中文']
];

/**
 * The selects and the checkbox take their values from the phone state, so a change shows after
 * update has caused a new render. The pause, resume and shake buttons work without a view being
 * passed, whereas goBack() runs as a script in the top view and is disabled when there is none.
 */
export function Panel() {
    // Read anew at each render and possibly undefined, hence the optional access below. A view of
    // any other kind than 'meeting' or 'app' gets no section of its own.
    const view = topView();

    return (
        <aside class='panel' aria-label='Bridge'>
            <h2>
                Bridge
                <button
                    type='button'
                    class='plain'
                    aria-label='Close the panel'
                    onClick={() => update(() => (phone.panelOpen = false))}
                >
                    <Icon name='close' />
                </button>
            </h2>
            <section class='switches'>
                <label>
                    Language
                    <select
                        value={phone.language}
                        onChange={event => update(() => (phone.language = event.currentTarget.value as Language))}
                    >
                        {LANGUAGES.map(([value, name]) => (
                            <option value={value} key={value}>
                                {name}
                            </option>
                        ))}
                    </select>
                </label>
                <label>
                    A cancelled picker
                    <select
                        value={phone.onCancel}
                        onChange={event =>
                            update(() => (phone.onCancel = event.currentTarget.value as typeof phone.onCancel))
                        }
                    >
                        <option value='silent'>never answers</option>
                        <option value='empty'>answers nothing</option>
                        <option value='fail'>fails</option>
                    </select>
                </label>
                <label>
                    Answer as JSON text
                    <input
                        type='checkbox'
                        checked={phone.answersText}
                        onChange={event => update(() => (phone.answersText = event.currentTarget.checked))}
                    />
                </label>
                <div class='keys'>
                    <button type='button' onClick={() => tellLifeCycle('pause')}>
                        Pause
                    </button>
                    <button type='button' onClick={() => tellLifeCycle('resume')}>
                        Resume
                    </button>
                    <button type='button' onClick={shake}>
                        Shake
                    </button>
                    <button type='button' disabled={!view} onClick={() => view && runScript(view, 'goBack()')}>
                        goBack()
                    </button>
                </div>
            </section>
            {view?.kind === 'meeting' && <MeetingCommands view={view} />}
            {view?.kind === 'app' && <Route view={view} />}
            <Rules />
            <Log />
        </aside>
    );
}
