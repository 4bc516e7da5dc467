import type { ReactNode } from 'react';
import { Image, type Source, View } from '../../../framework/rx';
import { du, FramedAvatar, type ShownUser } from '../../../ui';

interface DiscProps {
  user?: ShownUser;
  size: number;
  colour: string;
  /** Shown if the place is empty. */
  vacant: Source;
  vacantTint?: string;
  /** Shown over the lower edge. */
  medal?: Source;
  /** Shown around the avatar. */
  frame?: Source;
}
const RING = 7;

/** An avatar on a podium, or an empty place. */
export function Disc({ user, size, colour, vacant, vacantTint, medal, frame }: DiscProps): ReactNode {
  const [outer, half] = [du(size + 2 * RING), du(size / 2)];
  const round = { width: outer, height: outer, borderRadius: outer / 2, backgroundColor: colour };
  return (
    <View style={{ alignItems: 'center', marginBottom: medal ? du(22) : 0 }}>
      <View style={['flex_center', round]}>
        <View
          style={['flex_center', { width: du(size), height: du(size), borderRadius: half, backgroundColor: '#FFF' }]}
        >
          {user ? (
            <FramedAvatar data={user} size={size} disShowHeadFrame disShowVoiceRoomState />
          ) : (
            <Image source={vacant} tintColor={vacantTint} resizeMode="contain" style={{ width: half, height: half }} />
          )}
        </View>
        {!!frame && (
          <Image
            source={frame}
            resizeMode="contain"
            style={{ position: 'absolute', width: du(size + 50), height: du(size + 50), pointerEvents: 'none' }}
          />
        )}
      </View>
      {!!medal && <Image source={medal} resizeMode="contain" style={MEDAL} />}
    </View>
  );
}
const MEDAL = { position: 'absolute', bottom: du(-18), width: du(60), height: du(40) } as const;
