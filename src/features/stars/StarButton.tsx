import type { ReactNode } from 'react';
import { inParentheses, worded } from '../../data/lang/wording';
import { G, ke } from '../../framework';
import { Image, LinearGradient, type StyleInput, Text, useData, View } from '../../framework/rx';
import { AudibleShell, du } from '../../ui';
import { OFF_GRADIENT, OFF_TEXT } from '../../ui/colours';
import { centred, row } from '../../ui/layout';
import { freeLeft, isCounted, priceOf, type StarAction } from './actions';
import type { SkyProps } from './StarrySky';

const LABELS = { emit: 'star_emit_starlight', pick: 'star_harvest_starlight' } as const;
const COLOURS = { emit: ['#C6438A', '#8A5CE0'], pick: ['#4F6BE2', '#7C5CE6'] } as const;

interface Props extends SkyProps {
  action: StarAction;
  /** There is nothing to send yet. */
  disabled?: boolean;
  style?: StyleInput;
  onPress: () => void;
}
/** The button that sends or catches a star, with the number of free ones left today or the price. */
export function StarButton({ action, starCtrl: sky, disabled, style, onPress }: Props): ReactNode {
  useData(sky, ['hasMusic', 'isSending']);
  const isSending = !!sky.data.isSending;
  const color = disabled ? OFF_TEXT : '#FFF';
  useData(G.starrySkyCtrl, ['starCount', 'pickStarCount', 'emissionFreeCount', 'extractFreeCount']);
  const num = freeLeft(action);
  const isPaid = isCounted() && !num;
  const label = G.LANG[LABELS[action]];
  return (
    <View style={{ flex: 1 }}>
      <AudibleShell
        aria-label={label}
        music={{ canPlay: !!sky.data.hasMusic }}
        disabled={disabled || isSending}
        onPress={onPress}
      >
        <LinearGradient
          colors={disabled ? OFF_GRADIENT : COLOURS[action]}
          angle={120}
          style={[BUTTON, isSending && { opacity: 0.46 }, style]}
        >
          <Text style={{ color, fontSize: du(30), fontWeight: '700' }}>{label}</Text>
          <View style={{ ...row, gap: du(4) }}>
            <Text style={[HINT, { color }]}>
              {num > 0 && inParentheses(ke.STR.placeholder(G.LANG.remaining_times, { num }))}
              {isPaid && `${worded('（', '(')}${priceOf(action)}`}
            </Text>
            {isPaid && (
              <>
                <Image source="cztc_zs" style={{ width: du(24), height: du(24) }} />
                <Text style={[HINT, { color }]}>{`${G.LANG.several_times}${worded('）', ')')}`}</Text>
              </>
            )}
          </View>
        </LinearGradient>
      </AudibleShell>
    </View>
  );
}
const HINT = { fontSize: du(22) };
const BUTTON = { ...centred, gap: du(4), height: du(124), borderRadius: du(62) } as const;
