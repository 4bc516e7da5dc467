import type { ReactNode } from 'react';
import { Image, LinearGradient, Text, View } from '../../framework/rx';
import type { GradeCtrl } from '../../model/growth/grades';
import { ButtonShell, deepened, du, KeComps } from '../../ui';
import { GREY_550, VIOLET_TEXT, VIVID_GRADIENT } from '../../ui/colours';
import { centred } from '../../ui/layout';
import { Status } from './status';

export const LEVEL_WIDTH = du(132);
/** At multiples of this level the reward is larger. */
const GREAT_LEVEL = 5;
/** The text colour and the background gradient of a level. */
const CHOSEN = ['#FFF', ...deepened(VIVID_GRADIENT)] as const;
const REACHED = [VIOLET_TEXT, '#DCD9FF', '#F3DEFF'] as const;
const AHEAD = [GREY_550, '#FFF', '#FFF'] as const;

interface LevelBallProps {
  level: GradeCtrl;
  /** The user's level. */
  grade: number;
  isChosen: boolean;
  isLast: boolean;
  onPress: () => void;
}
/** A level in the row of all levels. */
export function LevelBall({ level: { data }, grade, isChosen, isLast, onPress }: LevelBallProps): ReactNode {
  const id = Number(data.id);
  const [colour, ...ground] = isChosen ? CHOSEN : id <= grade ? REACHED : AHEAD;
  return (
    <ButtonShell aria-label={`Lv.${id}`} role="radio" aria-checked={isChosen} style={CELL} onPress={onPress}>
      {!isLast && <View style={[WAY, { backgroundColor: id < grade ? '#B9B2FF' : '#E2DDFB' }]} />}
      <KeComps.KeBadge visible={data.status === Status.done} badgeStyle={{ top: du(6), right: du(6) }}>
        <LinearGradient colors={ground} angle={105} style={BALL}>
          {id % GREAT_LEVEL === 0 && <Image source="mine_gift" style={PRESENT} />}
          <Text style={{ fontSize: du(25), fontWeight: '700', color: colour }}>{`Lv.${id}`}</Text>
        </LinearGradient>
      </KeComps.KeBadge>
    </ButtonShell>
  );
}

const CELL = { width: LEVEL_WIDTH, height: du(136), ...centred } as const;
/** On the upper rim, clear of the text. */
const PRESENT = { position: 'absolute', top: du(-18), width: du(44), height: du(44) } as const;
const BALL = { width: du(100), height: du(100), borderRadius: du(50), ...centred } as const;
/** The line to the next level, behind the balls. */
const WAY = { position: 'absolute', left: LEVEL_WIDTH / 2, width: LEVEL_WIDTH, height: du(6) } as const;
