/*
 * Turns the text of a configuration file into a plain object by walking its syntax tree. acorn
 * parses the text, then `Reader` carries out the statements over a `scope` that holds the file's
 * variables, taking operators and methods from the tables in `configFileValues`. An `Unreadable`
 * or `TypeError` costs one statement or record entry and is logged; other errors, such as too much
 * work, end the whole reading. What `scope.config` holds after the run is checked for its size and
 * returned.
 */
import {
    type AnyNode,
    type ArrayExpression,
    type Expression,
    getLineInfo,
    type ObjectExpression,
    parse,
    type Statement
} from 'acorn';

import { UNSAFE_KEYS } from '../util/uri';
import {
    BINARY,
    checkSize,
    isRecord,
    known,
    LIST_METHODS,
    limited,
    plain,
    read,
    TEXT_METHODS,
    UNARY,
    Unreadable,
    type Values
} from './configFileValues';
import { logger } from './logger';
import type { Config } from './types';

/** Of texts and lists handled, in letters and entries. Real files need some thousands. */
const MAX_WORK = 10_000_000;
/** Of copying one entry from record to record, against one letter. */
const ENTRY_WORK = 100;
const MAX_WARNINGS = 50;

/**
 * Reads a deployment's "config.js" without running it: the file comes from whatever server a link names. Deployments
 * write assignments, records, lists, joined texts and plain conditions over earlier values, and these are worked out
 * here. Anything else is left out, with a warning.
 */
export function readConfigFile(source: string): Config {
    // Holds the file's variables and also stands in for `window`, so `var config` and
    // `window.config` are the same entry.
    const scope: Values = {};
    let warnings = 0;
    const skip = (node: AnyNode) => {
        // Counting goes on after 50 warnings, but logging stops, and with it the search for the
        // line, which scans the source from its start.
        if (warnings++ < MAX_WARNINGS) {
            const { line } = getLineInfo(source, node.start);

            logger.warn(`The configuration's line ${line} cannot be read and is left out`);
        }
    };

    // A syntax error is thrown by `parse` before any statement is carried out, so such a file
    // gives no partial result.
    new Reader(scope, skip).run(parse(source, { ecmaVersion: 'latest', sourceType: 'script' }).body);
    if (!isRecord(scope.config)) {
        throw new Error('The file defines no configuration');
    }
    // Also refuses a record that holds itself, which `JSON.stringify` could not write when the
    // configuration is stored.
    checkSize(scope.config);

    return scope.config;
}

/**
 * Carries out the tree's statements in order. `execute` handles statements and `evaluate`
 * expressions; both throw at what they don't know, and the nearest `attempt` around them decides
 * how much is lost.
 */
class Reader {
    /**
     * One sum for the whole file, not reset between statements, so many cheap steps reach the
     * limit too.
     */
    private work = 0;

    constructor(
        private scope: Values,
        private skip: (node: AnyNode) => void
    ) {}

    /**
     * Used for blocks and branches as well, so one unreadable statement inside an `if` doesn't
     * take its neighbours along.
     */
    run(statements: AnyNode[]) {
        for (const statement of statements) {
            this.attempt(statement, () => this.execute(statement as Statement));
        }
    }

    /** Leaves out the smallest thing that can't be read: an entry of a record, else a statement. */
    private attempt(node: AnyNode, action: () => void) {
        try {
            action();
        } catch (error) {
            // A `TypeError` comes from a value of the wrong kind, such as a number spread into a
            // list. The error for too much work has to pass, or the next statement would go on
            // working.
            if (!(error instanceof Unreadable || error instanceof TypeError)) {
                throw error;
            }
            this.skip(node);
        }
    }

    private execute(node: Statement) {
        switch (node.type) {
            case 'EmptyStatement':
                return;
            case 'BlockStatement':
                return this.run(node.body);
            case 'ExpressionStatement':
                return void this.evaluate(node.expression);
            case 'IfStatement':
                // When the test itself can't be read, neither branch runs and the whole `if` is
                // left out.
                if (this.evaluate(node.test)) {
                    this.run([node.consequent]);
                } else if (node.alternate) {
                    this.run([node.alternate]);
                }
                return;
            case 'VariableDeclaration':
                for (const { id, init } of node.declarations) {
                    if (id.type !== 'Identifier') {
                        throw new Unreadable();
                    }
                    // Names are set one by one: of `var a = 1, b = Date.now()`, `a` stays although
                    // the statement is reported. A bare `var config;` keeps an earlier value, as
                    // in JavaScript.
                    this.put(this.scope, id.name, init ? this.evaluate(init) : this.scope[id.name]);
                }
                return;
            default:
                throw new Unreadable();
        }
    }

