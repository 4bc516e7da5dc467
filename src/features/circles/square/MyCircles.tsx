/*
 * Draws the panel of the user's circles: a heading that leads to the sorting page and to the
 * records of applications, and below it pages of logos that can be swiped. MyCircleBlock puts an
 * entry for creating a circle before the circles and cuts the result into pages, and Cell draws
 * either kind of entry. Without circles a single line invites the user to join or create one. The
 * constants for the width depend on one another, so the logos line up with the heading.
 */
import type { ReactNode } from 'react';
import type { CircleInfo } from '../../../data/requests/circles';
import { G } from '../../../framework';
import { Image, LinearGradient, screen, Text, View } from '../../../framework/rx';
import { Button, ButtonShell, CacheImage, du, Pages } from '../../../ui';
import { MoreLink } from '../../../ui/buttons/MoreLink';
import { GREY_850, VIOLET } from '../../../ui/colours';
import { centred, disc, row, spread } from '../../../ui/layout';
import { tileWidth } from '../../../ui/tiles';
import { createOwnCircle } from '../createOwnCircle';

/**
 * Two rows of IN_A_ROW; the entry for a new circle takes one of the ten places.
 */
const ON_A_PAGE = 10;
const IN_A_ROW = 5;

/**
 * Stands among the circles as a plain string, and comparing with it tells TypeScript which kind an
 * entry is.
 */
const NEW = 'new';
type Entry = CircleInfo | typeof NEW;

/**
 * The height is fixed so that rows stay even: 100 for the logo, 10 for the gap and two lines of 28
 * give CELL_HEIGHT, 166.
 */
function Cell({ entry }: { entry: Entry }): ReactNode {
  const isNew = entry === NEW;
  const press = isNew
    ? createOwnCircle
    : () => G.moduleMgr.push('CircleDetail', { param: { circleId: entry.circleId } });
  const name = isNew ? G.LANG.create_circle : entry.name;
  return (
    <ButtonShell aria-label={name} style={{ alignItems: 'center', gap: du(10), height: CELL_HEIGHT }} onPress={press}>
      {isNew ? (
        <View style={[LOGO, centred, { backgroundColor: 'rgba(255,255,255,0.6)' }]}>
          <Image source="circle_add" style={{ width: du(48), height: du(48) }} />
        </View>
      ) : (
        <View>
          <CacheImage source={{ uri: entry.icon }} resizeMode="cover" style={LOGO} />
          {!!entry.isMine && (
            <View style={OWN}>
              <Image source="circle_my_small" tintColor="#FFF" style={{ width: du(22), height: du(22) }} />
            </View>
          )}
        </View>
      )}
      <Text numberOfLines={2} style={{ fontSize: du(22), lineHeight: du(28), color: GREY_850, textAlign: 'center' }}>
        {name}
      </Text>
    </ButtonShell>
  );
}

function MyCircleBlock({ data }: { data: readonly CircleInfo[] }): ReactNode {
  if (!data.length) {
    return (
      <View style={{ ...centred, flexDirection: 'row', gap: du(14), height: du(64) }}>
        <Text style={{ fontSize: du(26), color: GREY_850 }}>{`${G.LANG.join} ${G.LANG.or}`}</Text>
        <Button title={G.LANG.create} style={{ height: du(60), width: du(140) }} onPress={createOwnCircle} />
        <Text style={{ fontSize: du(26), color: GREY_850 }}>{G.LANG.one_circle}</Text>
      </View>
    );
  }
  // The new entry comes first, so it is on the first page however many circles follow.
  const entries: readonly Entry[] = [NEW, ...data];
  // Rounded up, so a last page may be partly filled: 9 circles make 10 entries and one page, 10
  // circles make 11 entries and two pages, the second with one entry.
  const pages = Array.from({ length: Math.ceil(entries.length / ON_A_PAGE) }, (_, at) =>
    entries.slice(at * ON_A_PAGE, (at + 1) * ON_A_PAGE),
  );
  return (
    <View style={{ marginHorizontal: -OUTSIDE }}>
      <Pages
        pages={pages}
        width={PAGE}
        renderPage={(page) => (
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: du(24) }}>
            {page.map((entry) => (
              <View key={entry === NEW ? NEW : entry.circleId} style={{ width: TILE }}>
                <Cell entry={entry} />
              </View>
            ))}
          </View>
        )}
      />
    </View>
  );
}
/** The width between the panel's paddings. */
const INSIDE = screen.width - 2 * du(32 + 24);
/** The names are wider than the logos: the page is wider too, so that the first logo stands below the heading's. */
const OUTSIDE = (INSIDE - IN_A_ROW * du(100)) / (2 * IN_A_ROW - 2);
/**
 * On a screen of 750, in the units of du, INSIDE is 750 - 112 = 638, OUTSIDE (638 - 500) / 8 =
 * 17.25 and PAGE 672.5. A fifth of that is 134.5, and a logo of 100 centred in it has 17.25 on
 * each side, just what the page sticks out.
 */
const PAGE = INSIDE + 2 * OUTSIDE;
const TILE = tileWidth(IN_A_ROW, PAGE);

/** The user's own circles, above the popular ones. */
export function MyCirclesPanel({ circles }: { circles: readonly CircleInfo[] }): ReactNode {
  const order = (): void => {
    G.moduleMgr.navigate('EditSpecialCircleList', { param: {} });
    G.biCommunity.event('click_circle_sort');
  };
  return (
    <LinearGradient colors={['#E4E3FF', '#FBE9FF']} angle={120} style={PANEL}>
      <View style={spread}>
        <ButtonShell aria-label={G.LANG.my_circle} style={LINE} onPress={order}>
          <Image source="my_circle_logo" style={{ width: du(40), height: du(40) }} />
          <Text style={{ fontSize: du(30), fontWeight: '700', color: GREY_850 }}>{G.LANG.my_circle}</Text>
          <Image source="circle_directory" style={{ width: du(30), height: du(30) }} />
        </ButtonShell>
        <MoreLink title={G.LANG.apply_record} onPress={() => G.moduleMgr.navigate('CircleAuditRecords')} />
      </View>
      <MyCircleBlock data={circles} />
    </LinearGradient>
  );
}

/** With two lines for the name. */
const CELL_HEIGHT = du(166);
const LINE = { ...row, gap: du(10) } as const;
/**
 * The margin of 32 and the padding of 24 are counted in INSIDE too, so they must change together.
 */
const PANEL = { gap: du(20), marginHorizontal: du(32), marginVertical: du(16), padding: du(24), borderRadius: du(28) };
/**
 * The width of 100 is repeated in OUTSIDE; with another size there, the first logo would no longer
 * stand below the heading's.
 */
const LOGO = {
  width: du(100),
  height: du(100),
  borderRadius: du(26),
  overflow: 'hidden',
  borderWidth: 2,
  borderColor: '#FFF',
} as const;
/**
 * Sticks out 8 beyond the logo's corner. It therefore lies beside the image in a View of its own,
 * as the overflow of LOGO would cut it off.
 */
const OWN = {
  ...disc(36),
  ...centred,
  position: 'absolute',
  right: du(-8),
  bottom: du(-8),
  backgroundColor: VIOLET,
} as const;
