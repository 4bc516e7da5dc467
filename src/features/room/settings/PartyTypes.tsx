import { type ReactNode, useEffect } from 'react';
import { GAME_STATUS, TALKING } from '../../../data/config/rooms';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Image, screen, Text, useData, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { runningGame } from '../../../model/rooms/RunningGame';
import { ButtonShell, du } from '../../../ui';
import { BRIGHT_VIOLET, GREY_800, GREY_900, PURPLE } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import { VoiceManager } from '../audio/VoiceManager';
import { partyMgr, type Settings } from '../entry/PartyMgr';
import { text } from '../screen/look';
import { EDGE } from './Backgrounds';

type GameType = (typeof runningGame.gameList)[number];
interface Props {
  settingOperCtrl: ke.Emitter<Settings>;
  /** Shown inside a room, where a press changes the party at once. */
  isDrawer?: boolean;
  close?: (done?: () => void) => void;
  roomDetailCtrl?: RoomDetailCtrl;
}

const OFFERED = 1;
const { PARTY_TYPE_CHANGE } = CFG_ID.c_msgCode;
const GAME_ENDS_MS = 500;
const TALK_PICTURES = 'ltjy';

/** Changes the type of the party for everybody. */
function switchType({ roomDetailCtrl: room, settingOperCtrl: settings }: Props, type: GameType): void {
  if (!room) return;
  const { partyTypeName: partytype = '', id, gameId } = type;
  const notice = ke.STR.placeholder(G.LANG.party_type_change_notice, { partytype });
  const change = { gameType: Number(id), oldGameType: Number(settings.data.partyType) };
  const switched = () => {
    VoiceManager.pause();
    settings.setData({ partyType: id as number });
    runningGame.switchGame((gameId ?? '') as string);
    partyMgr.Im.speak(room, { text: notice, gameType: id });
  };
  ke.waitFor((...answered) => room.switchGame(change, ...answered), switched);
}

/** The selection of party types. */
export function PartyTypes(props: Props): ReactNode {
  const { LANG } = G;
  const look = LOOKS[props.isDrawer ? 'drawer' : 'page'];
  useData(G.dataInfoCtrl, ['gameTypeList']);
  useEffect(() => runningGame.loadGameList(), []);
  return (
    <View>
      <Text style={look.title}>{props.isDrawer ? LANG.party_type_change : LANG.party_type}</Text>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', columnGap: look.gap, rowGap: du(24) }}>
        {runningGame.gameList
          .filter(({ status }) => Number(status) === OFFERED)
          .map((type) => (
            <PartyTypeTile key={type.id} {...props} type={type} />
          ))}
      </View>
    </View>
  );
}

function PartyTypeTile({ type, ...props }: Props & { type: GameType }): ReactNode {
  const { settingOperCtrl: settings, isDrawer, close, roomDetailCtrl: room } = props;
  useData(settings, ['partyType']);
  const isCurrent = isSame(type.id, settings.data.partyType || TALKING);
  const press = () => {
    if (!isDrawer) return void settings.setData({ partyType: type.id as number });
    if (isCurrent) return close?.();
    const go = () => switchType(props, type);
    const endFirst = () => {
      runningGame.notify('selfEnd');
      ke.setTimeout(go, GAME_ENDS_MS);
    };
    close?.(() =>
      room?.gameTypeStatus === GAME_STATUS.running ? void ke.MSG.show(PARTY_TYPE_CHANGE, endFirst) : go(),
    );
  };
  const folder = `dy/web_game/${type.webGameUiLocation || TALK_PICTURES}`;
  const look = LOOKS[isDrawer ? 'drawer' : 'page'];
  return (
    <ButtonShell
      role="radio"
      aria-checked={isCurrent}
      aria-label={type.partyTypeName}
      onPress={press}
      style={[look.cell, isCurrent && look.chosenCell]}
    >
      <Image
        source={`${folder}/${look.picture}.png`}
        resizeMode="cover"
        style={[PICTURE, look.pictureSize, isCurrent && look.chosenPicture]}
      />
      <Text
        numberOfLines={1}
        style={[
          isCurrent ? text(look.fontSize, look.accent, '600') : text(look.fontSize, GREY_900),
          { marginTop: du(8) },
        ]}
      >
        {type.partyTypeName}
      </Text>
      {isDrawer && isCurrent && (
        <View style={NOW}>
          <Text style={text(18, GREY_900, '600')}>{G.LANG.party_type_recent}</Text>
        </View>
      )}
    </ButtonShell>
  );
}

/** The width of four columns. */
const columns = (gap: number) => Math.floor((screen.width - 2 * EDGE - 3 * gap) / 4);
const DRAWER_GAP = du(30);
const TILE = columns(DRAWER_GAP);
/** Leaves room beside the longest name, which stands within the cell. */
const PAGE_GAP = du(18);
const ORANGE = '#FFAF14';
const PICTURE = { borderRadius: du(24), borderWidth: du(4), borderColor: 'transparent' } as const;

const LOOKS = {
  drawer: {
    title: { ...text(36, GREY_900, '600'), textAlign: 'center', marginVertical: du(48) },
    gap: DRAWER_GAP,
    cell: { width: TILE, alignItems: 'center' },
    chosenCell: undefined,
    picture: 'switch_extrance',
    pictureSize: { width: TILE, height: TILE },
    chosenPicture: { borderColor: ORANGE },
    fontSize: 21,
    accent: '#A35F00',
  },
  page: {
    title: { ...text(32, GREY_800, '600'), marginTop: du(36), marginBottom: du(20) },
    gap: PAGE_GAP,
    cell: {
      width: columns(PAGE_GAP),
      height: TILE,
      borderRadius: du(24),
      borderWidth: 1,
      borderColor: '#FFF',
      backgroundColor: '#FFF',
      ...centred,
    },
    chosenCell: { backgroundColor: '#ECEAFF', borderColor: PURPLE },
    picture: 'start_extrance',
    pictureSize: { width: du(76), height: du(76) },
    chosenPicture: undefined,
    fontSize: 20,
    accent: BRIGHT_VIOLET,
  },
} as const;
const NOW = {
  position: 'absolute',
  top: du(3),
  right: du(2),
  minWidth: du(48),
  height: du(32),
  paddingHorizontal: du(8),
  borderRadius: du(2),
  borderTopRightRadius: du(24),
  borderBottomLeftRadius: du(12),
  backgroundColor: ORANGE,
  ...centred,
} as const;
