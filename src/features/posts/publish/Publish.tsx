import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import {
  Image,
  onBackPress,
  ScrollView,
  Text,
  TextInput,
  TouchableOpacity,
  useData,
  View,
} from '../../../framework/rx';
import { CBtn_LG, CBtnShell, CSvg, transformSize as du, getStatusBarHeight, KeComps } from '../../../ui';
import { Draft, MOST_PICTURES } from './Draft';

const LONGEST = 1000;

/** Writes a short post with pictures. */
export default function Publish({ route, navigation }: ScreenProps): ReactNode {
  const { circle } = (route.params ?? {}) as { circle?: { circleId?: number | string; name?: string } };
  const [draft] = useState(() => new Draft());
  useData(draft);
  const isSending = draft.data.phase === 'sending';

  const leave = (): void => {
    draft.keep();
    navigation.goBack();
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the draft stays the same for as long as the screen.
  useEffect(() => {
    void draft.restore();
    return onBackPress(() => {
      leave();
      return true;
    });
  }, []);

  const publish = async (): Promise<void> => {
    try {
      await draft.publish(circle);
      KeComps.Tools.KeMsg(G.LANG.publish_success);
      ke.emit('PUBLISH_SUCCESS');
      ke.emitter.emit('FORCE_REFRESH_POST_LIST');
      navigation.goBack();
    } catch (error) {
      G.biCommunity.event('publish_fail', { publish_type: 2 });
      G.log.warn('The post was not published', error);
      ke.MSG.show(G.LANG.send_fail_retry);
    }
  };

  return (
    <View style={{ flex: 1, backgroundColor: '#fff', paddingTop: getStatusBarHeight() }}>
      <View style={BAR}>
        <TouchableOpacity accessibilityRole="button" style={{ padding: du(12) }} onPress={leave}>
          <Text style={{ fontSize: du(30), color: '#6E6E86' }}>{G.LANG.cancel}</Text>
        </TouchableOpacity>
        <CBtn_LG
          title={G.LANG.post}
          disabled={draft.isEmpty || isSending}
          titleStyle={{ fontSize: du(28) }}
          style={{ width: du(150), height: du(64) }}
          onPress={() => void publish()}
        />
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ padding: du(32), gap: du(28) }}>
        <TextInput
          autoFocus
          multiline
          editable={!isSending}
          value={draft.text}
          maxLength={LONGEST}
          placeholder={G.LANG.comment_v2}
          placeholderTextColor="#B4B4C4"
          aria-label={G.LANG.comment_v2}
          style={FIELD}
          onChangeText={(content) => draft.setData({ content })}
        />
        <Pictures draft={draft} isLocked={isSending} />
      </ScrollView>
    </View>
  );
}

function Pictures({ draft, isLocked }: { draft: Draft; isLocked: boolean }): ReactNode {
  const pick = (): void =>
    G.ImagePickerUtil.openPicker({ imageCount: MOST_PICTURES - draft.pictures.length }, (error, files) => {
      if (!ke.isError(error) && files) draft.add(files);
    });
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: du(14), opacity: isLocked ? 0.6 : 1 }}>
      {draft.pictures.map((file) => (
        <View key={file.uri} style={CELL}>
          <Image source={{ uri: file.uri }} resizeMode="cover" style={{ width: '100%', height: '100%' }} />
          {!isLocked && (
            <CBtnShell aria-label={G.LANG.common_btn_del} style={CROSS} onPress={() => draft.remove(file)}>
              <CSvg source="common_close_white" size={du(24)} />
            </CBtnShell>
          )}
        </View>
      ))}
      {draft.pictures.length < MOST_PICTURES && !isLocked && (
        <CBtnShell aria-label={G.LANG.add_image} style={[CELL, ADD]} onPress={pick}>
          <CSvg source="common_add_images" size={du(60)} />
        </CBtnShell>
      )}
    </View>
  );
}

const BAR = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingHorizontal: du(24),
  height: du(96),
} as const;
const FIELD = {
  minHeight: du(260),
  fontSize: du(32),
  lineHeight: du(48),
  color: '#222',
  textAlignVertical: 'top',
  ...({ outlineStyle: 'none' } as object),
} as const;
const CELL = { width: du(218), height: du(218), borderRadius: du(20), overflow: 'hidden' } as const;
const ADD = { alignItems: 'center', justifyContent: 'center', backgroundColor: '#F4F4F8' } as const;
const CROSS = {
  position: 'absolute',
  right: du(8),
  top: du(8),
  width: du(44),
  height: du(44),
  borderRadius: du(22),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(0,0,0,0.5)',
} as const;
