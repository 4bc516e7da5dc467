import { type ReactNode, useEffect } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { transformSize as du } from '../../../ui';
import { row } from '../../../ui/layout';
import { CoverPage } from '../CoverPage';
import { BELOW_POSTS, feedTabs, reportFeed } from '../TopicDetail';

interface Params {
  globalCityAdr?: string;
  formattedAddress?: string;
}
/** What people write in one city. */
export default function Position({ route }: ScreenProps<Params>): ReactNode {
  const { globalCityAdr, formattedAddress = '' } = route.params;
  useEffect(() => G.biCommunity.event('position_collection', { position_name: formattedAddress }), [formattedAddress]);
  return (
    <CoverPage
      title={formattedAddress}
      coverHeight={du(300)}
      header={
        <View style={{ ...row, gap: du(16) }}>
          <Image source="square_position" tintColor="#FFF" style={{ width: du(44), height: du(44) }} />
          <Text role="heading" numberOfLines={2} style={NAME}>
            {formattedAddress}
          </Text>
        </View>
      }
      tabs={feedTabs()}
      isNewsFirst
      onTab={reportFeed}
      renderTab={({ subName, catalogType }) => (
        <G.PostListView
          pageName="Position"
          subName={subName}
          footer={BELOW_POSTS}
          postParams={{ globalCityAdr, catalogType, orderType: 2 }}
        />
      )}
    >
      <G.PublishEntryBtn title={G.LANG.publish_city_news} ishome from="PositionDetail" />
      <G.PublishTipsBar isBottomSpace />
    </CoverPage>
  );
}
const NAME = { flex: 1, color: '#FFF', fontSize: du(40), lineHeight: du(54), fontWeight: '700' } as const;
