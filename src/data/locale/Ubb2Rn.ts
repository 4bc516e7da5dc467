/**
 * Turns BBCode into markup by running a list of replacements in order, each over the result of the
 * one before. Angle brackets in the text are escaped first; if that came later, it would also
 * escape the tags that the other rules produce. A replacement is either a pattern string with `$1`
 * or a function, which is used where a value needs `attribute` or `link` first. A tag that no rule
 * matches stays in the text as written.
 */
type Replace = string | ((whole: string, first: string, second: string) => string);

/**
 * A double quote in the value would otherwise end the attribute early. Angle brackets need no
 * handling here, as the first rules have already replaced them.
 */
const attribute = (value: string): string => value.replaceAll('"', '&quot;');
/**
 * An address that doesn't start with http or https loses its link but keeps its text:
 * `[url=page]here[/url]` becomes just `here`.
 */
const link = (address: string, text: string): string =>
  /^https?:\/\//i.test(address) ? `<a href="${attribute(address)}">${text}</a>` : text;
/**
 * `replace` puts the first group in place of `$1`, so `[size=5]` becomes `<font size="5">`. The
 * value isn't escaped on this path, which suits a pattern that admits only digits.
 */
const font = (name: string): Replace => `<font ${name}="$1">`;

/** Each rule is applied to the result of the previous one. */
const RULES: readonly (readonly [RegExp, Replace])[] = [
  [/</g, '&lt;'],
  [/>/g, '&gt;'],
  [/\r?\n/g, '<br />'],
  [/\[hr\]/gi, '<hr />'],
  [/\[\/(?:size|color|font|backcolor)\]/gi, '</font>'],
  [/\[(sub|sup|u|i|strike|b|blockquote|li)\]/gi, '<$1>'],
  [/\[\/(sub|sup|u|i|strike|b|blockquote|li)\]/gi, '</$1>'],
  [/\[\/align\]/gi, '</p>'],
  [/\[(\/?h[1-6])\]/gi, '<$1>'],
  [/\[align=(left|center|right|justify)\]/gi, '<p align="$1">'],
  [/\[size=(\d+)\]/gi, font('size')],
  [/\[color=([^[<]+?)\]/gi, (_, value) => `<font color="${attribute(value)}">`],
  [/\[backcolor=([^[<]+?)\]/gi, (_, value) => `<font style="background-color:${attribute(value)}">`],
  [/\[font=([^[<]+?)\]/gi, (_, value) => `<font face="${attribute(value)}">`],
  [/\[list=([aA1])\]([\s\S]*?)\[\/list\]/gi, '<ol type="$1">$2</ol>'],
  [/\[list\]/gi, '<ul>'],
  [/\[\/list\]/gi, '</ul>'],
  [/\[img\]([^[]*)\[\/img\]/gi, (_, address) => `<img src="${attribute(address)}" border="0" />`],
  [/\[url=([^\]]+)\]([^[]*)\[\/url\]/gi, (_, address, text) => link(address, text)],
  [/\[url\]([^[]*)\[\/url\]/gi, (_, address) => link(address, address)],
];

/** Converts BBCode to the format of the rich-text view; links are limited to web addresses. */
export function Ubb2Rn(text: string): string {
  // The cast is for the type checker, as `replace` has separate overloads for strings and
  // functions; functions still run as such. For example, `[b]1<2[/b]` first becomes
  // `[b]1&lt;2[/b]` and ends as `<b>1&lt;2</b>`.
  return RULES.reduce((markup, [pattern, made]) => markup.replace(pattern, made as string), text);
}
