import type { RecordOf } from '../../src/data/records';
import { guarded } from '../failures';
import { ownRecord } from './accountRecords';
import { EVERYBODY, speakingTo } from './reader';
import { packageTot, walletTot } from './wallet';
import type { Account, World } from './world';

type Person = RecordOf<'IAccountInfo'>;

/** Fields about other users that every app caches: the code of the notice, and the field's name in it. */
const TOLD = [
  ['nickname', 'G_CHANGE_NICKNAME', 'nickName'],
  ['headImage', 'G_CHANGE_HEADPIC', 'headImage'],
  ['headFrame', 'G_CHANGE_HEADIMG', 'headFrame'],
  ['voiceRoomBehave', 'G_CHANGE_ROOMBEHAVE', 'voiceRoomBehave'],
  ['gameUserBehaviorVo', 'update_game_behavior', 'gameUserBehaviorVo'],
] as const satisfies readonly (readonly [keyof Person, string, string])[];

/** What users choose for others to see. */
const CHOSEN: readonly string[] = ['nickname', 'headImage', 'headFrame'] satisfies (keyof Person)[];

/**
 * What a user's own app caches: their profile, how they log in, prove who they are and get paid, and whom they want to
 * meet.
 */
const PRESENTED = [
  ...(['nickname', 'sex', 'birthday', 'constellation', 'signature', 'background', 'province', 'city'] as const),
  ...([
    'headImage',
    'newHeadImage',
    'newBackground',
    'voiceSign',
    'newVoiceSign',
    'headFrame',
    'headFramems',
    'vostaLvl',
    'wealthLvl',
    'userTags',
    'teenagerModeOpen',
  ] as const),
  ...(['name', 'phone', 'email', 'isPhoneRegister'] as const),
  ...(['realName', 'credentialsNumber', 'isRealName', 'thirdPartyPlatforms'] as const),
  ...(['likeType', 'starrySkyLikeType', 'expandWallLikeType', 'likeLangType'] as const),
] satisfies (keyof RecordOf<'IAcc'>)[];
function presented(account: Account) {
  const own = ownRecord(account);
  return Object.fromEntries(PRESENTED.map((field) => [field, own[field]]));
}

/** Of those who aren't online, no more are looked at after a request; the others have their turn after the next ones. */
const MOST_OFFLINE = 100;

/** Detects changes to users, whatever caused them, and notifies the apps concerned. */
export class Changes {
  /** The last known state of every user. */
  readonly #seen = new Map<number, { texts: string[]; grade: number }>();
  /** The belongings that the apps of online users know of. */
  readonly #known = new Map<number, Readonly<Record<string, string>>>();
  /** Whose turn it is next. */
  #next = 0;
  constructor(private readonly world: World) {}

  look(accounts: Iterable<Account> = this.world.accounts.values()): void {
    for (const account of accounts) guarded(`Looking at ${account.id}`, () => this.lookAt(account));
  }
  /** Called when a phone connects: its last connection may have been dead already while it still looked alive. */
  tellAnew(accountId: number): void {
    this.#known.delete(accountId);
  }
  /** Called after every request: everybody would wait if it looked at thousands each time. */
  lookAfter(caller?: Account): void {
    this.world.parties.turn();
    const all = [...this.world.accounts.values()];
    const first = this.#next;
    this.#next = (first + MOST_OFFLINE) % all.length;
    const hasTurn = (at: number) => (at - first + all.length) % all.length < MOST_OFFLINE;
    this.look(all.filter((account, at) => hasTurn(at) || account === caller || this.world.isConnected(account.id)));
  }
  private lookAt(account: Account): void {
    speakingTo(EVERYBODY, () => this.compare(account));
    if (this.world.isConnected(account.id)) speakingTo(account, () => this.notifyOwner(account));
    else this.#known.delete(account.id);
    this.world.tasks.look(account.id);
  }
  private compare(account: Account): void {
    const { id } = account;
    const person = this.world.infoFor(EVERYBODY, account);
    const texts = TOLD.map(([field]) => JSON.stringify(person[field]) ?? '');
    const { grade = 1 } = person;
    const before = this.#seen.get(id);
    this.#seen.set(id, { texts, grade });
    if (!before) return;
    TOLD.forEach(([field, code, name], at) => {
      if (texts[at] === before.texts[at]) return;
      this.notifyOthers(id, code, CHOSEN.includes(field), (reader) => ({
        accountId: id,
        [name]: this.world.infoFor(reader, account)[field] ?? null,
      }));
    });
    if (grade <= before.grade) return;
    this.world.notes.tell(id, 'level_up', grade);
    // The change may come from another user's request, whose answer this app doesn't get.
    this.world.notes.tell(id, 'user_info_sysc');
  }
  /** The change may come from another phone of the user or from another user, even while this phone was offline. */
  private notifyOwner(account: Account): void {
    const belongings = {
      walletTot: walletTot(account),
      packageTot: packageTot(account),
      accTot: { data: { ...presented(account), matchCount: this.world.matches.left(account) } },
      starrySky: this.world.stars.counts(account),
      dataInfoTot: { hadExpandCardFirstPay: Number(this.world.cards.buyers.has(account.id)) },
    };
    const known = this.#known.get(account.id) ?? {};
    const parts = Object.entries(belongings).map(([name, part]) => [name, part, JSON.stringify(part)] as const);
    // A bag may hold hundreds of things, and each present changes the balance.
    const changed = parts.filter(([name, , text]) => text !== known[name]);
    if (!changed.length) return;
    this.#known.set(account.id, Object.fromEntries(parts.map(([name, , text]) => [name, text])));
    this.world.notes.tell(account.id, 'syncDataToClient', Object.fromEntries(changed) as Partial<typeof belongings>);
  }
  private notifyOthers(about: number, code: string, isChosen: boolean, say: (reader: Account) => object): void {
    const { accounts, notes, talks } = this.world;
    for (const reader of accounts.values()) {
      // Already the time of a notice would tell when they come and go.
      const isHidden = talks.hasBlocked(about, reader.id);
      // A new name can be a message.
      const isUnwanted = isChosen && talks.hasBlocked(reader.id, about);
      if (reader.id !== about && !isHidden && !isUnwanted)
        speakingTo(reader, () => notes.tell(reader.id, code, say(reader)));
    }
  }
}