    /** A short file can ask for hours of work, so what each step handles is counted. */
    private evaluate(node: AnyNode): any {
        // The value is made first and charged afterwards: `'abc'` costs 3, a list its number of
        // entries, and a number or a record 1.
        const value = this.workOut(node);

        this.work += typeof value === 'string' || Array.isArray(value) ? value.length : 1;
        if (this.work > MAX_WORK) {
            throw new Error('The configuration takes too much work to read');
        }

        return value;
    }

    private workOut(node: AnyNode): any {
        switch (node.type) {
            case 'Literal':
                // A `bigint` could not be stored as JSON, and a regular expression is an object
                // with methods, not plain data.
                if (node.regex || node.bigint) {
                    throw new Unreadable();
                }
                return node.value;
            case 'TemplateLiteral':
                // There is one text more than there are expressions, so nothing follows the last
                // one. `plain` has to come before `join`, which would turn a nested list into
                // text.
                return limited(
                    node.quasis
                        .flatMap((text, index) => [
                            text.value.cooked,
                            index < node.expressions.length ? plain(this.evaluate(node.expressions[index])) : ''
                        ])
                        .join('')
                );
            case 'ArrayExpression':
                return this.list(node);
            case 'ObjectExpression':
                return this.record(node);
            case 'Identifier':
                return this.name(node.name);
            case 'MemberExpression': {
                const owner = this.evaluate(node.object);
                const key = this.key(node.property, node.computed);

                // Without `?.` a missing owner makes `read` throw, so the statement or entry
                // around it is left out.
                return node.optional && owner == null ? undefined : read(owner, key);
            }
            case 'ChainExpression':
            case 'ParenthesizedExpression':
                return this.evaluate(node.expression);
            case 'AssignmentExpression':
                return this.assign(node.left, node.operator, node.right);
            case 'ConditionalExpression':
                // Only the chosen side is worked out, so the other one may hold something
                // unreadable.
                return this.evaluate(this.evaluate(node.test) ? node.consequent : node.alternate);
            case 'LogicalExpression':
                // The right side is handed over as a node, so that `logical` can leave it alone
                // when the left side decides.
                return this.logical(node.operator, this.evaluate(node.left), node.right);
            case 'BinaryExpression':
                return known(BINARY, node.operator)(this.evaluate(node.left), this.evaluate(node.right));
            case 'UnaryExpression':
                // Has to be asked before the operand is worked out, since `name` throws for an
                // unknown name: `typeof interfaceConfig` gives `undefined` as a text if the file
                // never set it.
                if (node.argument.type === 'Identifier' && !Object.hasOwn(this.scope, node.argument.name)) {
                    // Only `typeof` may ask after a name that nothing was given to.
                    return known({ typeof: 'undefined' }, node.operator);
                }
                return known(UNARY, node.operator)(this.evaluate(node.argument));
            case 'CallExpression':
                return this.call(node.callee, node.arguments);
            default:
                throw new Unreadable();
        }
    }

    private name(name: string) {
        if (name === 'undefined') {
            return undefined;
        }
        if (name === 'window' || name === 'globalThis') {
            return this.scope;
        }
        // Own keys only, or names such as `toString` would be found on the scope's prototype. An
        // unknown name throws instead of counting as `undefined`, so `foo || 1` can't be read
        // either.
        if (!Object.hasOwn(this.scope, name)) {
            throw new Unreadable();
        }

        return this.scope[name];
    }

    private list(node: ArrayExpression) {
        const result: unknown[] = [];

        for (const element of node.elements) {
            if (element?.type === 'SpreadElement') {
                // Texts can be spread too, letter by letter. A record is not iterable, and its
                // `TypeError` ends in `attempt`.
                for (const value of this.evaluate(element.argument)) {
                    result.push(value);
                }
            } else {
                // A gap, as in `[1, , 2]`, becomes an `undefined` entry and keeps its place.
                result.push(element ? this.evaluate(element) : undefined);
            }
            // Checked after each element, so a list made of many spreads stops growing soon after
            // it passes the limit.
            limited(result);
        }

        return result;
    }

