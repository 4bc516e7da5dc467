import type { RecordOf } from '../../src/data/records';
import { guarded } from '../failures';
import { EVERYBODY, speakingTo } from './reader';
import { packageTot, walletTot } from './wallet';
import { type Account, ownRecord, publicInfo, type World } from './world';

type Person = RecordOf<'IAccountInfo'>;

/** What everybody's app keeps of others: by which code it hears of a change, and what the field is called there. */
const TOLD = [
  ['nickname', 'G_CHANGE_NICKNAME', 'nickName'],
  ['headImage', 'G_CHANGE_HEADPIC', 'headImage'],
  ['headFrame', 'G_CHANGE_HEADIMG', 'headFrame'],
  ['voiceRoomBehave', 'G_CHANGE_ROOMBEHAVE', 'voiceRoomBehave'],
  ['gameUserBehaviorVo', 'update_game_behavior', 'gameUserBehaviorVo'],
] as const satisfies readonly (readonly [keyof Person, string, string])[];

/** What people say of themselves, as their own apps keep it. */
function presented(account: Account): RecordOf<'IAcc'> {
  const { nickname, sex, birthday, constellation, signature, headImage, background, province, city } =
    ownRecord(account);
  return { nickname, sex, birthday, constellation, signature, headImage, background, province, city };
}

/** Notices what has become of people, whatever brought it about, and tells whom it concerns. */
export class Changes {
  /** Everybody as they were last seen. */
  private readonly seen = new Map<number, { texts: string[]; grade: number }>();
  /** What those who are here know of their own belongings. */
  private readonly known = new Map<number, string>();
  constructor(private readonly world: World) {}

  /** Comes after each thing that somebody has done. */
  look(): void {
    for (const account of this.world.accounts.values()) guarded(`Looking at ${account.id}`, () => this.lookAt(account));
  }
  private lookAt(account: Account): void {
    speakingTo(EVERYBODY, () => this.compare(account));
    if (this.world.isConnected(account.id)) this.tellOwner(account);
    else this.known.delete(account.id);
    this.world.tasks.look(account.id);
  }
  private personOf(account: Account): Person {
    return { ...publicInfo(account), ...this.world.whereabouts(account.id) };
  }
  private compare(account: Account): void {
    const { id } = account;
    const person = this.personOf(account);
    const texts = TOLD.map(([field]) => JSON.stringify(person[field]) ?? '');
    const { grade = 1 } = person;
    const before = this.seen.get(id);
    this.seen.set(id, { texts, grade });
    if (!before) return;
    TOLD.forEach(([field, code, name], at) => {
      if (texts[at] === before.texts[at]) return;
      this.tellOthers(id, code, () => ({ accountId: id, [name]: this.personOf(account)[field] ?? null }));
    });
    if (grade <= before.grade) return;
    this.world.notes.tell(id, 'level_up', grade);
    // Somebody else may have brought it about, whose answer the own app doesn't get.
    this.world.notes.tell(id, 'user_info_sysc');
  }
  /** They may have changed something with another phone, or got it from somebody else, also while they were away. */
  private tellOwner(account: Account): void {
    const belongings = speakingTo(account, () => ({
      walletTot: walletTot(account),
      packageTot: packageTot(account),
      accTot: { data: presented(account) },
    }));
    const owned = JSON.stringify(belongings);
    if (owned === this.known.get(account.id)) return;
    this.known.set(account.id, owned);
    this.world.notes.tell(account.id, 'syncDataToClient', belongings);
  }
  private tellOthers(about: number, code: string, say: () => object): void {
    for (const reader of this.world.accounts.values()) {
      if (reader.id !== about) this.world.notes.tell(reader.id, code, speakingTo(reader, say));
    }
  }
}
