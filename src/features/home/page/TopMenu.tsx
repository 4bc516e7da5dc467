import type { ReactNode } from 'react';
import { RANKING } from '../../../data/config/rankings';
import { namesOfLanguages } from '../../../data/locale/languageNames';
import { G, type ke } from '../../../framework';
import { Text, useData, View } from '../../../framework/rx';
import { BarIcon, ButtonShell, du, Icon } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { withRanking } from '../../../ui/community/withRanking';
import { row } from '../../../ui/layout';
import type { SoulMatch } from './matching';

const GIFT_STARS = { type: RANKING.popularity, listType: 1, listDateType: 2, page_from: 1 };
const SEXES = ['男', '女', '不限'];

/** Positions in the lists of options; "any language" comes first. */
interface Choice {
  sexIndex: number;
  sexStarIndex: number;
  lanIndex: number;
}

function search(): void {
  G.biCommunity.event('click_square_search', { search_position: 3 });
  G.moduleMgr.push('Search');
}
function openRanking(): void {
  G.biCommunity.event('leaderboard_click');
  withRanking({ type: GIFT_STARS.type }, () => G.moduleMgr.navigate('GiftStarList', { param: GIFT_STARS }));
}
function openTasks(): void {
  G.moduleMgr.push('TaskCenter');
  G.biCommunity.event('task_click');
}

const ANYBODY = 2;
/** Converts the account's setting (1 men, 2 women, 3 everybody) to the position of the option. */
const sexIndexOf = (likeType?: number): number => (likeType === 1 || likeType === 2 ? likeType - 1 : ANYBODY);

function choosePartners(): void {
  const { likeType, starrySkyLikeType, likeLangType } = G.accCtrl.data;
  const languages = namesOfLanguages();
  const matchSex = sexIndexOf(likeType);
  const matchStarSex = sexIndexOf(starrySkyLikeType);
  G.biCommunity.event('preference_click');
  const save = ({ sexIndex, sexStarIndex, lanIndex }: Choice): void => {
    const language = lanIndex ? Object.keys(languages)[lanIndex - 1] : undefined;
    const preference = {
      likeType: sexIndex + 1,
      starrySkyLikeType: sexStarIndex + 1,
      likeLangType: language ?? 'noLimit',
    };
    G.userMatchPlayCtrl.saveMatchLikeType(preference, () => {
      const abroad = G.appInfo.isCN ? {} : { language_preference: language ?? '' };
      G.biCommunity.event('chat_preference', { gender_preference: SEXES[sexIndex], ...abroad });
    });
  };
  const matchLanage = languages[likeLangType ?? ''];
  G.PreferenceDrawer.show({ matchSex, matchStarSex, matchLanage, onPress_OkBtn: save });
}

/** The search field with buttons for rankings, tasks and preferences. */
export function TopMenu({ ctrl }: { ctrl: ke.Emitter<SoulMatch> }): ReactNode {
  useData(ctrl, ['taskRedCount']);
  return (
    <View style={ROW}>
      <ButtonShell aria-label={G.LANG.party_ktv_search} onPress={search} style={SEARCH}>
        <Icon source="common_search" size={du(32)} color={GREY_550} />
        <Text style={WORD}>{G.LANG.party_ktv_search}</Text>
      </ButtonShell>
      <View style={ICONS}>
        <BarIcon icon="party_leaderboard" aria-label={G.LANG.mine_Leaderboard} onPress={openRanking} />
        <BarIcon
          icon="home_task"
          aria-label={G.LANG.task_center}
          hasDot={(ctrl.data.taskRedCount ?? 0) > 0}
          onPress={openTasks}
        />
        <BarIcon icon="home_preference" aria-label={G.LANG.preference} onPress={choosePartners} />
      </View>
    </View>
  );
}

const ROW = {
  ...row,
  paddingHorizontal: du(32),
  paddingTop: du(16),
  paddingBottom: du(2),
} as const;
const SEARCH = {
  flex: 1,
  ...row,
  height: du(68),
  borderRadius: du(34),
  paddingHorizontal: du(24),
  // On the light of the bar, which fades behind it.
  backgroundColor: 'rgba(127,118,226,0.12)',
} as const;
const WORD = { fontSize: du(26), color: GREY_550, marginLeft: du(12) };
/** The last icon, not the space around it, lines up with the cards below. */
const ICONS = { flexDirection: 'row', marginLeft: du(12), marginRight: -8 } as const;
