import { type AnyNode, type Expression, getLineInfo, type ObjectExpression, parse, type Statement } from 'acorn';

import logger from './logger';
import type { Config } from './types';

/**
 * Reads a deployment's "config.js" without running it: the file comes from whatever server a link names. Deployments
 * write assignments, records, lists, joined texts and plain conditions over earlier values, and these are worked out
 * here. Anything else is left out, with a warning.
 */
export function readConfigFile(source: string): Config {
    const scope: Values = {};
    const skip = (node: AnyNode) =>
        logger.warn(`The configuration's line ${getLineInfo(source, node.start).line} cannot be read and is left out`);

    new Reader(scope, skip).run(parse(source, { ecmaVersion: 'latest', sourceType: 'script' }).body);
    if (!isRecord(scope.config)) {
        throw new Error('The file defines no configuration');
    }

    return scope.config;
}

type Values = Record<string, any>;

class Unreadable extends Error {}

const UNSAFE_KEYS = new Set(['__proto__', 'constructor', 'prototype']);

/** A few lines can double a text until no phone holds it. */
const MAX_TEXT = 100_000;

const isRecord = (value: unknown): value is Values =>
    typeof value === 'object' && value !== null && !Array.isArray(value);

function limited(text: string) {
    if (text.length > MAX_TEXT) {
        throw new Unreadable();
    }

    return text;
}

const TEXT_METHODS: Record<string, (text: string, ...args: any[]) => unknown> = {
    concat: (text, ...more) => limited(text + more.join('')),
    endsWith: (text, end) => text.endsWith(end),
    includes: (text, part) => text.includes(part),
    indexOf: (text, part) => text.indexOf(part),
    replace: (text, part, by) => limited(text.replace(String(part), () => String(by))),
    slice: (text, from, to) => text.slice(from, to),
    split: (text, mark) => text.split(mark),
    startsWith: (text, start) => text.startsWith(start),
    substr: (text, from, length) => text.slice(from).slice(0, length),
    substring: (text, from, to) => text.substring(from, to),
    toLowerCase: text => text.toLowerCase(),
    toUpperCase: text => text.toUpperCase(),
    trim: text => text.trim()
};

const LIST_METHODS: Record<string, (list: unknown[], ...args: any[]) => unknown> = {
    concat: (list, ...more) => list.concat(...more),
    includes: (list, entry) => list.includes(entry),
    join: (list, mark = ',') => list.reduce((text, entry) => limited(`${text}${mark}${entry}`))
};

const BINARY: Record<string, (a: any, b: any) => unknown> = {
    '+': (a, b) => (typeof a === 'string' || typeof b === 'string' ? limited(`${a}${b}`) : a + b),
    '-': (a, b) => a - b,
    '*': (a, b) => a * b,
    '/': (a, b) => a / b,
    '%': (a, b) => a % b,
    // biome-ignore lint/suspicious/noDoubleEquals: the file says it so
    '==': (a, b) => a == b,
    // biome-ignore lint/suspicious/noDoubleEquals: the file says it so
    '!=': (a, b) => a != b,
    '===': (a, b) => a === b,
    '!==': (a, b) => a !== b,
    '<': (a, b) => a < b,
    '<=': (a, b) => a <= b,
    '>': (a, b) => a > b,
    '>=': (a, b) => a >= b,
    in: (a, b) => isRecord(b) && Object.hasOwn(b, a)
};

const UNARY: Record<string, (value: any) => unknown> = {
    '!': value => !value,
    '-': value => -value,
    '+': value => +value,
    typeof: value => typeof value,
    void: () => undefined
};

