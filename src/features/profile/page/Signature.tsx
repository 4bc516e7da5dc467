import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model';
import { ButtonShell, du } from '../../../ui';
import { GREY_550, GREY_850, VIOLET_TEXT } from '../../../ui/colours';

const SHORT = 2;
const LONG = 10;

/** The user's description: two lines, and the rest on request. */
export function Signature({ personalInfoCtrl }: { personalInfoCtrl: PersonalInfoCtrl }): ReactNode {
  const { accountInfoCtrl: account } = personalInfoCtrl;
  useData(account, ['signature']);
  const text = (account.data.signature ?? '').replace(/^[\r\n]+|[\r\n]+$/g, '');
  return (
    <View style={BOX}>
      <Image source="hp_yh" tintColor="#8783F4" resizeMode="contain" style={QUOTE} />
      <View style={{ flex: 1, pointerEvents: 'box-none' }}>
        {text ? <Words key={text} text={text} /> : <Text style={[TEXT, NOTHING]}>{G.LANG.no_signature_tips}</Text>}
      </View>
    </View>
  );
}

function Words({ text }: { text: string }): ReactNode {
  /** Undefined until the full text has been measured. */
  const [isLong, setLong] = useState<boolean>();
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={{ pointerEvents: isLong ? 'box-none' : 'none' }}>
      <Text numberOfLines={isOpen ? LONG : SHORT} style={TEXT}>
        {text}
      </Text>
      {isLong === undefined && (
        // An invisible copy, as phones don't report what a shortened text lacks.
        <Text
          aria-hidden
          style={[TEXT, UNSEEN]}
          onLayout={({ nativeEvent }) => setLong(nativeEvent.layout.height > SHORT * LINE + LINE / 2)}
        >
          {text}
        </Text>
      )}
      {isLong && (
        <ButtonShell
          aria-expanded={isOpen}
          hitSlop={du(16)}
          style={{ alignSelf: 'flex-end' }}
          onPress={() => setOpen(!isOpen)}
        >
          <Text style={{ fontSize: du(26), color: VIOLET_TEXT }}>
            {isOpen ? G.LANG.party_title_close_no : G.LANG.readmore}
          </Text>
        </ButtonShell>
      )}
    </View>
  );
}
const LINE = du(44);
const BOX = {
  flexDirection: 'row',
  gap: du(16),
  paddingHorizontal: du(32),
  paddingTop: du(30),
  paddingBottom: du(22),
  pointerEvents: 'box-none',
} as const;
/** The picture is a closing mark; turned over, it opens the sentence. */
const QUOTE = {
  width: du(36),
  height: du(30),
  marginTop: du(6),
  opacity: 0.5,
  transform: [{ rotate: '180deg' }],
} as const;
const TEXT = { color: GREY_850, fontSize: du(31), lineHeight: LINE };
const UNSEEN = { position: 'absolute', left: 0, right: 0, opacity: 0 } as const;
const NOTHING = { color: GREY_550 };
