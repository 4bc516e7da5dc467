import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Text, View } from '../../framework/rx';
import { isOwnId } from '../../model/account/own';
import { ButtonShell, du, FramedAvatar, Icon, openUser, starSignName, Translated } from '../../ui';
import { GREY_550, GREY_900 } from '../../ui/colours';
import { row } from '../../ui/layout';
import { distanceOrActivity } from '../../ui/people/distance';
import { CardSexAndAge } from '../../ui/people/SexAndAge';
import { shortenText } from '../../ui/texts/shorten';
import type { Entry } from './CardWall';
import { cardMenu, useNameOf } from './people';
import { CardPhoto } from './photos';
import { countPress, SayHi } from './SayHi';

const LONGEST_IN_CHINA = 70;
/** The cards' texts in the statistics about translations. */
export const TRANSLATED = '扩列卡内容';
/** Whether the text of a card can be translated for the user. */
export const isForeign = ({ lang }: Entry['card']): boolean =>
  G.isZirvol && !!lang && lang !== G.sdkCfg.appConfigData.rnLang;

function Words({ card }: { card: Entry['card'] }): ReactNode {
  const { content = '' } = card;
  const text = G.appInfo.isCN ? shortenText(content, LONGEST_IN_CHINA) : content;
  return <Translated place={TRANSLATED} text={text} isOff={!isForeign(card)} style={WORDS} />;
}

/** A user's card with their profile data and text. */
export function WallCard({ entry }: { entry: Entry }): ReactNode {
  const { owner, card } = entry;
  const { accountId, cardType } = owner.data;
  const name = useNameOf(owner);
  const visit = (): void => {
    countPress(entry, false, '用户信息');
    openUser({ accountId });
  };
  return (
    <View style={CARD}>
      <View style={{ flex: 1, gap: du(20) }}>
        <View style={ROW}>
          <FramedAvatar isCard data={owner} size={76} onPress={visit} />
          <View style={{ flex: 1 }}>
            <View style={[row, { gap: du(8) }]}>
              <Text numberOfLines={1} style={NAME}>
                {name}
              </Text>
              <CardSexAndAge accountInfoCtrl={owner} />
            </View>
            <Text numberOfLines={1} style={SMALL}>
              {[starSignName(owner.data.constellation), distanceOrActivity(owner.data, true)]
                .filter(Boolean)
                .join(' · ')}
            </Text>
          </View>
        </View>
        <View style={{ flex: 1, alignItems: 'flex-start' }}>
          <Words card={card} />
        </View>
        <View style={ROW}>
          {!isOwnId(accountId) && <SayHi entry={entry} />}
          <ButtonShell
            aria-label={G.LANG.more}
            hitSlop={du(20)}
            onPress={() => cardMenu.show({ userInfo: owner.data })}
          >
            <Icon source="common_more" size={du(36)} color={GREY_550} />
          </ButtonShell>
        </View>
      </View>
      {!!card.imageUrl && <CardPhoto source={card.imageUrl} accountId={accountId} cardType={cardType} style={PHOTO} />}
    </View>
  );
}

const CARD = {
  flexDirection: 'row',
  gap: du(24),
  padding: du(28),
  borderRadius: du(24),
  backgroundColor: '#FFF',
} as const;
/** Beside the text, as high as a card with two lines. */
const PHOTO = { width: du(224), height: du(270), borderRadius: du(20) };
const ROW = { ...row, gap: du(32) } as const;
const NAME = { fontSize: du(30), lineHeight: du(42), fontWeight: '600', flexShrink: 1, color: GREY_900 } as const;
const SMALL = { fontSize: du(22), lineHeight: du(30), color: '#5B6CB0' };
/** A long address must not run out of the card. */
const WORDS = { maxWidth: '100%', fontSize: du(32), lineHeight: du(44), color: GREY_900 } as const;
