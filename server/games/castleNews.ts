import type { Account } from '../community/world';

export const NEWS = { newNight: 1, invitation: 2 } as const;
/** The notifications that the castle sends, in its languages. */
const KINDS: readonly { templateId: number; en: string; zh: string; isUsual?: boolean }[] = [
  { templateId: NEWS.newNight, en: 'A friend has reached a new night', zh: '好友闯过了新的一夜', isUsual: true },
  { templateId: NEWS.invitation, en: 'Somebody invites you to play', zh: '有人邀请你一起玩' },
];

/** The notifications that each player has enabled. */
export class CastleNews {
  private readonly chosen = new Map<number, Map<number, boolean>>();

  kinds(accountId: number, lang?: string): { templateId: number; title: string; status: number }[] {
    const own = this.chosen.get(accountId);
    return KINDS.map(({ templateId, en, zh, isUsual = false }) => ({
      templateId,
      title: lang?.startsWith('zh') ? zh : en,
      status: Number(own?.get(templateId) ?? isUsual),
    }));
  }
  /** The title of a notification, if the player has enabled it. */
  titleFor({ id, lang }: Pick<Account, 'id' | 'lang'>, kind: number): string | undefined {
    return this.kinds(id, lang).find(({ templateId, status }) => templateId === kind && status)?.title;
  }
  choose(accountId: number, templates: readonly { templateId: number | string; status: number | string }[]): void {
    this.chosen.set(accountId, new Map(templates.map((each) => [Number(each.templateId), !!Number(each.status)])));
  }
}
