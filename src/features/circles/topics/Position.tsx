import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { du, getStatusBarHeight } from '../../../ui';
import { row } from '../../../ui/layout';
import type { ScreenProps } from '../../../ui/screen';
import { getTranslateAsync } from '../../../ui/texts/translation';
import { FeedsPage } from '../FeedsPage';
import { PublishButton } from '../PublishButton';

interface Params {
  globalCityAdr?: string;
  formattedAddress?: string;
}
/** The posts from one city. */
export default function Position({ route }: ScreenProps<Params>): ReactNode {
  const { globalCityAdr, formattedAddress = '' } = route.params;
  useEffect(() => G.biCommunity.event('position_collection', { position_name: formattedAddress }), [formattedAddress]);
  const [name, setName] = useState(formattedAddress);
  useEffect(() => {
    // The name is in the local language.
    if (!G.LangAdapter.isChina()) void getTranslateAsync(formattedAddress, '城市动态').then(setName);
  }, [formattedAddress]);
  return (
    <FeedsPage
      pageName="Position"
      of={{ globalCityAdr }}
      title={name}
      coverHeight={getStatusBarHeight() + du(116)}
      header={
        <View style={PLACE}>
          <Text role="heading" numberOfLines={1} style={NAME}>
            {name}
          </Text>
          <Image source="square_position" tintColor="#FFF" style={{ width: du(28), height: du(28) }} />
        </View>
      }
    >
      <PublishButton title={G.LANG.publish_city_news} ishome from="PositionDetail" />
    </FeedsPage>
  );
}
/** Beside the back button. */
const PLACE = { ...row, gap: du(12), marginLeft: du(60), marginBottom: du(11) } as const;
const NAME = { flexShrink: 1, color: '#FFF', fontSize: du(36), lineHeight: du(50), fontWeight: '500' } as const;
