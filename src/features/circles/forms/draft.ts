import { CFG_ID } from '../../../data/messages';
import type { CircleEntered, CircleEntries, CircleName } from '../../../data/requests/circles';
import { G, ke } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import { checkCircleName } from '../../../model/rest/services';
import { isSensitive } from '../isSensitive';

/** The types of applications. */
export const TYPE = { CREATE: 0, NICKNAME: 1, LOGO: 2, CATALOG: 3, TITLE: 4 } as const;
export interface Catalog {
  catalogId: Id;
  name?: string;
}
export type NameFault = 'used' | 'long' | 'rude';
interface DraftName extends CircleName {
  fault?: NameFault;
  /** The user has edited it, even if the text is the same again. */
  isTouched?: boolean;
}
/** The data of a new circle, or the changes to an existing one. */
export type CircleDraft = ke.Emitter<{
  names: readonly DraftName[];
  icon: string;
  catalog?: Catalog;
  title: string;
  isTitleRude: boolean;
}>;

export const LONGEST = { name: 60, typed: 100, title: 200 } as const;
const { CIRCLE_EXIST } = CFG_ID.c_msgCode;

/** What can't be checked passes. */
const isRude = async (text: string): Promise<boolean> => {
  const isRefused = !!(await isSensitive(text).catch(ke.regardless(() => false)));
  if (isRefused) ke.MSG.show(G.LANG.sensitive_word);
  return isRefused;
};

const change = (draft: CircleDraft, index: number, fields: Partial<DraftName>): void => {
  const names = (draft.data.names ?? []).map((entry, at) => (at === index ? { ...entry, ...fields } : entry));
  draft.setData({ names });
};
export function typeName(draft: CircleDraft, index: number, text: string): void {
  const name = text.replace(/[\r\n]/g, '');
  change(draft, index, { name, isTouched: true, fault: name.length > LONGEST.name ? 'long' : undefined });
}
/** Checks a name when the user has finished typing: it must be free and contain no rude words. */
export async function checkName(draft: CircleDraft, index: number): Promise<void> {
  const entry = draft.data.names?.[index];
  if (!entry?.name || entry.fault) return;
  const { name, language } = entry;
  const taken = checkCircleName({ name: name.trim(), language }).then(
    () => false,
    (error: { status?: number }) => {
      const isTaken = error.status === CIRCLE_EXIST;
      if (isTaken) ke.quietly(error);
      return isTaken;
    },
  );
  const [isTaken, hasRudeWords] = await Promise.all([taken, isRude(name)]);
  const fault = hasRudeWords ? 'rude' : isTaken ? 'used' : undefined;
  // The user may have changed the name meanwhile.
  if (fault && draft.data.names?.[index]?.name === name) change(draft, index, { fault });
}
export function removeName(draft: CircleDraft, index: number): void {
  if (G.appInfo.isCN) change(draft, index, { name: '', isTouched: true, fault: undefined });
  else draft.setData({ names: (draft.data.names ?? []).filter((_, at) => at !== index) });
}
export function addName(draft: CircleDraft, { key, name }: { key: string; name: string }): void {
  draft.setData({ names: [...(draft.data.names ?? []), { language: key, langName: name, name: '' }] });
}
export async function checkTitle(draft: CircleDraft): Promise<void> {
  const { title = '' } = draft.data;
  if (!title) return;
  const isTitleRude = await isRude(title);
  // As with names; an answer about an earlier text would lock the button.
  if (draft.data.title === title) draft.setData({ isTitleRude });
}

export const isNamed = ({ data: { names = [] } }: CircleDraft): boolean =>
  names.length > 0 && names.every(({ name, fault }) => name.trim() && !fault);

export const draftOf = ({ nameInfo, icon, catalogId, catalogName, title }: CircleEntered) => ({
  names: nameInfo ?? [],
  icon: icon ?? '',
  title: title ?? '',
  isTitleRude: false,
  catalog: catalogId ? { catalogId, name: catalogName } : undefined,
});

export const PARTS = ['name', 'logo', 'catalog', 'title'] as const;
export type Part = (typeof PARTS)[number];

/** Whether a part was changed and is valid. */
export function hasChanged(part: Part, draft: CircleDraft, known?: CircleEntered): boolean {
  if (!known) return false;
  const { names = [], icon, catalog, title, isTitleRude } = draft.data;
  if (part === 'name') {
    return (
      isNamed(draft) && (names.length !== (known.nameInfo?.length ?? 0) || names.some(({ isTouched }) => isTouched))
    );
  }
  if (part === 'logo') return !!icon && icon !== known.icon;
  if (part === 'catalog') return !!catalog?.catalogId && !isSame(catalog.catalogId, known.catalogId);
  return !!title && title !== known.title && !isTitleRude;
}

/** A part in the format of the request. */
export function fieldOf(
  part: Part,
  { data: { names = [], icon, catalog, title = '' } }: Pick<CircleDraft, 'data'>,
): CircleEntries {
  // Keyboards add a space after each suggested word.
  if (part === 'name')
    return { nameInfo: names.map(({ language, name, langName }) => ({ language, name: name.trim(), langName })) };
  if (part === 'logo') return { icon };
  if (part === 'catalog') return { catalogId: catalog?.catalogId };
  const words = title.trim();
  return { title: words ? [{ language: G.sdkCfg.appConfigData.rnLang, name: words }] : undefined };
}

/** Whether something would be lost with the draft. */
export function isEdited(draft: CircleDraft, known: CircleEntered = {}): boolean {
  const before = { data: draftOf(known) };
  return PARTS.some((part) => JSON.stringify(fieldOf(part, draft)) !== JSON.stringify(fieldOf(part, before)));
}
