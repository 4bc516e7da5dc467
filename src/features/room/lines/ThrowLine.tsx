import { type ReactNode, useEffect } from 'react';
import { Platform } from 'react-native';
import { ke } from '../../../framework';
import { Image, useEvents, useHear, View } from '../../../framework/rx';
import { AnimationAdapter, du } from '../../../ui';
import { midLine, roomBelow } from '../../../ui/texts/midLine';
import type { RoomOper } from '../roomOper';
import { WORDS_MIDDLE } from '../screen/look';
import { isAnimated, LUCK, type PlayType, playMoraSequence, rolled, stopGames } from '../seats/seatGames';
import { Bubble, Flow, type ItemProps, Who } from './parts';

const FRESH_MS = Platform.OS === 'ios' ? 6000 : 8000;
const START_MS = 100;

/** The result of a dice or finger game; a recent one is animated first. */
export function ThrowLine({ playType, usrInfoCtrl, ...line }: ItemProps & { playType: PlayType }): ReactNode {
  const { itemCtrl, roomOperCtrl: oper } = line;
  const { msgId = '', msgContent = {} } = itemCtrl.data;
  const { accountId = '', points = 0 } = msgContent;
  const moraId = `ON_MORAL_FINISH_MSG_${msgId}`;
  useEffect(() => {
    const at = itemCtrl.data.ms ?? itemCtrl.data.msgContent?.ms ?? 0;
    if (ke.DATE.now() - at >= FRESH_MS || rolled.has(msgId)) return;
    let stop = () => {};
    const timer = ke.setTimeout(() => {
      stop = playMoraSequence(oper, accountId, moraId, points, playType);
    }, START_MS);
    return () => {
      ke.clearTimeout(timer);
      stop();
      rolled.add(msgId);
    };
  }, [itemCtrl, oper, msgId, moraId, accountId, points, playType]);
  useHear({
    APP_STATE_CHANGED: ({ status }) => {
      if (status === 'background') stopGames(oper, accountId);
    },
  });
  return (
    <Bubble>
      <Flow style={roomBelow(SIZE)}>
        <Who {...line} usrInfoCtrl={usrInfoCtrl} placeHolder=": " />
        <ThrowPicture playType={playType} openCtrl={oper} result={points} moraId={moraId} />
      </Flow>
    </Bubble>
  );
}

interface ImageProps {
  playType: PlayType;
  openCtrl: RoomOper;
  result: number;
  moraId: string;
}
export function ThrowPicture({ playType, openCtrl, result, moraId }: ImageProps): ReactNode {
  useEvents(openCtrl, [moraId]);
  const { animation, rounds, pictureOf } = LUCK[playType];
  return (
    <View style={PLACE}>
      {isAnimated(moraId) ? (
        <AnimationAdapter source={animation} repeatCount={rounds} style={PICTURE} />
      ) : (
        <Image source={pictureOf(result)} resizeMode="contain" style={PICTURE} />
      )}
    </View>
  );
}
const SIZE = 52;
const PICTURE = { width: du(SIZE), height: du(SIZE) };
const PLACE = { ...PICTURE, ...midLine(SIZE, WORDS_MIDDLE) };
