/*
 * Draws a form from the FIELDS table, with one text input for each entry, and gathers the texts in
 * a single object under the entries' keys. The button passes that object to onSubmit once every
 * field has been filled in. Nothing is sent from here: what happens to the texts is up to the
 * caller.
 */
import { type ReactNode, useState } from 'react';
import { worded } from '../../../../data';
import { Text, TextInput, View } from '../../../../framework/rx';
import { Button, du } from '../../../../ui';
import { BACKGROUND, GREY_800 } from '../../../../ui/colours';
import { FormScroll, GROWING } from '../../../../ui/kit/FormScroll';
import { SheetHeader } from '../../topics/SheetHeader';

/**
 * The keys also make up the Written type, so a new entry gets its input, its place in the result
 * and the duty to be filled in without further changes. An entry without longest has no limit on
 * its length.
 */
const FIELDS = [
  { key: 'name', title: '歌曲名称', hint: '50个字符以内', longest: 50 },
  { key: 'author', title: '歌曲作者', hint: '50个字符以内', longest: 50 },
  { key: 'lyric', title: '歌曲内容', hint: '你可以输入全部歌词或高潮部分' },
  { key: 'category', title: '歌词分类', hint: '选择歌曲分类' },
  { key: 'languages', title: '歌曲在哪些语种使用', hint: '50个字符以内', longest: 50 },
] as const;
/**
 * Partial because the form starts empty: a field that was not touched has no key at all.
 */
type Written = Partial<Record<(typeof FIELDS)[number]['key'], string>>;

interface FormProps {
  onBack: () => void;
  /**
   * Without it the form can be filled in, but the button stays disabled.
   */
  onSubmit?: (lyric: Written) => void;
}

/** A form for suggesting missing lyrics. */
export function LyricUploadForm({ onBack, onSubmit }: FormProps): ReactNode {
  const [written, write] = useState<Written>({});
  // Spaces alone don't count as filled in. The trimming serves only this check; onSubmit gets the
  // texts as they were typed.
  const isWhole = FIELDS.every(({ key }) => written[key]?.trim());
  return (
    <View style={{ flex: 1 }}>
      <SheetHeader title={worded('歌词上传')} onBack={onBack} />
      <FormScroll contentContainerStyle={{ padding: du(32), gap: du(28) }}>
        {FIELDS.map(({ key, title, hint, ...field }) => (
          <View key={key} style={{ gap: du(14) }}>
            <Text style={{ fontSize: du(28), fontWeight: '600', color: GREY_800 }}>{worded(title)}</Text>
            <TextInput
              aria-label={worded(title)}
              placeholder={worded(hint)}
              multiline={key === 'lyric'}
              {...GROWING}
              maxLength={'longest' in field ? field.longest : undefined}
              value={written[key]}
              onChangeText={(text) => write({ ...written, [key]: text })}
              style={[FIELD, key === 'lyric' && LONG]}
            />
          </View>
        ))}
        <Button
          title={worded('提交审核')}
          disabled={!isWhole || !onSubmit}
          style={{ height: du(88), borderRadius: du(44) }}
          onPress={() => onSubmit?.(written)}
        />
      </FormScroll>
    </View>
  );
}

const FIELD = {
  minHeight: du(84),
  paddingHorizontal: du(24),
  borderRadius: du(24),
  backgroundColor: BACKGROUND,
  fontSize: du(28),
  color: GREY_800,
} as const;
/**
 * Android centres the text of a tall input vertically unless told to start at the top.
 */
const LONG = { minHeight: du(240), paddingVertical: du(20), textAlignVertical: 'top' } as const;
