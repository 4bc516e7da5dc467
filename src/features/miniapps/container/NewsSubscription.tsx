import type { ReactNode } from 'react';
import { ActivityIndicator } from 'react-native';
import type { GameMessageKind } from '../../../data/requests/games';
import { G } from '../../../framework';
import { type Drawer, Text, useHear, View } from '../../../framework/rx';
import { Button, du, Toggle, useAnswer } from '../../../ui';
import { GameIcon } from '../../../ui/community/GameIcon';
import { openDrawer } from '../../../ui/panels';
import { useOnce } from '../../../ui/useOnce';

const GREEN = '#00C25F';
const PALE_GREEN = '#A3E6C2';
const DARK_GREEN = '#00331A';

interface Props {
  /** Answers the page. */
  cb: (error?: unknown, result?: unknown) => void;
  /** The types that the page requests. */
  tmpIds: readonly (number | string)[];
  gameInfo?: { name: string; icon: string };
  miniApp: { appId: string };
}

/** Asks which notifications a game may send. */
function Subscribe({ cb, tmpIds: templateIds, gameInfo, miniApp, drawer }: Props & { drawer: Drawer }): ReactNode {
  const { LANG } = G;
  const { rnLang: lang } = G.sdkCfg.appConfigData;
  const ask = async () => ({ rows: await G.APIClient.getGameSubList({ templateIds, lang }) });
  const { data, change, pending } = useAnswer(ask, { skeleton: <ActivityIndicator style={{ margin: du(60) }} /> });
  const rows = data?.rows ?? [];
  // The page gets an answer however the drawer is closed; after a choice, this one is ignored.
  useOnce(() => () => cb());
  useHear({
    CMINIAPP_SUBSCRIBE: (isOver) => {
      if (isOver) drawer.close();
    },
  });

  const flip = (chosen: GameMessageKind): void =>
    change({ rows: rows.map((row) => (row === chosen ? { ...row, status: row.status ? 0 : 1 } : row)) });
  const save = () => {
    const templates = rows.map(({ templateId, status }) => ({ templateId, status }));
    const { appId } = miniApp;
    const saved = (): void => {
      G.biCommunity.event('news_subscription', { game_name_id: appId });
      cb(undefined, { tmpIds: rows.filter(({ status }) => status).map(({ templateId }) => templateId) });
      drawer.close();
    };
    return G.APIClient.gameNoticeSwitch({ appId, templates }).then(saved, () => {});
  };
  return (
    <View role="dialog" style="CMiniApp_subscribe_Drawer">
      <View style={{ width: du(670), paddingTop: du(32) }}>
        <View style={['CMiniApp_subscribe_gameName', { gap: du(14) }]}>
          <GameIcon appId={miniApp.appId} size={48} />
          <Text style="CMiniApp_subscribe_gameNameText">{gameInfo?.name}</Text>
        </View>
        <Text style="CMiniApp_subscribe_TitleText">{LANG.notification_application_message}</Text>
        {pending}
        {rows.map((row) => (
          <View key={row.templateId}>
            <View style="CMiniApp_subscribe_Titleline" />
            <View style="CMiniApp_subscribe_Content">
              <Text style="CMiniApp_subscribe_ContentText">{row.title}</Text>
              <View style="CMiniApp_subscribe_ContentSwitch">
                <Toggle label={row.title} isOn={!!row.status} onChange={() => flip(row)} color={GREEN} />
              </View>
            </View>
          </View>
        ))}
        <View style="CMiniApp_subscribe_Btn">
          <Button look="grey" title={LANG.cancel} style="CMiniApp_subscribe_cancelBtn" onPress={() => drawer.close()} />
          {/* Without the list, everything would be switched off. */}
          <Button
            colors={[GREEN]}
            title={LANG.confirm}
            disabled={!data}
            disabledColors={[PALE_GREEN]}
            titleStyle={{ color: DARK_GREEN }}
            style="CMiniApp_subscribe_subBtn"
            onPress={save}
          />
        </View>
      </View>
    </View>
  );
}

export const NewsSubscription = Object.assign(Subscribe, {
  show(props: Props): Drawer {
    return openDrawer(Subscribe, props);
  },
});
