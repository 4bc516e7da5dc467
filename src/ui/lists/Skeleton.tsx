import type { ReactNode } from 'react';
import { G } from '../../framework';
import { View } from '../../framework/rx';
import { du } from '../design';
import { disc, row, topCorners } from '../layout';
import { Loop } from '../motion/Loop';

const BREATH_MS = 1600;
const BREATH = [{ opacity: 1 }, { opacity: 0.45 }, { opacity: 1 }];
/** Pale on white and lilac, and still visible on the dark panels of a party. */
const SHADE = { backgroundColor: 'rgba(130,120,215,0.16)' };

/** Says that something is loading; its content stands for what comes. */
const Skeleton = ({ children }: { children: ReactNode }): ReactNode => (
  <View role="progressbar" aria-label={G.LANG.effort_to_load}>
    {children}
  </View>
);
/** Pale shapes that breathe quietly until what they stand for has loaded. */
export const Breathing = ({ children }: { children: ReactNode }): ReactNode => (
  <Loop isEased poses={BREATH} ms={BREATH_MS}>
    {children}
  </Loop>
);

const Words = ({ width, isSmall }: { width: `${number}%`; isSmall?: boolean }): ReactNode => (
  <View style={[SHADE, { width, height: du(isSmall ? 20 : 28), borderRadius: du(14) }]} />
);

const ROWS = Array.from({ length: 12 }, (_, at) => at);
/** Stands for rows with a picture, a name and a line below it. */
export const SkeletonRows = ({ isCard }: { isCard?: boolean }): ReactNode => (
  <Skeleton>
    <View style={isCard && CARD}>
      <Breathing>
        {ROWS.map((at) => (
          <View key={at} style={ROW}>
            <View style={[disc(96), SHADE]} />
            <View style={{ flex: 1, gap: du(18) }}>
              <Words width={at % 2 ? '34%' : '42%'} />
              <Words isSmall width={at % 3 ? '64%' : '52%'} />
            </View>
          </View>
        ))}
      </Breathing>
    </View>
  </Skeleton>
);

interface SkeletonPostProps {
  /** Its content is as wide as the card, as on the post's own page. */
  isFull?: boolean;
  hasPicture?: boolean;
}
const Post = ({ isFull, hasPicture = true }: SkeletonPostProps): ReactNode => (
  <View style={POST}>
    <Breathing>
      <View style={HEAD}>
        <View style={[disc(84), SHADE]} />
        <View style={{ flex: 1, gap: du(14) }}>
          <Words width="30%" />
          <Words isSmall width="18%" />
        </View>
      </View>
      <View style={[BODY, !isFull && BESIDE_HEAD]}>
        <Words width="92%" />
        <Words width="60%" />
        {hasPicture && <View style={[SHADE, PICTURE]} />}
      </View>
    </Breathing>
  </View>
);
export const SkeletonPost = (props: SkeletonPostProps): ReactNode => (
  <Skeleton>
    <Post {...props} />
  </Skeleton>
);
export const SkeletonPosts = (): ReactNode => (
  <Skeleton>
    <Post />
    <Post hasPicture={false} />
    <Post />
  </Skeleton>
);

const CARD = {
  marginHorizontal: du(32),
  marginTop: du(16),
  ...topCorners(du(32)),
  backgroundColor: '#FFF',
} as const;
const ROW = { ...row, gap: du(20), height: du(146), paddingHorizontal: du(24) } as const;
const POST = { marginBottom: 8, padding: du(32), backgroundColor: '#FFF' } as const;
const HEAD = { ...row, gap: 10 } as const;
const BODY = { gap: du(20), marginTop: du(28) } as const;
const BESIDE_HEAD = { marginLeft: du(84) + 10 };
const PICTURE = { height: du(424), borderRadius: du(24) } as const;
