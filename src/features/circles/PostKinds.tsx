import type { ReactNode } from 'react';
import { G } from '../../framework';
import { type Drawer, Image, Text, View } from '../../framework/rx';
import { ButtonShell, du, getBottomSpace, Icon, LABELS } from '../../ui';
import { GREY_550, GREY_850, VIOLET_BACKGROUND } from '../../ui/colours';
import { centred, disc } from '../../ui/layout';
import { openDrawer } from '../../ui/panels';

const KINDS = [
  { type: 'post', title: 'long_post', icon: 'publish_post' },
  { type: 'image', title: 'trend', icon: 'publish_image' },
] as const;
export type PostKind = (typeof KINDS)[number]['type'];

interface Props {
  choose: (kind: PostKind) => void;
}
const PostKinds = ({ choose, drawer }: Props & { drawer: Drawer }): ReactNode => (
  <View role="dialog" aria-label={G.LANG.publish_title} style={SHEET}>
    <View style={{ flexDirection: 'row', alignSelf: 'stretch' }}>
      {KINDS.map(({ type, title, icon }) => (
        <ButtonShell
          key={type}
          aria-label={G.LANG[title]}
          style={{ flex: 1, alignItems: 'center', gap: du(30) }}
          onPress={() => {
            drawer.close();
            choose(type);
          }}
        >
          <View style={[disc(114), centred, { backgroundColor: VIOLET_BACKGROUND }]}>
            <Image source={icon} style={{ width: du(56), height: du(56) }} />
          </View>
          <Text style={{ fontSize: du(28), color: GREY_850 }}>{G.LANG[title]}</Text>
        </ButtonShell>
      ))}
    </View>
    <ButtonShell aria-label={LABELS.close} hitSlop={20} onPress={() => drawer.close()}>
      <Icon source="common_close" size={du(30)} color={GREY_550} />
    </ButtonShell>
  </View>
);

/** Circles of games also accept long posts, so this asks for the type. */
export const choosePostKind = (choose: Props['choose']): Drawer => openDrawer(PostKinds, { choose });

const SHEET = {
  alignItems: 'center',
  gap: du(80),
  paddingTop: du(80),
  paddingBottom: du(50) + getBottomSpace(),
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  backgroundColor: '#FFF',
} as const;
