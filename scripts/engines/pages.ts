/*
 * Collects the scripts and styles of pages as sources that carry the name of their file. `pageOf`
 * takes them out of HTML text, and the other two readers build on it: one merges a folder of
 * finished files into a single page, the other rebuilds HTML from the template literals in
 * TypeScript code. Both find their files with `filesIn`.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { DomUtils, parseDocument } from 'htmlparser2';
import { parseSync, Visitor } from 'vite';
import type { Source } from './features';

/** What a page consists of. */
export interface Page {
  scripts: Source[];
  styles: Source[];
}

const { getElementsByTagName, textContent } = DomUtils;
export function pageOf(file: string, html: string): Page {
  const document = parseDocument(html);
  const inside = (tag: string): Source[] =>
    getElementsByTagName(tag, document).map((element) => ({ file, text: textContent(element) }));
  return { scripts: inside('script'), styles: inside('style') };
}

export const filesIn = (folder: string, ending: RegExp): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((path) => ending.test(path))
    .map((path) => join(folder, path));

/** The pages whose files are in a folder. They share scripts, so all count as one. */
export function pageIn(folder: string): Page {
  const page: Page = { scripts: [], styles: [] };
  for (const file of filesIn(folder, /\.(html|js|css)$/)) {
    const text = readFileSync(file, 'utf8');
    const { scripts, styles } = file.endsWith('.html') ? pageOf(file, text) : { scripts: [], styles: [] };
    page.scripts.push(...scripts, ...(file.endsWith('.js') ? [{ file, text }] : []));
    page.styles.push(...styles, ...(file.endsWith('.css') ? [{ file, text }] : []));
  }
  return page;
}

/** The pages that TypeScript code writes: its texts with scripts or styles, in which other texts of the file may stand. */
export function writtenPages(folder: string): Page[] {
  return filesIn(folder, /(?<!\.test)\.tsx?$/).flatMap((file) => {
    const code = readFileSync(file, 'utf8');
    // Spares parsing the files in which no text closes a script or a style.
    if (!/<\/(script|style)>/.test(code)) return [];
    const texts = new Map<string, string>();
    const pages: Page[] = [];
    new Visitor({
      // The visitor goes through the file from top to bottom, so a text is known only to templates
      // that stand after its declaration. Expressions inside such a text become `0`.
      VariableDeclarator({ id, init }) {
        if (id.type === 'Identifier' && init?.type === 'TemplateLiteral')
          texts.set(id.name, init.quasis.map(({ value }) => value.cooked).join('0'));
      },
      TemplateLiteral({ quasis, expressions }) {
        // Whatever isn't a known text becomes `0`, which can stand for a number in styles and for
        // a value in scripts: `width: ${size}px` is read as `width: 0px`.
        const html = quasis.map(({ value }, at) => {
          const next = expressions[at];
          const known = next?.type === 'Identifier' ? texts.get(next.name) : undefined;
          return value.cooked + (next ? (known ?? '0') : '');
        });
        pages.push(pageOf(file, html.join('')));
      },
    }).visit(parseSync(file, code).program);
    // Every template literal of the file was tried as a page, so those without a script or a style
    // drop out here.
    return pages.filter(({ scripts, styles }) => scripts.length + styles.length);
  });
}
