import { ageOf } from '../../data/locale/birthdays';
import { G } from '../../framework';
import { useData } from '../../framework/rx';
import type { AccountInfoCtrl } from '../../model';
import { ActionSheet } from '../../ui';
import { openReport } from '../../ui/community/report';

type Person = AccountInfoCtrl['data'];

/** The user's own name for the owner of a card, or their nickname. */
export function useNameOf(owner: AccountInfoCtrl): string {
  useData(G.dataInfoCtrl, ['remarkMap']);
  return G.tryGetNickName(owner.data) ?? '';
}

/** Without a birthday the user counts as an adult. */
export const ageOrAdult = (birthday?: string): number => ageOf(birthday) ?? 18;

/** The symbols for men and women on cards. */
export const sexMap: Readonly<Record<number, string>> = { 1: 'common_boy', 2: 'common_girl' };

/** The actions for the owner of a card. */
export const cardMenu = {
  show({ userInfo: { accountId } }: { userInfo: Pick<Person, 'accountId'> }): void {
    const report = (): void => openReport({ uuId: accountId, reportType: '0', reportSource: 'wall' });
    ActionSheet.show({ actions: [{ title: G.LANG.report, onPress: report }] });
  },
};
