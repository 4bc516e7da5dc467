/** The pieces of a text around its placeholders. */
export const piecesOf = (template: string): string[] => template.split(/\$\{[^}]*\}/);

/** Puts the values between the pieces, in the order given. */
export const fillAround = (template: string, values: readonly unknown[]): string =>
  piecesOf(template)
    .map((piece, at) => piece + (values[at] ?? ''))
    .join('');
