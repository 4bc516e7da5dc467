import { type ReactNode, useEffect, useState } from 'react';
import { LIMITS } from '../../data/config/limits';
import { G, ke } from '../../framework';
import { type Dlg, ImageBackground, KeyboardAvoidingView, ScrollView, Text, TextInput, View } from '../../framework/rx';
import { Button, ButtonShell, CacheImage, du, getStatusBarHeight, Icon, LABELS, showUploadFailure } from '../../ui';
import { BACKGROUND, GREY_550, GREY_900 } from '../../ui/colours';
import { centred, row } from '../../ui/layout';
import { useKeptInput } from '../../ui/panels';
import { CardStatus, type CardWall } from './CardWall';
import { lacksPhone } from './greet';
import { OpensWhole } from './photos';

const { shortest: SHORTEST, longest: LONGEST } = LIMITS.card;

interface PublishProps {
  wall: CardWall;
  panel: Dlg;
}
/** Creates or edits the user's card. */
export function PublishCard({ wall, panel }: PublishProps): ReactNode {
  const { own } = wall.data;
  const oldContent = own?.data.content ?? '';
  const oldImageUrl = own?.data.imageUrl ?? '';
  const draft = own ? undefined : wall.draft;
  const [content, setContent] = useState(draft?.content ?? oldContent);
  const [imageUrl, setImageUrl] = useState(draft?.imageUrl ?? oldImageUrl);
  const hasChanged = content !== oldContent || imageUrl !== oldImageUrl;
  const { LANG } = G;

  useKeptInput(panel, hasChanged);
  useEffect(() => {
    if (!own) wall.draft = { content, imageUrl };
  }, [wall, own, content, imageUrl]);

  const pick = (): void =>
    G.ImagePickerUtil.openPicker({ imageCount: 1, isGif: false, quality: ke.SYS.isIOS ? 10 : 25 }, (_error, files) => {
      const [file] = files ?? [];
      if (!file) return;
      G.ImagePickerUtil.uploadImage(file, G.UPLOAD.ENUM_SCENE.Dynamic_Image, { loading: true }).then(
        setImageUrl,
        showUploadFailure,
      );
    });
  const publish = (): void => {
    const isSame = !!own && !hasChanged;
    if (isSame && own.data.status === CardStatus.refused) return void ke.MSG.show(LANG.expand_audit_failed_toast);
    if (content.trim().length < SHORTEST) return void ke.MSG.show(LANG.expand_declaration_toast);
    if (lacksPhone()) return;
    wall.publish({ content: content.trim(), imageUrl, ...(isSame && { isSame: 1 }) }, (isSent) => {
      if (!isSent) return;
      wall.draft = undefined;
      panel.close();
    });
  };
  return (
    <KeyboardAvoidingView behavior="padding" style={IN_SIGHT}>
      <ImageBackground source="dating_card_bg" resizeMode="stretch" style={SHEET}>
        <Text style={TITLE}>{LANG.expand_expansion_card}</Text>
        <ButtonShell aria-label={LABELS.close} hitSlop={du(20)} style={CLOSE} onPress={() => panel.close()}>
          <Icon source="common_close" size={du(32)} />
        </ButtonShell>
        <View role="dialog" aria-label={LANG.expand_expansion_card} style={BOX}>
          <ScrollView style={SHRINKING} showsVerticalScrollIndicator={false}>
            <View style={FIELD}>
              <TextInput
                multiline
                value={content}
                maxLength={LONGEST}
                placeholder={LANG.expand_card_default1}
                aria-label={LANG.expand_card_default1}
                onChangeText={(text) => setContent(text.replace(/\s*[\r\n]+\s*/g, ' '))}
                style={INPUT}
              />
              <Text style={COUNT}>{`(${content.length}/${LONGEST})`}</Text>
            </View>
            <View style={[row, { gap: du(20), marginTop: du(40) }]}>
              {imageUrl ? (
                <View>
                  <OpensWhole imageUrl={imageUrl}>
                    <CacheImage source={{ uri: imageUrl }} resizeMode="cover" style={PHOTO} />
                  </OpensWhole>
                  <ButtonShell
                    aria-label={LANG.common_btn_del}
                    hitSlop={du(16)}
                    style={REMOVE}
                    onPress={() => setImageUrl('')}
                  >
                    <Icon source="common_search_delete" size={du(44)} />
                  </ButtonShell>
                </View>
              ) : (
                <ButtonShell aria-label={LANG.expand_card_default3} style={PHOTO} onPress={pick}>
                  <Icon source="common_add_images" size={du(60)} />
                </ButtonShell>
              )}
              <Text style={HINT}>{LANG.expand_card_default3}</Text>
            </View>
          </ScrollView>
          <Button title={LANG.publish} disabled={!content} style={PUBLISH} onPress={publish} />
        </View>
      </ImageBackground>
    </KeyboardAvoidingView>
  );
}

/** On small phones the keyboard leaves no room for all of it: the field and the photo can be scrolled. */
const IN_SIGHT = { maxHeight: '100%', paddingTop: getStatusBarHeight() } as const;
const SHEET = { width: du(636), padding: du(22), borderRadius: du(36), overflow: 'hidden', flexShrink: 1 } as const;
const SHRINKING = { flexGrow: 0, flexShrink: 1 } as const;
const TITLE = { fontSize: du(34), lineHeight: du(48), fontWeight: '700', color: GREY_900, margin: du(18) } as const;
const CLOSE = { position: 'absolute', top: du(44), right: du(36) } as const;
const BOX = { padding: du(32), borderRadius: du(24), backgroundColor: '#FFF', flexShrink: 1 };
const FIELD = { padding: du(20), borderRadius: du(16), backgroundColor: BACKGROUND };
const INPUT = {
  height: du(152),
  padding: 0,
  fontSize: du(28),
  lineHeight: du(38),
  color: GREY_900,
  backgroundColor: 'transparent',
  textAlignVertical: 'top',
} as const;
const COUNT = { fontSize: du(22), color: GREY_550, textAlign: 'right' } as const;
const PHOTO = {
  width: du(176),
  height: du(176),
  borderRadius: du(16),
  overflow: 'hidden',
  ...centred,
  backgroundColor: BACKGROUND,
} as const;
const REMOVE = { position: 'absolute', top: -du(14), right: -du(14) } as const;
const HINT = { flex: 1, fontSize: du(24), lineHeight: du(34), color: GREY_550 } as const;
const PUBLISH = { width: du(400), height: du(92), marginTop: du(40), alignSelf: 'center' } as const;
