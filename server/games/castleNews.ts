/** What the castle may write to its players, in the languages that it speaks. */
const KINDS: readonly { templateId: number; en: string; zh: string; isUsual?: boolean }[] = [
  { templateId: 1, en: 'A friend has reached a new night', zh: '好友闯过了新的一夜', isUsual: true },
  { templateId: 2, en: 'Somebody invites you to play', zh: '有人邀请你一起玩' },
];

/** Which news each player wants. */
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
  wants(accountId: number, kind: number): boolean {
    return !!this.kinds(accountId).find(({ templateId }) => templateId === kind)?.status;
  }
  choose(accountId: number, templates: readonly { templateId: number | string; status: number | string }[]): void {
    this.chosen.set(accountId, new Map(templates.map((each) => [Number(each.templateId), !!Number(each.status)])));
  }
}
