import { useState } from 'react';
import { G, ke } from '../../../framework';
import { useData, useListener } from '../../../framework/rx';
import { createEmitter, useThisPage } from '../../../ui';
import { isUploadOld } from '../../../ui/media/uploadAge';
import { useOnce } from '../../../ui/useOnce';
import { type CircleDraft, draftOf, FIELD, type Known, type Part } from './draft';

type Fields = Partial<CircleDraft['data']>;
/** What the user has changed, with the value on the server at that time; a new logo also has the time of its upload. */
type Changes = Partial<Record<keyof Fields, { before?: unknown; now: unknown; uploadedAt?: number }>>;

const isAlike = (one: unknown, other: unknown): boolean => JSON.stringify(one) === JSON.stringify(other);

function changesIn(draft: CircleDraft, known: Known): Changes {
  const old: Fields = draftOf(known);
  return Object.fromEntries(
    Object.entries(draft.data).flatMap(([field, now]) => {
      const before = old[field as keyof Fields];
      return isAlike(before, now) ? [] : [[field, { before, now }]];
    }),
  );
}
/**
 * The data on the server with the kept changes, except for what has changed on the server meanwhile, and a logo that it may
 * have deleted.
 */
function withChanges(known: Known, changes: Changes | null): Fields {
  const old: Fields = draftOf(known);
  const valid = Object.entries(changes ?? {}).filter(([field, { before, now, uploadedAt }]) => {
    const isLost = field === FIELD.logo && !!now && isUploadOld(uploadedAt);
    return !isLost && isAlike(before, old[field as keyof Fields]);
  });
  return { ...old, ...Object.fromEntries(valid.map(([field, { now }]) => [field, now])) };
}

/**
 * Fills a form with the data on the server. Without it nothing can be edited, so the page closes; the user has been
 * told the reason. Changes are kept under the form's name, as a notice may lead away from it, until `forget` is called
 * for the submitted parts.
 */
export function useKnownDraft(
  form: string,
  ask: () => Promise<Known>,
): { draft: CircleDraft; known?: Known; forget: (parts: readonly Part[]) => void } {
  const [place] = useState(() => `circle_form_${form}_${G.accCtrl.data.accountId}`);
  const [known, setKnown] = useState<Known>();
  const [draft] = useState<CircleDraft>(() => createEmitter(draftOf({})));
  const here = useThisPage();
  const [logos] = useState(() => new Map<unknown, number | undefined>());
  const keep = (changes: Changes): void => {
    const { icon } = changes;
    if (icon) {
      icon.uploadedAt = logos.get(icon.now) ?? Date.now();
      logos.set(icon.now, icon.uploadedAt);
    }
    if (Object.keys(changes).length) void G.LocalStorage.setItem(place, JSON.stringify(changes));
    else void G.LocalStorage.removeItem(place);
  };
  useData(draft);
  useListener(draft, [ke.Emitter.ON_DATA], () => {
    if (known) keep(changesIn(draft, known));
  });
  useOnce(() => {
    Promise.all([ask(), G.LocalStorage.getItem(place)]).then(([info, kept]) => {
      if (!here.isOpen()) return;
      const changes = ke.fromJson<Changes>(kept) ?? null;
      logos.set(changes?.icon?.now, changes?.icon?.uploadedAt);
      draft.setData(withChanges(info, changes));
      setKnown(info);
    }, here.leave);
  });
  const forget = (parts: readonly Part[]): void => {
    const changes = changesIn(draft, known ?? {});
    for (const part of parts) delete changes[FIELD[part]];
    keep(changes);
  };
  return { draft, known, forget };
}
