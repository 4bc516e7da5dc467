/**
 * Refuses regular expressions that can take exponential time: a text of fifty signs would stop the server, or the app of
 * everybody who gets it.
 */

import { readFileSync } from 'node:fs';
import { check } from 'recheck';
import { type ESTree, parseSync, Visitor } from 'vite';
import { filesIn } from './engines/pages';

/** Without a repeated group no pattern takes that long, and few have one. */
const REPEATED_GROUP = /\)[*+{]/;

interface Pattern {
  place: string;
  source: string;
  flags?: string;
}

/** A text as it is written; what is only known later counts as a letter. */
const textOf = (node?: ESTree.Node): string | undefined => {
  if (node?.type === 'TemplateLiteral') return node.quasis.map(({ value }) => value.cooked).join('x');
  return node?.type === 'Literal' && typeof node.value === 'string' ? node.value : undefined;
};

function patternsIn(file: string): Pattern[] {
  const code = readFileSync(file, 'utf8');
  const found: Pattern[] = [];
  const note = ({ start }: ESTree.Node, source = '', flags?: string): void => {
    const place = `${file}:${code.slice(0, start).split('\n').length}`;
    if (REPEATED_GROUP.test(source)) found.push({ place, source, flags });
  };
  if (REPEATED_GROUP.test(code))
    new Visitor({
      Literal(node) {
        if ('regex' in node) note(node, node.regex.pattern, node.regex.flags);
      },
      NewExpression(node) {
        const [source, flags] = node.arguments;
        if (node.callee.type === 'Identifier' && node.callee.name === 'RegExp')
          note(node, textOf(source), textOf(flags));
      },
    }).visit(parseSync(file, code).program);
  return found;
}

const patterns = ['src', 'server'].flatMap((folder) => filesIn(folder, /(?<!\.test)\.(tsx?|js)$/).flatMap(patternsIn));
await Promise.all(
  patterns.map(async ({ place, source, flags = '' }) => {
    const found = await check(source, flags);
    if (found.status !== 'vulnerable' || found.complexity.type !== 'exponential') return;
    console.error(`${place} takes exponential time, as for ${found.attack.pattern}`);
    process.exitCode = 1;
  }),
);
