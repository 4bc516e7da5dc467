import { registerStyles, type StyleTable } from '../../../ui';

export interface Family<Part extends string> {
  /** The registered name of each part. */
  readonly names: Readonly<Record<Part, string>>;
  readonly register: () => void;
}

/** Registers the styles of one component under the family's name; the component reads them by part. */
export function family<Part extends string>(
  name: string,
  parts: Readonly<Record<Part, StyleTable[string]>>,
): Family<Part> {
  const entries = Object.entries<StyleTable[string]>(parts);
  const names = Object.fromEntries(entries.map(([part]) => [part, `${name}_${part}`])) as Record<Part, string>;
  return {
    names,
    register: () => registerStyles(Object.fromEntries(entries.map(([part, style]) => [`${name}_${part}`, style]))),
  };
}
