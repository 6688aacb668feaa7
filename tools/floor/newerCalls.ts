import { type ESTree, parseSync, Visitor } from 'vite';
import { browserTable, partsOf, phonesWithout } from './lacking';

/** Brings calls along for the phones that lack them. */
export const FILL_INS = 'src/engine/host/fillIns.ts';

/** PixiJS asks what there is before it uses these. */
const ASKED_FOR = /^(WebGL2RenderingContext|WEBGL_draw_buffers|GPU.*|OffscreenCanvas|HTMLVideoElement|BigUint64Array)$/;
/** The hosts of mini-games have calls of these names. */
const IN_HOSTS = /^(HTMLDialogElement|IdentityProvider)$/;
/** Everybody calls their methods, so one of ours that has the same name is no excuse. */
const EVERYWHERE = ['Array', 'String'];
const LOOKBEHIND = /\(\?<[=!]/;

/** What a file says, each call as code makes it: `structuredClone`, `Object.hasOwn`, `.at`. */
interface Words {
  readonly calls: Set<string>;
  /** What it looks for before it uses it. */
  readonly asked: Set<string>;
  /** All that it gives a name to. */
  readonly own: Set<string>;
}

/** The phones that lack a call. */
let newer: ReadonlyMap<string, readonly string[]> | undefined;

/**
 * Names each call in a script's files that the oldest phones lack. Code doesn't tell whose method it calls: it counts when
 * everything that has such a method is newer, and the script has none of its own.
 */
export function newerCalls(files: ReadonlyMap<string, string>): string[] {
  newer ??= findNewer();
  const words = new Map([...files].map(([file, code]) => [file, read(file, code)]));
  const own = new Set([...words.values()].flatMap((file) => [...file.own]));
  const filled = words.get(FILL_INS)?.own;
  const found: string[] = [];
  for (const [file, { calls, asked }] of words) {
    for (const call of calls) {
      const phones = newer.get(call) ?? newer.get(call.replace(/.*(?=\.)/, '')) ?? [];
      const name = call.replace(/.*\./, '');
      const isOurs = own.has(name) && !EVERYWHERE.some((owner) => newer?.has(`${owner}.${name}`));
      if (phones.length && !isOurs && !filled?.has(name) && !asked.has(call))
        found.push(`${file}: ${phones.join(' and ')} can't do ${call}`);
    }
  }
  return found;
}

function read(file: string, code: string): Words {
  const words: Words = { calls: new Set(), asked: new Set(), own: new Set() };
  const call = ({ callee }: ESTree.CallExpression | ESTree.NewExpression): void =>
    void words.calls.add(wordsOf(callee));
  const name = (node: ESTree.Node | null): void => void (node?.type === 'Identifier' && words.own.add(node.name));
  new Visitor({
    CallExpression: call,
    NewExpression: call,
    Literal: ({ raw }) => void (raw?.startsWith('/') && LOOKBEHIND.test(raw) && words.calls.add('(?<=)')),
    IfStatement: ({ test }) => void words.asked.add(wordsOf(test)),
    UnaryExpression: ({ operator, argument }) => void (operator === 'typeof' && words.asked.add(wordsOf(argument))),
    BinaryExpression: ({ left, operator, right }) =>
      void (operator === 'in' && left.type === 'Literal' && words.asked.add(`${wordsOf(right)}.${left.value}`)),
    ClassDeclaration: ({ id }) => name(id),
    FunctionDeclaration: ({ id }) => name(id),
    VariableDeclarator: ({ id }) => name(id),
    MethodDefinition: ({ key }) => name(key),
    Property: ({ key }) => name(key),
    AssignmentExpression: ({ left }) => name(left.type === 'MemberExpression' ? left.property : left),
  }).visit(parseSync(file, code).program);
  return words;
}

function wordsOf(node: ESTree.Node): string {
  if (node.type === 'Identifier') return node.name;
  if (node.type !== 'MemberExpression' || node.computed || node.property.type !== 'Identifier') return '';
  return `${node.object.type === 'Identifier' ? node.object.name : ''}.${node.property.name}`;
}

function findNewer(): Map<string, readonly string[]> {
  const { api, javascript } = browserTable();
  const lacking = new Map<string, readonly string[]>();
  const add = (call: string, phones: readonly string[]): void => {
    // Of several that have it, an old one may be meant.
    lacking.set(call, lacking.get(call)?.filter((phone) => phones.includes(phone)) ?? phones);
  };
  for (const [owner, thing] of [...partsOf(javascript.builtins), ...partsOf(api)]) {
    if (ASKED_FOR.test(owner) || IN_HOSTS.test(owner)) continue;
    add(owner, phonesWithout(thing));
    for (const [part, feature] of partsOf(thing)) {
      const name = part.replace('_static', '');
      const phones = phonesWithout(feature);
      add(`${owner}.${name}`, phones);
      add(`.${name}`, phones);
      if (owner === 'Window') add(name, phones);
    }
  }
  lacking.set('(?<=)', phonesWithout(javascript.regular_expressions?.lookbehind_assertion));
  return lacking;
}
