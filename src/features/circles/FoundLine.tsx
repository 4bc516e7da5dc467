import { type ReactNode, useState } from 'react';
import { G } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import { ButtonShell, du, Marked } from '../../ui';
import { GREY_550, GREY_850, VIOLET_BACKGROUND } from '../../ui/colours';
import { centred, disc, row } from '../../ui/layout';
import { translateOrTell } from '../../ui/texts/translation';

interface FoundLineProps {
  icon: string;
  name: string;
  /** The search word. */
  word?: string;
  note?: string;
  noteColour?: string;
  /** The page's name in the statistics about translations. */
  position: string;
  onPress: () => void;
}
/** A search result; where users have many languages, its name can be translated. */
export function FoundLine({
  icon,
  name,
  word,
  note,
  noteColour = GREY_550,
  position,
  onPress,
}: FoundLineProps): ReactNode {
  const [translated, setTranslated] = useState<string>();
  const translate = async (): Promise<void> =>
    setTranslated(translated === undefined ? await translateOrTell(name, position) : undefined);
  return (
    <View style={ROW}>
      <View style={{ flex: 1 }}>
        <ButtonShell aria-label={name} style={MAIN} onPress={onPress}>
          <View style={SIGN}>
            <Image source={icon} style={{ width: du(34), height: du(34) }} />
          </View>
          <Marked text={translated ?? name} word={word} numberOfLines={2} style={NAME} />
          {!!note && <Text style={{ fontSize: du(24), color: noteColour }}>{note}</Text>}
        </ButtonShell>
      </View>
      {!G.appInfo.isCN && (
        <ButtonShell hitSlop={du(12)} onPress={translate}>
          <Text style={{ fontSize: du(22), color: GREY_550 }}>
            {translated === undefined ? G.LANG.look_translate : G.LANG.look_origin}
          </Text>
        </ButtonShell>
      )}
    </View>
  );
}
const NAME = { flex: 1, fontSize: du(29), lineHeight: du(40), color: GREY_850 } as const;
const SIGN = { ...centred, ...disc(72), marginHorizontal: du(12), backgroundColor: VIOLET_BACKGROUND } as const;
const ROW = { ...row, gap: du(16), paddingHorizontal: du(24) } as const;
const MAIN = { ...row, gap: du(20), minHeight: du(112) } as const;