class Reader {
    constructor(
        private scope: Values,
        private skip: (node: AnyNode) => void
    ) {}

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
                    this.put(this.scope, id.name, init ? this.evaluate(init) : this.scope[id.name]);
                }
                return;
            default:
                throw new Unreadable();
        }
    }

    private evaluate(node: AnyNode): any {
        switch (node.type) {
            case 'Literal':
                if (node.regex || node.bigint) {
                    throw new Unreadable();
                }
                return node.value;
            case 'TemplateLiteral':
                return limited(
                    node.quasis
                        .flatMap((text, index) => [
                            text.value.cooked,
                            index < node.expressions.length ? this.evaluate(node.expressions[index]) : ''
                        ])
                        .join('')
                );
            case 'ArrayExpression':
                return node.elements.flatMap(element =>
                    element?.type === 'SpreadElement'
                        ? [...this.evaluate(element.argument)]
                        : [element ? this.evaluate(element) : undefined]
                );
            case 'ObjectExpression':
                return this.record(node);
            case 'Identifier':
                return this.name(node.name);
            case 'MemberExpression': {
                const owner = this.evaluate(node.object);
                const key = this.key(node.property, node.computed);

                return node.optional && owner == null ? undefined : read(owner, key);
            }
            case 'ChainExpression':
            case 'ParenthesizedExpression':
                return this.evaluate(node.expression);
            case 'AssignmentExpression':
                return this.assign(node.left, node.operator, node.right);
            case 'ConditionalExpression':
                return this.evaluate(this.evaluate(node.test) ? node.consequent : node.alternate);
            case 'LogicalExpression':
                return this.logical(node.operator, this.evaluate(node.left), node.right);
            case 'BinaryExpression':
                return known(BINARY, node.operator)(this.evaluate(node.left), this.evaluate(node.right));
            case 'UnaryExpression':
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
        if (!Object.hasOwn(this.scope, name)) {
            throw new Unreadable();
        }

        return this.scope[name];
    }

    private record(node: ObjectExpression) {
        const result: Values = {};

        for (const property of node.properties) {
            this.attempt(property, () => {
                if (property.type === 'SpreadElement') {
                    Object.assign(result, this.evaluate(property.argument));
                } else if (property.kind === 'init' && !property.method) {
                    this.put(result, this.key(property.key, property.computed), this.evaluate(property.value));
                } else {
                    throw new Unreadable();
                }
            });
        }

        return result;
    }

    private key(node: AnyNode, computed: boolean): string {
        return String(!computed && node.type === 'Identifier' ? node.name : this.evaluate(node));
    }

    private put(owner: unknown, key: string, value: unknown) {
        if (typeof owner !== 'object' || owner === null || UNSAFE_KEYS.has(key)) {
            throw new Unreadable();
        }
        if (Array.isArray(owner) && !(Number(key) <= owner.length)) {
            throw new Unreadable();
        }
        (owner as Values)[key] = value;

        return value;
    }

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
        const before = read(owner, key);
        const plain = operator.slice(0, -1);

        return this.put(
            owner,
            key,
            ['||', '&&', '??'].includes(plain)
                ? this.logical(plain, before, right)
                : known(BINARY, plain)(before, this.evaluate(right))
        );
    }

    private logical(operator: string, left: unknown, right: AnyNode) {
        const decided = operator === '||' ? left : operator === '&&' ? !left : left != null;

        return decided ? left : this.evaluate(right);
    }

    private call(callee: AnyNode, args: AnyNode[]) {
        if (callee.type !== 'MemberExpression') {
            throw new Unreadable();
        }
        const owner = this.evaluate(callee.object);
        const methods: Record<string, (...all: any[]) => unknown> | undefined =
            typeof owner === 'string' ? TEXT_METHODS : Array.isArray(owner) ? LIST_METHODS : undefined;

        return known(methods ?? {}, this.key(callee.property, callee.computed))(
            owner,
            ...args.map(argument => this.evaluate(argument))
        );
    }
}

function read(owner: any, key: string) {
    if (owner === undefined || owner === null) {
        throw new Unreadable();
    }

    return Object.hasOwn(Object(owner), key) ? owner[key] : undefined;
}

function known<T>(table: Record<string, T>, name: string): T {
    if (!Object.hasOwn(table, name)) {
        throw new Unreadable();
    }

    return table[name];
}
