import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, LinearGradient, Text, useData, View } from '../../../framework/rx';
import { BackButton, ButtonShell, du, HelpIcon } from '../../../ui';
import { GREY_550, GREY_800 } from '../../../ui/colours';
import { LightStatusBar } from '../../../ui/device/LightStatusBar';
import { BAR } from '../../../ui/headers/bar';
import { fill, full } from '../../../ui/layout';
import type { TalentProps } from './lists';

/** Darker than the picture alone, so that white words can be read. */
export const TalentGround = (): ReactNode => (
  <View style={{ position: 'absolute', top: 0, width: '100%', height: du(620) }}>
    <Image source="talent_back_ground_image" resizeMode="cover" style={full} />
    <LinearGradient angle={180} colors={['rgba(62,34,150,0.8)', 'rgba(62,34,150,0.5)']} style={fill} />
  </View>
);

interface ChoiceProps extends TalentProps {
  onPress_TapBtn?: (date: number) => void;
  onPress_TypeBtn?: (kind: number) => void;
}
export const TalentHeader = ({
  onPress_NavigationIcon,
  ...choice
}: ChoiceProps & { onPress_NavigationIcon?: () => void }): ReactNode => (
  <View style="RankListHeader-Talent-Contain">
    <LightStatusBar />
    <BackButton />
    <TalentChoice {...choice} />
    <HelpIcon size={du(38)} style="RankListHeader-Talent-Btn-Illustrate" onPress={onPress_NavigationIcon} />
  </View>
);

export function TalentChoice(props: ChoiceProps): ReactNode {
  const { rankingOperCtrl, onPress_TapBtn, onPress_TypeBtn } = props;
  const { LANG } = G;
  const kinds = [LANG.talent_type_influence, LANG.talent_type_post, LANG.talent_type_reply];
  return (
    <View style={{ flex: 1, alignItems: 'center', gap: du(16) }}>
      <View role="tablist" style={DATES}>
        {[LANG.talent_dateType_weak, LANG.talent_dateType_month].map((btnTitle, tapIndex) => (
          <TalentTab
            key={btnTitle}
            rankingOperCtrl={rankingOperCtrl}
            btnTitle={btnTitle}
            tapIndex={tapIndex}
            onPressFunction={onPress_TapBtn}
          />
        ))}
      </View>
      <View role="tablist" style={PILL}>
        {kinds.map((btnTitle, typeIndex) => (
          <TalentPeriodTab
            key={btnTitle}
            rankingOperCtrl={rankingOperCtrl}
            btnTitle={btnTitle}
            typeIndex={typeIndex}
            onPressFunction={onPress_TypeBtn}
          />
        ))}
      </View>
    </View>
  );
}

interface ButtonProps extends TalentProps {
  btnTitle?: string;
  onPressFunction?: (index: number) => void;
}
export function TalentTab(props: ButtonProps & { tapIndex: number }): ReactNode {
  const { rankingOperCtrl, btnTitle, tapIndex, onPressFunction } = props;
  useData(rankingOperCtrl, ['tapIndex']);
  const isOn = tapIndex === rankingOperCtrl.data.tapIndex;
  return (
    <ButtonShell role="tab" aria-selected={isOn} onPress={() => onPressFunction?.(tapIndex)}>
      <Text numberOfLines={2} style={isOn ? DATE_ON : DATE}>
        {btnTitle}
      </Text>
    </ButtonShell>
  );
}
export function TalentPeriodTab(props: ButtonProps & { typeIndex: number }): ReactNode {
  const { rankingOperCtrl, btnTitle, typeIndex, onPressFunction } = props;
  useData(rankingOperCtrl, ['typeIndex']);
  const isOn = typeIndex === rankingOperCtrl.data.typeIndex;
  return (
    <ButtonShell
      role="tab"
      aria-selected={isOn}
      style={[KIND, isOn && { backgroundColor: '#FFF' }]}
      onPress={() => onPressFunction?.(typeIndex)}
    >
      <Text numberOfLines={1} style={{ fontSize: du(26), color: isOn ? '#B15FF5' : '#FFF' }}>
        {btnTitle}
      </Text>
    </ButtonShell>
  );
}

/** The header above the givers for a post. */
export const GiverHeader = ({ onPress_NavigationIcon }: { onPress_NavigationIcon?: () => void }): ReactNode => (
  <View style="RankListHeader-Reward-Contain">
    <BackButton icoColor={GREY_800} />
    <View style={{ alignItems: 'center', gap: du(6) }}>
      <Text role="heading" style={{ color: GREY_800, fontSize: du(34), fontWeight: '600' }}>
        {G.LANG.gift_rank_name}
      </Text>
      <Text style={{ color: GREY_550, fontSize: du(22) }}>{G.LANG.post_call_hint_1}</Text>
    </View>
    <HelpIcon
      colors={GREY_800}
      size={du(38)}
      style="RankListHeader-Talent-Btn-Illustrate"
      onPress={onPress_NavigationIcon}
    />
  </View>
);

const DATES = { flexDirection: 'row', alignItems: 'center', gap: du(56), height: BAR.height } as const;
const DATE = { color: 'rgba(255,255,255,0.7)', fontSize: du(32) };
const DATE_ON = { color: '#FFF', fontSize: du(36), fontWeight: '700' } as const;
const PILL = {
  flexDirection: 'row',
  padding: du(6),
  borderRadius: du(36),
  backgroundColor: 'rgba(60,30,110,0.22)',
} as const;
const KIND = {
  width: du(160),
  height: du(58),
  borderRadius: du(29),
  alignItems: 'center',
  justifyContent: 'center',
} as const;
