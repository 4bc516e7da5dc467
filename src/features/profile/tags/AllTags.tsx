import type { ReactNode } from 'react';
import { G, type ke } from '../../../framework';
import { type Drawer, ScrollView, Text, View } from '../../../framework/rx';
import { Button, ButtonShell, du, getBottomSpace, Icon } from '../../../ui';
import { GREY_550, GREY_900, LILAC_BACKGROUND, VIOLET_TEXT } from '../../../ui/colours';
import { spread } from '../../../ui/layout';
import { openDrawer } from '../../../ui/panels';
import { openTags } from './ownTags';
import { isShown } from './TagChoice';
import type { TagRowState } from './TagRow';

interface Props {
  ctrl: ke.Emitter<TagRowState>;
}
const SLIDE_MS = 200;

function Tags({ ctrl, drawer }: Props & { drawer: Drawer }): ReactNode {
  const { visitor, tagList = [] } = ctrl.data;
  const title = visitor ? G.LANG.other_personal_tags : G.LANG.my_personality_tag;
  const edit = (): void => {
    drawer.close();
    openTags(ctrl, '标签详情页');
  };
  return (
    <View role="dialog" aria-label={title} style={SHEET}>
      <View style={{ ...spread }}>
        <Text role="heading" style={{ fontSize: du(34), fontWeight: '700', color: GREY_900 }}>
          {title}
        </Text>
        <ButtonShell aria-label={G.LANG.cancel} hitSlop={du(20)} onPress={() => drawer.close()}>
          <Icon source="common_close" size={du(32)} color={GREY_550} />
        </ButtonShell>
      </View>
      <ScrollView style={{ maxHeight: du(560), flexGrow: 0 }} contentContainerStyle={CHIPS}>
        {tagList.filter(isShown).map(({ id, tagName }) => (
          <Text key={String(id)} style={CHIP}>
            {tagName}
          </Text>
        ))}
      </ScrollView>
      {!visitor && <Button title={G.LANG.edit_tags} style={{ width: '100%', height: du(92) }} onPress={edit} />}
    </View>
  );
}
/** All tags of a user. */
export const AllTags = Object.assign(Tags, {
  show: (props: Props): Drawer => openDrawer(Tags, props, { aniDuration: SLIDE_MS, isOnce: true }),
});

const SHEET = {
  gap: du(32),
  padding: du(36),
  paddingBottom: du(36) + getBottomSpace(),
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  backgroundColor: '#FFF',
} as const;
const CHIPS = { flexDirection: 'row', flexWrap: 'wrap', gap: du(18) } as const;
const CHIP = {
  paddingHorizontal: du(26),
  paddingVertical: du(12),
  borderRadius: du(32),
  backgroundColor: LILAC_BACKGROUND,
  color: VIOLET_TEXT,
  fontSize: du(27),
  overflow: 'hidden',
} as const;
