import { type ReactNode, useEffect } from 'react';
import { G, ke } from '../../../framework';
import { ScrollView, Text, useData } from '../../../framework/rx';
import { ButtonShell, du, Icon } from '../../../ui';
import { centred } from '../../../ui/layout';
import { AllTags } from './AllTags';
import { openTags } from './ownTags';
import { isShown, type TagState, type UserTag } from './TagChoice';

/** The tags on a profile. */
export interface TagRowState extends TagState {
  visitor?: boolean;
  /** The id of the profile's owner. */
  accoundId: string;
}

const ONE_PRESS_MS = 500;

export function TagRow({ ctrl }: { ctrl: ke.Emitter<TagRowState> }): ReactNode {
  useData(ctrl, ['visitor', 'tagList']);
  const { visitor, tagList = [], accoundId } = ctrl.data;
  useEffect(() => {
    if (visitor) return;
    const take = (tagList: UserTag[]): void => void ctrl.setData({ tagList });
    return ke.hear({ KeUpdateUserTagList: take });
  }, [ctrl, visitor]);
  const shown = tagList.filter(isShown);
  if (!shown.length) {
    if (visitor) return null;
    return (
      <ButtonShell duration={ONE_PRESS_MS} style={[CHIP, ADD]} onPress={() => openTags(ctrl, '主页标签“+”')}>
        <Icon source="mine_label_editor" size={du(26)} color="#FFF" />
        <Text style={NAME}>{G.LANG.add_tag}</Text>
      </ButtonShell>
    );
  }
  const open = (): void => {
    G.biCommunity.event('view_personal_tag_all', { account_id: accoundId });
    AllTags.show({ ctrl });
  };
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={{ flexGrow: 0 }}>
      {shown.map(({ id, tagName }) => (
        <ButtonShell key={String(id)} style={CHIP} onPress={open}>
          <Text style={NAME}>{tagName}</Text>
        </ButtonShell>
      ))}
      <ButtonShell
        aria-label={visitor ? G.LANG.other_personal_tags : G.LANG.my_personality_tag}
        style={[CHIP, ROUND]}
        onPress={open}
      >
        <Icon source="common_next" size={du(22)} color="#FFF" />
      </ButtonShell>
    </ScrollView>
  );
}
const CHIP = {
  ...centred,
  flexDirection: 'row',
  gap: du(8),
  height: du(52),
  marginRight: du(12),
  paddingHorizontal: du(22),
  borderRadius: du(26),
  backgroundColor: 'rgba(255,255,255,0.22)',
} as const;
const ADD = { alignSelf: 'flex-start' } as const;
const ROUND = { width: du(52), paddingHorizontal: 0 };
const NAME = { fontSize: du(25), color: '#FFF' };
