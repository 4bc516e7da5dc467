import { GAME_SIGNS } from '../catalogue/icons';
import { COLOUR, markup, type Weight, weightOf } from '../look';
import { GLYPHS, pick } from './words';

/** The shapes of icons whose name doesn't say what they show. */
const SHAPES: Readonly<Record<string, string>> = {
  ...GAME_SIGNS,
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
  home_task: 'clipboard-text',
  home_preference: 'sliders-horizontal',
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
  bag_costume: 'coat-hanger',
  bag_voucher: 'ticket',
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
  [/^(add|home_task|home_preference|party_leaderboard)$/, COLOUR.ink, 'regular'],
  [/blue_boy|common_boy|gender_boy|card_boy/, '#7087FF', 'bold'],
  [/pink_girl|common_girl|gender_girl|card_girl/, '#FF88B6', 'bold'],
  [/error|fail|warn/, '#F54646', 'fill'],
  [/success|verified$|img_icon_choose/, '#28C648', 'fill'],
  [/^party_type_/, COLOUR.main, 'fill'],
  // On videos and recordings, whatever they show.
  [/^(home_video_pause|party_focus_broadcast)$/, COLOUR.line, 'fill'],
  [/^mine_|purple|delete/, COLOUR.line, 'duotone'],
];

/** The icons whose markup has a box of its own, by the side of the square. */
const SQUARES: Readonly<Record<number, string>> = {
  8: 'common_boy common_girl common_party_add',
  10: 'common_blue_boy common_pink_girl',
  14: 'common_go_purple',
  16: 'common_artist common_back_white common_camera common_close common_more_grey common_next',
  18: 'common_close_grey common_question_grey_dark',
  20: `common_back common_close_white common_delete_purple common_direction common_eye_close common_eye_open common_more
    common_original_download`,
  23: 'common_error common_mess',
  24: 'common_close_mask',
  30: 'common_close_black common_close_white_mask',
  32: 'common_download',
  36: 'common_add_images',
  44: 'common_default',
};
const BOXES = new Map<string, readonly [width: number, height: number]>([
  ...Object.entries(SQUARES).flatMap(([side, names]) =>
    names.split(/\s+/).map((name) => [name, [Number(side), Number(side)]] as const),
  ),
  ['common_close_round', [33, 32]],
  ['common_img_fail', [60, 52]],
]);

/** An icon as SVG markup with explicit fills, whose colours a screen can change. */
export function drawIcon(name: string): string {
  const shape = SHAPES[name.replace(/_active$/, '')] ?? pick(GLYPHS, name) ?? 'sparkle';
  const [, colour, weight] = INKS.find(([pattern]) => pattern.test(name)) ?? [null, COLOUR.line, 'duotone' as Weight];
  // The plus in the top row of a main tab is as thin as the icons there.
  return markup(shape, colour, name === 'add' ? weight : weightOf(shape, weight), BOXES.get(name));
}
