import { COLOUR, markup, type Weight, weightOf } from '../look';
import { GLYPHS, pick } from './words';

/** Icons whose shape their name alone does not tell. */
const SHAPES: Readonly<Record<string, string>> = {
  home: 'house',
  find: 'compass',
  party: 'microphone-stage',
  message: 'chat-circle-dots',
  mine: 'user-circle',
  add: 'plus',
  common_add_images: 'image-square',
  common_artist: 'seal-check',
  common_back_white: 'caret-left',
  common_default: 'user-circle',
  common_direction: 'question',
  common_img_fail: 'image-broken',
  common_mess: 'chat-circle-dots',
  common_next: 'caret-right',
  common_go_purple: 'caret-right',
  common_random: 'shuffle',
  common_party_add: 'plus',
  common_search_delete: 'x-circle',
  common_delete_purple: 'trash',
  common_triangle: 'caret-down',
  common_warn: 'warning-circle',
  home_dating_all: 'squares-four',
  home_dating_expand: 'corners-out',
  home_location: 'map-pin',
  home_new_select: 'check-circle',
  home_talvine_go: 'caret-right',
  home_talvine_word: 'keyboard',
  home_talvine_word_full: 'keyboard',
  home_star_music: 'music-notes',
  home_star_music_close: 'speaker-slash',
  message_lock: 'lock-simple',
  message_more: 'plus-circle',
  message_more_shut: 'x-circle',
  message_send: 'paper-plane-tilt',
  message_hello: 'hand-waving',
  guide_swipe_up: 'hand-pointing',
  message_setup: 'gear-six',
  message_system: 'bell',
  message_activity: 'confetti',
  message_exchange_answer: 'chats-circle',
  message_game: 'game-controller',
  message_party_game: 'game-controller',
  message_picture_video_option: 'video-camera',
  party_bgm_top: 'music-notes',
  party_customize: 'sliders-horizontal',
  party_triangle: 'caret-down',
  party_wave: 'waveform',
  party_silence: 'speaker-slash',
  mine_lv: 'medal',
  mine_task: 'list-checks',
  mine_income: 'wallet',
  mine_new: 'sparkle',
  mine_label_editor: 'tag',
};
const INKS: readonly (readonly [RegExp, string, Weight])[] = [
  [/_active$/, COLOUR.main, 'fill'],
  [/^(home|find|party|message|mine)$/, COLOUR.idle, 'regular'],
  [/white/, '#FFFFFF', 'regular'],
  [/grey|default|img_fail|unchoose/, COLOUR.idle, 'regular'],
  [/black|^common_(back|close|more|search|direction|next|download)$/, COLOUR.ink, 'regular'],
  [/blue_boy|common_boy|gender_boy|card_boy/, '#7087FF', 'bold'],
  [/pink_girl|common_girl|gender_girl|card_girl/, '#FF88B6', 'bold'],
  [/error|fail|warn|report/, '#F54646', 'fill'],
  [/success|verified$|img_icon_choose/, '#28C648', 'fill'],
  [/^mine_|purple|delete/, COLOUR.line, 'duotone'],
];

/** An icon as SVG text with explicit fills, which a screen may recolour. */
export function drawIcon(name: string): string {
  const shape = SHAPES[name.replace(/_active$/, '')] ?? pick(GLYPHS, name) ?? 'sparkle';
  const [, colour, weight] = INKS.find(([pattern]) => pattern.test(name)) ?? [null, COLOUR.line, 'duotone' as Weight];
  return markup(shape, colour, weightOf(shape, weight));
}
