import type { ke } from '../../../framework';
import type { PersonalInfoCtrl } from '../../../model';
import type { PairRecord, Seats } from '../pair/records';

/** The relations of the profile's owner, and their relation to the reader. */
export interface Relations {
  list: readonly PairRecord[];
  seatCount: Seats;
  withFriendCtrl: PairRecord;
}
export interface FriendsProps {
  personalInfoCtrl: PersonalInfoCtrl;
  isMine: boolean;
  operCtrl: ke.Emitter<Relations>;
}
