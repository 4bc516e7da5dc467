import { G } from '../../framework';

export type Destination = 'myHome' | 'completeUserInfo' | 'userTagEdit' | 'partnerGame' | 'guideInPartnerGame';

/** The data that decides which screen opens after a login. */
export interface Arrival {
  isComplete: boolean;
  hasTags: boolean;
  hasSeenTagEditor: boolean;
  /** Set if the user came from an advertisement for the community. */
  communityFlow?: 'A' | 'B';
  /** Set if the user came from an advertisement for the partner game. */
  gameFlow?: string;
  /** How often this phone has gone through the guide. */
  flag?: string;
  hasSeenGameGuide: boolean;
  isNewAccount: boolean;
}

const whenComplete = ({ isComplete }: Arrival, then: Destination = 'myHome'): Destination =>
  isComplete ? then : 'completeUserInfo';

function partnerFirst(arrival: Arrival): Destination {
  const { isComplete, hasSeenGameGuide, hasSeenTagEditor, isNewAccount } = arrival;
  if (!hasSeenGameGuide) return isNewAccount || !isComplete ? 'partnerGame' : 'myHome';
  return whenComplete(arrival, hasSeenTagEditor ? 'myHome' : 'userTagEdit');
}

/** The first real screen after a login. */
export function destinationOf(arrival: Arrival): Destination {
  const { communityFlow, gameFlow, flag, hasSeenTagEditor, hasTags, hasSeenGameGuide } = arrival;
  const { FIRST, SECOND } = G.UserAcquisitionFlowFlag;
  if (communityFlow === 'B') return whenComplete(arrival, hasSeenTagEditor ? 'myHome' : 'userTagEdit');
  if (communityFlow || !gameFlow) return whenComplete(arrival);
  if (gameFlow === 'E') return partnerFirst(arrival);
  if (flag === FIRST) {
    if (gameFlow === 'C') return hasSeenGameGuide ? 'myHome' : 'guideInPartnerGame';
    return gameFlow === 'D' ? 'myHome' : whenComplete(arrival);
  }
  return whenComplete(arrival, flag === SECOND && !hasTags ? 'userTagEdit' : 'myHome');
}
