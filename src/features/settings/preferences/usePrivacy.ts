import { type ReactNode, useRef } from 'react';
import { G, ke } from '../../../framework';
import { useAnswer } from '../../../ui';

interface Privacy {
  showAge?: number;
  showVipBadge?: number;
  mainMenuVibration?: number;
}
type Switch = keyof Privacy;

interface Kept {
  privacy?: Privacy;
  /** Changes a setting at once, and back if the server refuses; returns its new value. */
  flip: (name: Switch) => number;
  pending: ReactNode;
}

/** The switches that the server keeps in the user's account; undefined until they are loaded. */
export function usePrivacy(): Kept {
  const { data: privacy, change, pending } = useAnswer(() => G.APIClient.configPrivacy({}));
  /**
   * Changes of a switch are sent one after another, as two requests could arrive in the wrong order. Each resolves to the
   * value that the server then has.
   */
  const last = useRef<Partial<Record<Switch, Promise<number>>>>({});
  const show = (name: Switch, value: number): void => {
    change({ [name]: value });
    // The tab bar reads it there.
    if (name === 'mainMenuVibration') G.dataInfoCtrl.updateMainMenuVibration(value);
  };
  const flip = (name: Switch): number => {
    const value = privacy?.[name] ? 0 : 1;
    const before = last.current[name] ?? 1 - value;
    const save = async (): Promise<number> => {
      const stored = await before;
      const isSaved = await ke.succeeds((...answered) => G.accCtrl.userUpdateConfig({ [name]: value }, ...answered));
      if (!isSaved && last.current[name] === saving) show(name, stored);
      return isSaved ? value : stored;
    };
    const saving = save();
    last.current[name] = saving;
    show(name, value);
    return value;
  };
  return { privacy, flip, pending };
}
