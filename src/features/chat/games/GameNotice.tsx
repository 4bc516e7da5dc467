import type { ReactNode } from 'react';
import { inFigures } from '../../../data/locale/times';
import type { GameNews } from '../../../data/requests/notices';
import { G, ke } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { gameMap } from '../../../model/rooms/miniGames';
import { ButtonShell, du, Icon } from '../../../ui';
import { VIOLET_BACKGROUND } from '../../../ui/colours';

/** The name of a game; its number if this app doesn't know it. */
export const gameOf = (appId: Id = ''): { name: string; icon?: string } =>
  gameMap[String(appId)] ?? { name: String(appId) };

type Line = readonly ({ text?: string } | undefined)[];
function linesIn(text?: string): readonly Line[] {
  const lines = ke.fromJson(text);
  return Array.isArray(lines) ? lines.filter(Array.isArray) : [];
}

export function GameIcon({ appId, size }: { appId?: Id; size: number }): ReactNode {
  const side = { width: du(size), height: du(size), borderRadius: du(size / 2) };
  return (
    <Image source={gameOf(appId).icon} resizeMode="cover" style={[side, { backgroundColor: VIOLET_BACKGROUND }]} />
  );
}

interface Props extends GameNews {
  /** Shown in the list of a single game, below the time. */
  isSelectGame?: boolean;
}
/** A game's message; a press opens it. */
export function GameNotice({ appId, title, expandData, createTime, isSelectGame }: Props): ReactNode {
  return (
    <ButtonShell
      activeOpacity={0.9}
      style="CChat_GameList_box"
      onPress={() => G.enter139Game({ appId, from: '主入口' }, null)}
    >
      <View style="CChat_GameList_title">
        <GameIcon appId={appId} size={48} />
        <Text style="CChat_GameList_text">{gameOf(appId).name}</Text>
      </View>
      <View style="CChat_GameList_content">
        <Text style="CChat_GameList_content_title">{title}</Text>
        {linesIn(expandData).map(([label, value]) => (
          <View key={`${label?.text}${value?.text}`} style={{ flexDirection: 'row', gap: du(28) }}>
            <Text style="CChat_GameList_content_firstTip">{label?.text}</Text>
            <Text style="CChat_GameList_content_firstTipContent">{value?.text}</Text>
          </View>
        ))}
      </View>
      <View style="CChat_GameList_footer">
        <Text style="CChat_GameList_time">{isSelectGame ? '' : inFigures(createTime)}</Text>
        <Text style="CChat_GameList_footer_text">{G.LANG.enter_the_game_view}</Text>
        <Icon source="common_next" size={du(22)} color="#8d92a1" />
      </View>
    </ButtonShell>
  );
}
