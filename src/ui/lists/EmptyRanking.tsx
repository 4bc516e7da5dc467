import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Image, type Source, type StyleInput, Text, View } from '../../framework/rx';

export interface EmptyRankingProps {
  containStyle?: StyleInput;
  iconStyle?: StyleInput;
  icon?: Source;
  textStyle?: StyleInput;
  text?: string;
}
export const EmptyRanking = ({
  containStyle = 'CRankingEmpty_Root',
  iconStyle = 'CRankingEmpty_Image',
  icon = 'talent_empty',
  textStyle = 'CRankingEmpty_Text',
  text = G.LANG.gift_star_anyone_now,
}: EmptyRankingProps): ReactNode => (
  <View style={containStyle}>
    <Image source={icon} resizeMode="contain" style={iconStyle} />
    <Text style={textStyle}>{text}</Text>
  </View>
);
