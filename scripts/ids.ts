/**
 * The same id is sent sometimes as a number, sometimes as a text (the type `Id`), so ids are compared by `isSame`
 * (`src/model/ids.ts`, `server/ids.ts`). For the type checker `===` would do: this finds where it, or a look-up in a list,
 * a set or a map, compares what may be either.
 */
import { relative } from 'node:path';
import {
  isBinaryExpression,
  isCallExpression,
  isIdentifier,
  isNewExpression,
  isPropertyAccessExpression,
  type Node,
  type SourceFile,
  SyntaxKind,
} from 'typescript/ast';
import { API, type Checker, type Type, TypeFlags } from 'typescript/sync';

const EQUALS: readonly SyntaxKind[] = [SyntaxKind.EqualsEqualsEqualsToken, SyntaxKind.ExclamationEqualsEqualsToken];
const FOLDERS = ['src', 'server'];
const LOOK_UPS = ['delete', 'get', 'has', 'includes', 'indexOf'];

/** Two values that the code compares. */
interface Comparison {
  file: SourceFile;
  node: Node;
  left: Node;
  right: Node;
  /** The left one is a list, set or map, in which the right one is looked up; a new set compares its own entries. */
  isLookUp?: boolean;
}
function comparisonsIn(file: SourceFile): Comparison[] {
  const found: Comparison[] = [];
  const visit = (node: Node): void => {
    if (isBinaryExpression(node) && EQUALS.includes(node.operatorToken.kind)) {
      found.push({ file, node, left: node.left, right: node.right });
    } else if (isCallExpression(node) && isPropertyAccessExpression(node.expression)) {
      const { expression: left, name } = node.expression;
      const [right] = node.arguments;
      if (right && LOOK_UPS.includes(name.text)) found.push({ file, node, left, right, isLookUp: true });
    } else if (isNewExpression(node) && isIdentifier(node.expression) && node.expression.text === 'Set') {
      found.push({ file, node, left: node, right: node, isLookUp: true });
    }
    node.forEachChild(visit);
  };
  file.forEachChild(visit);
  return found;
}

/** Whether a value may be any number and any text, one of them, or neither. What may be a symbol or an object is no id. */
function widthOf(type: Type): number {
  const parts = type.isUnionType() ? type.getTypes() : [type];
  if (parts.some((part) => part.isObjectType() || part.flags & TypeFlags.ESSymbol)) return 0;
  return [TypeFlags.Number, TypeFlags.String].filter((flag) => parts.some(({ flags }) => flags & flag)).length;
}
/** The type of what a list, a set or a map is asked for. */
function soughtIn(type: Type, checker: Checker): Type | undefined {
  const [list] = type.isUnionType() ? type.getTypes().filter((part) => part.isObjectType()) : [type];
  return list?.isTypeReference() ? checker.getTypeArguments(list)[0] : undefined;
}

/** Where the app or its server compares what may be a number or a text with something that may be the other. */
export function looseComparisons(root: string): string[] {
  const api = new API({ cwd: root });
  const project = api.createSnapshot({ openProjects: ['tsconfig.json'] }).getProjects()[0];
  if (!project) throw new Error('There is no project');
  const { program, checker } = project;
  const comparisons = program
    .getSourceFileNames()
    .filter((name) => FOLDERS.some((folder) => name.startsWith(`${root}/${folder}/`)) && !/\.test\.tsx?$/.test(name))
    .flatMap((name) => {
      const file = program.getSourceFile(name);
      return file ? comparisonsIn(file) : [];
    });
  const types = checker.getTypeAtLocation(comparisons.flatMap(({ left, right }) => [left, right]));
  const widths = new Map<Type, number>();
  const offences = comparisons.flatMap(({ file, node, isLookUp }, at) => {
    const [left, right] = types.slice(2 * at);
    const sought = isLookUp && left ? soughtIn(left, checker) : left;
    const sides = [sought, isNewExpression(node) ? sought : right].map((type) => {
      if (type && !widths.has(type)) widths.set(type, widthOf(type));
      return (type && widths.get(type)) ?? 0;
    });
    if (!sides.every(Boolean) || Math.max(...sides) < 2) return [];
    const code = file.text.slice(node.pos, node.end).trim();
    const line = file.text.slice(0, node.end).split('\n').length;
    return `${relative(root, file.fileName)}:${line}: ids may be numbers or texts, compare them by isSame: ${code}`;
  });
  api.close();
  return offences;
}