    /**
     * Each entry is an attempt of its own: `{ a: 1, now: Date.now() }` becomes `{ a: 1 }`. Entries
     * are put in the file's order, so of two with the same key the later one wins.
     */
    private record(node: ObjectExpression) {
        const result: Values = {};

        for (const property of node.properties) {
            this.attempt(property, () => {
                if (property.type === 'SpreadElement') {
                    const source = this.evaluate(property.argument);

                    // The finished record counts as 1 in `evaluate`, so the copying is charged
                    // here: 8,000 entries cost 800,000, and the thirteenth such copy goes past the
                    // limit. Spreading `null` or `undefined` copies nothing.
                    this.work += ENTRY_WORK * Object.keys(source ?? {}).length;
                    Object.assign(result, source);
                } else if (property.kind === 'init' && !property.method) {
                    // A short entry such as `interfaceName,` comes here too, with the name itself
                    // as its value. Getters, setters and methods don't and are refused.
                    this.put(result, this.key(property.key, property.computed), this.evaluate(property.value));
                } else {
                    throw new Unreadable();
                }
            });
        }

        return result;
    }

    /**
     * In `a.b` and `{ b: 1 }` the name is the key; in `a[b]` and `{ 'b': 1 }` the key has to be
     * worked out first. `plain` refuses a list or record as a key before `String` would convert
     * it.
     */
    private key(node: AnyNode, computed: boolean): string {
        return String(!computed && node.type === 'Identifier' ? node.name : plain(this.evaluate(node)));
    }

    private put(owner: unknown, key: string, value: unknown) {
        // Holds for variables, records and lists alike, and however the key is written: `a.b`,
        // `a['b']` or an entry in a record.
        if (typeof owner !== 'object' || owner === null || UNSAFE_KEYS.has(key)) {
            throw new Unreadable();
        }
        // A list can grow by one entry at a time: with two entries, index 2 appends and index 3 is
        // refused, so no huge gap can arise. A key like `length` gives `NaN`, for which the
        // comparison is false, and is refused as well.
        if (Array.isArray(owner) && !(Number(key) <= owner.length)) {
            throw new Unreadable();
        }
        (owner as Values)[key] = value;

        return value;
    }

    /**
     * Works out the owner and key before the right side, as JavaScript does. For a pattern such as
     * `[a, b] = c` the owner stays `undefined`, which `put` and `read` refuse.
     */
    private assign(left: AnyNode, operator: string, right: Expression) {
        const [owner, key]: [unknown, string] =
            left.type === 'MemberExpression'
                ? [this.evaluate(left.object), this.key(left.property, left.computed)]
                : left.type === 'Identifier'
                  ? [this.scope, left.name]
                  : [undefined, ''];

        if (operator === '=') {
            return this.put(owner, key, this.evaluate(right));
        }
        // A missing key reads as `undefined`, so `config.region ??= 'eu'` sets it. The operation
        // is the operator without its last letter: `+=` becomes `+`, `??=` becomes `??`.
        const before = read(owner, key);
        const operation = operator.slice(0, -1);

        return this.put(
            owner,
            key,
            ['||', '&&', '??'].includes(operation)
                ? this.logical(operation, before, right)
                : known(BINARY, operation)(before, this.evaluate(right))
        );
    }

    private logical(operator: string, left: unknown, right: AnyNode) {
        // Tells whether the left side is already the result: `0 && x` ends with 0, `0 || x` needs
        // the right side, and `0 ?? x` ends with 0 because only `null` and `undefined` go on.
        const decided = operator === '||' ? left : operator === '&&' ? !left : left != null;

        return decided ? left : this.evaluate(right);
    }

    private call(callee: AnyNode, args: AnyNode[]) {
        // Refuses a bare call such as `fetch(...)` before its arguments are worked out.
        if (callee.type !== 'MemberExpression') {
            throw new Unreadable();
        }
        const owner = this.evaluate(callee.object);
        const method = this.key(callee.property, callee.computed);
        const values = args.map(argument => this.evaluate(argument));

        if (typeof owner === 'string') {
            // Text methods turn their arguments into texts or numbers, so lists and records are
            // refused for all of them at once. List methods get theirs as they are, because
            // `concat` takes lists.
            return known(TEXT_METHODS, method)(owner, ...values.map(plain));
        }

        // For a number, a record or a missing value the table is empty, so `known` throws whatever
        // the method's name is.
        return known(Array.isArray(owner) ? LIST_METHODS : {}, method)(owner, ...values);
    }
}
