import { PARTY_GAMES } from '../../src/data/config/parties';

const NAMES = `
  common_add_images common_artist common_back common_back_white common_blue_boy common_boy common_camera
  common_close common_close_black common_close_grey common_close_mask common_close_round common_close_white
  common_close_white_mask common_default common_delete_purple common_direction common_download common_error
  common_eye_close common_eye_open common_girl common_go_purple common_img_fail common_mess common_more
  common_more_grey common_next common_original_download common_party_add common_pink_girl
  common_question_grey_dark common_question_grey_light common_question_white common_random common_release_prompt
  common_search common_search_delete common_search_grey common_service common_success common_topic common_triangle
  common_warn error_red img_icon_choose img_icon_unchoose circle_top add emoji guide_swipe_up logo_circle home_backpack
  home_create home_dating_all home_dating_expand home_leaderboard home_location home_talvine home_talvine_circle
  home_talvine_close home_talvine_create home_talvine_game home_talvine_gift home_talvine_go home_talvine_mess
  home_talvine_more home_talvine_voice home_talvine_voice_full home_talvine_white home_talvine_word
  home_talvine_word_full home_new_select home_new_task home_recharge home_star_emission_icon
  home_star_extract_icon home_star_music home_star_music_close home_star_report home_task home_video
  home_video_pause home_video_start home_voice_pause home_voice_square home_voice_start message_activity
  message_add_chat message_add_friends message_card_boy message_card_gender_boy message_card_gender_girl
  message_card_girl message_exchange_answer message_exchange_answer_quick message_expression
  message_expression_switch message_fans message_game message_hello message_interaction message_lock message_more
  message_more_shut message_talvine_chat message_party message_party_game message_picture
  message_picture_video_option message_send message_setup message_system party_customize party_avatar_more
  party_bgm_top party_blacklist party_cardiac party_close party_focus_broadcast party_focus_broadcast_ing
  party_focus_party party_focus_party_ing party_gift_wall party_leaderboard party_leaderboard_icon party_manage
  party_report party_share_top party_silence party_start_background party_start_notice party_start_set
  party_triangle party_wave
  mine_backpack mine_collect mine_copy mine_customer mine_game_leaderboard mine_gift
  mine_grade mine_income mine_label_editor mine_leaderboard mine_lv mine_new mine_recharge mine_safety
  bag_costume bag_voucher home_preference
  mine_security_account mine_security_password mine_set mine_task mine_task_bg withdraw_alipay withdraw_arrow
  withdraw_customer withdraw_fail withdraw_message withdraw_success withdraw_verified withdraw_verified_fail
  withdraw_verified_success find find_active home home_active message message_active mine mine_active party
  party_active
`
  .trim()
  .split(/\s+/);
/** The signs of games for parties, with their shapes. */
export const GAME_SIGNS = Object.fromEntries(
  Object.values(PARTY_GAMES).map(({ pictures, icon }) => [`party_type_${pictures}`, icon]),
);
/** The icons that are built into the app as SVG markup. */
export const ICONS = [...NAMES, ...Object.keys(GAME_SIGNS)];
