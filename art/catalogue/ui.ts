/** All pictures of the app's screens by key; one without extension is a PNG. */
export const UI_KEYS: Readonly<Record<string, string>> = {
  'Backgrounds and start pictures': `
    backpack_gift_certificate bg_update_v2 grade_bg gradient_bg2 gradient_top_bg praise_bg.jpg splash splash_cn
    task_bg user_bg user_bg_2
  `,
  'Account, login, binding and settings': `
    account agreement amazon apple bg2 bg3 bg_agreement bg_bottom bg_noradius.jpg bg_top bind_bg bind_phone
    btnicon_phone clean close_black close_white_bsns danger del_white device down edit_hp email email_pass
    evaluation_close eye_close eye_open facebook fail_bsns get_more go go_back go_to google heart help huawei
    empty_following empty_messages empty_posts empty_talk empty_fans empty_comments empty_events empty_answers
    empty_system empty_games empty_circle empty_search login_hero
    icon_checked icon_clear icon_cs icon_cs_pink icon_login icon_search idea line login_icon login_left.jpg
    login_phone login_right kesu_logo order_copy_bsns pass pass_org password privacy setting_bsns show_less
    step_done step_email step_phone step_psw success twitter user user_blue vk wechat
  `,
  'Circles and topics': `
    cheer_first_frame cheer_last_frame circle_add circle_bg.jpg circle_bg_one.jpg circle_bg_two.jpg circle_comp
    circle_del circle_detail_gradient_bg.jpg circle_directory circle_guide circle_info_bg.jpg circle_info_fans
    circle_info_post circle_info_sofa circle_my_small circle_records_op_icon circle_role_select circle_safe
    circle_tip circle_top icon_hot_fire my_circle_logo topic_detail_bg topic_icon topic_logo
    topic_sign_1 topic_sign_2 topic_sign_3 topic_sign_4 topic_sign_5 topic_sign_6 topic_sign_7 topic_sign_8
  `,
  'Common icons and controls': `
    add aite_select arrow_right audio_delete1 bg_btn_player camera_black choose_white close_white common_avatar.jpg
    common_back common_boy common_boy_new common_clearingfailed common_clearingsucceeded common_close common_girl
    common_girl_new common_loading common_message_empty common_original_download common_tick common_tick_big
    copy_white qgzx_wh delete error_red fail gif_tag gift gift_close gift_open home_add home_close hp_back hp_dhldd
    hp_gz hp_lwq_more hp_more hp_qzmore hp_szyq ic_arraw_down_white ic_arraw_right ic_arrow_down ic_btn_player
    ic_close_purple ic_trash ic_white_arraw_right icon_circle_bg.jpg icon_close icon_close_white icon_down
    icon_download_img_to_roll icon_edit icon_header_back icon_more icon_nav_more icon_photo icon_right icon_sort
    icon_sort_down icon_sort_up icon_task img_icon_choose img_icon_purple_close img_icon_unchoose
    introducers_account.jpg login_shut logo logo_circle look_origin_image message_party_go modal_close
    more_operation order_copy party_more2 party_shut party_up pass_green pending_orange publish_cancel purple_close
    recharge_plus redeem_code_question schl_close sex_boy sex_girl share_more small_triangle_down small_triangle_up
    square_arrow square_focuson talent_goto teenager_arrow trangle_down trangle_up translate translate_gray
    unbind_role vip yyxx_wc
  `,
  'Star rankings: frames, podiums, crowns': `
    qgzx_bj qgzx_cfzx_frame_mrt qgzx_cfzx_frame_sh qgzx_cfzx_frame_ss qgzx_cfzx_podium qgzx_cfzx_sf
    qgzx_lwzx_frame_mrt qgzx_lwzx_frame_sh qgzx_lwzx_frame_ss qgzx_lwzx_ncdk qgzx_lwzx_null qgzx_lwzx_podium
    qgzx_lwzx_sf qgzx_lwzx_wdpm qgzx_txhg qgzx_wz lwzx_behg lwzx_bshg lwzx_byhg lwzx_bytxwk lwzx_bywfg lwzx_dymbj
  `,
  'Dating cards': `
    dating_card_bg dating_envelope dating_envelope_light dating_envelope_title dating_exposure_entrance
    dating_exposure_entrance_new dating_first_offer dating_mask dating_text dating_title dating_yes dating_yes_top
  `,
  'Sticker board: categories and cat stickers': `
    category_cat category_dog category_orange_cat category_small emoji_delete hot_gif sbtu.gif sbye.gif scom.gif
    scry.gif scut.gif sdlk.gif sfec.gif sgls.gif sgoo.gif shlo.gif shpy.gif shug.gif shum.gif sidf.gif siou.gif
    slol.gif smad.gif snod.gif sroe.gif ssfs.gif sshh.gif sshy.gif ssip.gif sslp.gif ssnc.gif ssph.gif ssry.gif
    sthg.gif stoc.gif swhy.gif
  `,
  'Dog stickers': `
    dayt.gif dbet.gif dbwk.gif dcoy.gif dcut.gif ddis.gif dept.gif devi.gif dfrt.gif dgdn.gif dgig.gif dheh.gif
    dhpy.gif dhug.gif didf.gif dimd.gif diou.gif disp.gif dlct.gif dlic.gif dlsy.gif dmad.gif dmsy.gif dnod.gif
    dolk.gif dpad.gif dpde.gif droe.gif drub.gif druh.gif dshh.gif dsly.gif dswm.gif dtlw.gif dwik.gif dwrg.gif
  `,
  'Orange-cat stickers': `
    cang.gif catv.gif cbwk.gif cbye.gif ccis.gif ccoy.gif ccry.gif ccut.gif cdlk.gif cgig.gif cglo.gif chdh.gif
    cidf.gif ciou.gif cmad.gif cnau.gif cnod.gif cpad.gif cpaw.gif cpry.gif cpuh.gif csad.gif cshh.gif csip.gif
    cslp.gif csml.gif csnc.gif cspr.gif ctfl.gif cthg.gif ctrm.gif cwhy.gif
  `,
  'Gift boxes, guards and voice roles': `
    bg_10001 bg_10002 bg_10003 bg_10004 bg_10005 gift_box gift_dismantled_bg gift_hint gift_icon
    gift_nodismantled_bg gift_return guard_bg guard_checked guard_detail_one guard_detail_thr guard_detail_two
    guard_four guard_gift guard_one guard_relo_voice guard_thr guard_two guard_unselected guard_voice
    guard_voice_pause role_voice
  `,
  'Home page: exchange codes, star messages, hot lists, poke, visitors': `
    button_gift_exchange_code button_gift_exchange_code_copy friend_bg gift_exchange_code_top guide_ad_img
    home_backpack home_bg home_copywriting home_failstatic home_friends_background home_gesture home_leaderboard
    home_match home_match_new home_matchingstatic home_talvine_guide home_my_circle_bg home_my_circle_button
    home_point.gif home_position home_preference home_shop home_star home_star_anonymous_boy
    home_star_anonymous_girl home_star_bg.jpg home_star_box home_star_box_starlight home_star_bulletbox_emission
    home_star_bulletbox_universal home_star_emission_new home_star_emitstarlight home_star_extract
    home_star_extract_new home_star_information_a home_star_information_a2 home_star_information_a3
    home_star_information_b home_star_information_b2 home_star_information_b3 home_star_meteor home_star_meteortail
    home_star_reply home_star_starlightbottle home_star_starlightbottle_new home_star_successstatic
    home_successstatic home_task home_task_bg home_task_gift home_top_bg.jpg hot_bg1 hot_bg2 hot_bg3 hot_bg4
    hot_followed hot_icon1 hot_icon2 hot_icon3 hot_icon4 hot_no_follow intimacy_icon my_circle_bg_short
    poke_clicked_icon poke_icon.gif publish_icon redeem_code_not_join_bg visitor_chat visitor_chat_2
  `,
  'Home page entries': `
    home_new_ceramics home_new_ceramics_2 home_new_dynamic home_new_expand home_new_expand_2 home_new_expand_new
    home_new_fxq home_new_game home_new_game_area home_new_game_area_2 home_new_guide_1 home_new_guide_2
    home_new_guide_3 home_new_guide_4 home_new_hi home_new_match home_new_match_2 home_new_match_new
    home_new_talvine home_new_talvine_2 home_new_nhwc home_new_release_overseas home_new_square_voice_bg
    home_new_star home_new_star_2 home_new_star_new home_new_tabparty home_new_voice home_new_voice_bg home_new_wzq
    home_voice
  `,
  'Profile pages: gender, homepage cards, badges': `
    camera qgzx_lwzx_female_wk qgzx_lwzx_male_wk qgzx_lwzx_mrt_female qgzx_lwzx_mrt_male gender_1 gender_2
    gender_man gender_woman home_gender_female home_gender_male hp_bj hp_bjmb hp_business.jpg hp_card_1 hp_card_2
    hp_card_3 hp_card_star hp_cfbj_n hp_cfbj_y hp_closefriend_bg_1 hp_closefriend_bg_2 hp_closefriend_bg_3 hp_copy
    hp_cp_empty hp_cp_establish hp_cp_establish_bg hp_edit hp_editbj hp_lab hp_level_bg hp_lt hp_lwmx_jf hp_lwmx_gd
    hp_lwq_bj hp_lwq_kp hp_lwq_liney hp_lwq_linez hp_lwq_new hp_lwq_pfw hp_mb hp_null hp_pdz hp_pdzbjk hp_pdzjt
    hp_qz hp_gdbj_n hp_gdbj_y hp_voice__bg hp_voice__broadcast hp_voice__suspended hp_voice__waveform hp_vrz hp_xqz
    hp_yh hp_yqbfz hp_yqgd hp_yqgdz hp_yqsz ic_sex_1 ic_sex_2 ic_sex_female ic_sex_male v_purple v_purple1 v_yellow
    v_yellow1
  `,
  'Game VIP badges': `
    ic_chgy ic_chgy_vip ic_dpn ic_dpn_vip ic_planet ic_rolevip_12 ic_rolevip_16 ic_rolevip_2 ic_selfie ic_bmro
    ic_bmro_vip
  `,
  'Category icons': `
    active enjoy icon_category news propose setting
  `,
  'Intimacy, leaderboards and login': `
    intimacy_cp_bg intimacy_cp_book intimacy_cp_book_bg intimacy_cp_btn intimacy_cp_envelope intimacy_cp_icon_accept
    intimacy_cp_icon_un intimacy_cp_invite intimacy_cp_letter intimacy_cp_letter_bg.jpg intimacy_cp_lv1
    intimacy_cp_lv2 intimacy_cp_lv3 intimacy_cp_lv4 intimacy_cp_task_bg intimacy_default intimacy_default_k
    intimacy_envelope intimacy_icon_fail intimacy_icon_reject intimacy_invitation_bg intimacy_invitation_default
    intimacy_invite_bestie intimacy_invite_bg intimacy_invite_brother intimacy_invite_confidant intimacy_letter
    intimacy_letter_bg.jpg intimacy_sincere_letter intimacy_universal_bg intimacy_universal_book
    intimacy_universal_book_bg intimacy_universal_btn intimacy_universal_envelope intimacy_universal_icon_accept
    intimacy_universal_icon_un intimacy_universal_letter intimacy_universal_letter_bg.jpg intimacy_universal_lv1
    intimacy_universal_lv2 intimacy_universal_lv3 intimacy_universal_lv4 intimacy_universal_task_bg
    leaderboard_ad_bg leaderboard_ad_first leaderboard_ad_tit leaderboard_bg_1 leaderboard_bg_2 leaderboard_bg_3
    leaderboard_none leaderboard_party_bbg leaderboard_party_bg leaderboard_popularity_bbg leaderboard_popularity_bg
    leaderboard_rank_1 leaderboard_rank_2 leaderboard_rank_3 leaderboard_treasure_bbg leaderboard_treasure_bg
    leaderboard_treasure_stickers leaderboard_treasure_stickers_active login_apple login_arrow login_bg login_in
    login_invisible login_kesu login_qq login_set_bg login_triangle login_visible login_wx
  `,
  'Chat, messages and voice messages': `
    aite_tip aite_tip_all chat_add chat_down_bottom chat_gift chat_no_translate chat_no_translate_new
    chat_translated chat_translated_new create_each_follow icon_comment_msg icon_create_chat icon_follows_each
    icon_like icon_new_fans img_picker_green left_sharp_corner message message_activity message_all message_card_boy
    message_card_girl message_comment message_comment1 message_exchange_answer message_exchange_answer_bg
    message_exchange_answer_bg_hw message_exchange_answer_chat_bg message_exchange_answer_title_hw message_fans
    message_focus_me message_focus_party message_forward message_forward1 message_givelike message_hi_boy
    message_hi_expression message_hi_girl message_interaction message_like1 message_message_remind
    message_message_remind_bg message_reward message_reward1 message_star message_star_anonymous
    message_star_anonymous_new message_star_card message_star_messagebg message_star_requestbg
    message_star_window_light message_star_windowbg message_star_xing message_system message_video message_voice
    picture recharge_remind right_sharp_corner send_gray send_green video yyxx_bq yyxx_fssb yyxx_lw yyxx_sp yyxx_tt
    yyxx_ttsf yyxx_xj yyxx_ysq yyxx_ysqsf yyxx_yy
  `,
  'Dialog frames': `
    modal_common modal_poke task_receive_modal_center_arrow_left task_receive_modal_center_arrow_right
    task_receive_modal_top_gift upgrade_modal_top_gift
  `,
  'Game room (mini-games)': `
    home_talvine home_talvine_mess talvine_ban talvine_bg talvine_bt talvine_guide talvine_icon talvine_loading
    talvine_mask talvine_title
  `,
  'Party rooms': `
    lyrics_party_bg party_1 party_1_empty party_2 party_2_empty party_3 party_3_empty party_add party_add_01
    party_add_new party_announcement party_bg party_bg2 party_bgm party_blacklist party_cancel party_cardiac
    party_cardiac_bg party_cardiac_ic party_cd party_cfbj_n party_cfbj_y party_chat party_chat_bg party_chat_bubble
    party_checked party_choose party_classification_mask party_close party_conduct party_contribution party_delete
    party_dice_1 party_dice_2 party_dice_3 party_dice_4 party_dice_5 party_dice_6 party_end party_game_entrance
    party_gift party_gift_ic party_guide_attention party_horn party_chgy party_chgy_bg party_dpn party_dpn_bg
    party_ktv party_ktv_bg party_label party_label_2 party_label_3 party_leaderboard party_list party_list_loop
    party_list_loop_w party_lock party_manage party_manage_null party_mike_off party_mike_off_new party_mike_on
    party_minimize party_mora party_mora_gif.gif party_more party_more_focus party_music party_music_bg
    party_next_song party_next_song_w party_no_on party_no_translate party_on party_paper party_pause
    party_pause_black party_pause_round party_play party_play_black party_play_round party_prompt
    party_question_icon party_question_record party_quit party_radio party_radio_bg party_ranking party_ranking_bg_1
    party_report party_rock party_scissors party_search party_seat party_share party_share_top
    party_shuffle_playback party_shuffle_playback_w party_single_cycle party_single_cycle_w party_site party_sonic
    party_st_off party_st_on party_start_background party_start_checked party_start_ghpdfm party_start_image_loading
    party_start_notice party_start_set party_state_off party_state_on party_stop party_gdbj_n party_gdbj_y
    party_template_1 party_template_2 party_template_3 party_title_bg_big party_title_bg_small party_topic
    party_translate party_turn_on party_type_entrance party_vacancy party_vlmr party_vlmr_bg yyfshare_bj
  `,
  'Party prize questions': `
    party_prize_questions party_prize_rule_bg
  `,
  'Party rooms: cover, focus, new room': `
    party_blind_bg party_cover.jpg party_focus party_focus_broadcast party_focus_broadcast_ing party_focus_party
    party_focus_party_ing party_new_bg party_new_bgm party_new_cp_bg party_new_cp_love party_new_cp_title
    party_new_game_on party_new_relation_bg party_new_relation_title party_start
  `,
  'Personal centre': `
    icon_collect icon_customer icon_prize_questions icon_safe icon_setting personal_backpack personal_bg
    personal_gift_wall personal_grade personal_income personal_leaderboard personal_recharge personal_task
  `,
  'Posts and gift ranking': `
    attention detail_reward_crown_1 detail_reward_crown_2 detail_reward_crown_3 gift_rank_bg_one gift_rank_bg_three
    gift_rank_bg_two give_call ic_gift ic_gift_selected icon_crown_1 icon_crown_2 icon_crown_3 icon_filter
    icon_praised_post list_error list_no_data no_attention no_like post_ask post_discuss post_forward post_link
    reward_sofa_gift_gray
  `,
  'Post publishing': `
    aite audio_delete choose_no choosed circle_icon circle_icon2 circle_icon3 emoji icon_camera icon_gif
    icon_home_publish img_picker keyboard mic_white publish_ask publish_audio publish_background publish_circle
    publish_crop publish_flip publish_image publish_mosaic publish_photograph publish_post publish_sort
    publish_topic publish_topic_add publish_video publish_video_bg publish_voice publish_withdraw resume
    small_circle_black sort text_link
  `,
  'Publishing: text and video': `
    text_font_wx topic_icon2 topic_icon3 topic_icon4 video_add
  `,
  Recharge: `
    cztc_banner cztc_bj cztc_bjpf cztc_btbqy cztc_btbqz cztc_hz cztc_tb cztc_wpg cztc_zs recharge_ad_first.jpg
    recharge_alipay recharge_exchange_icon recharge_load recharge_wechat
  `,
  'Recharge success and first-recharge pages': `
    czcg schl_1 schl_2 schl_3 schl_4 schl_5 schl_6 schl_anax schl_anzc schl_back schl_bj schl_bjfg schl_cjj
    schl_downjt schl_hhlbk schl_jb schl_jtl schl_jtr schl_lwslk schl_qwbban schl_tkj schl_ym
  `,
  'Search and sharing': `
    bg_hot_search.jpg home_search ic_create_circle ic_hot_1 ic_hot_2 ic_hot_3 ic_hot_4 search share_dynamic
    share_forward share_link share_out_station share_party share_video share_voice
  `,
  Square: `
    ic_activity_text ic_hot_text ic_recommend_text square_bj square_circle square_comment square_gift_n
    square_gift_y square_hi square_like square_liked square_position square_release square_top_bg square_topic
  `,
  'Gift star and vosta star pages': `
    gift_star_background_image gift_star_chair gift_star_first gift_star_gradient_bg gift_star_head_image
    gift_star_line gift_star_second gift_star_third gift_star_yesterday_first gift_star_yesterday_head_image
    gift_star_yesterday_second gift_star_yesterday_third vosta_star_bg vosta_star_game_bg.jpg vosta_star_gift_bg.jpg
    vosta_star_gift_default.jpg vosta_star_gift_fame_bg.jpg vosta_star_one vosta_star_rich_bg.jpg
    vosta_star_rich_default.jpg vosta_star_rich_fame_bg.jpg vosta_star_three vosta_star_two
  `,
  'Bottom tabs, talent list, teenager mode': `
    circle circle_active circle_refresh find find_active index index_active message_active message_tab mine
    mine_active party party_active publish talent_back_ground_image talent_empty talent_first talent_first_icon
    talent_second talent_second_icon talent_third talent_third_icon teenager_customer teenager_head teenager_head_bg
    teenager_head_new teenager_quit
  `,
  'Rich-text tools': `
    taxt_middle_wx text_bold_wx text_dividing_line_wx text_dividingline_wx text_italic_wx text_left_wx text_line_1
    text_line_2 text_line_3 text_line_4 text_no_wx text_quote_wx text_quote_yy text_right_wx text_title_wx
    text_underscore_wx
  `,
  'Video, voice, withdrawal and profile completion': `
    gradient_bg icon_comment icon_praised icon_share icon_switch_screen pause play slier_thumb start_collect
    start_not_collect video_bottom_gradient_bg video_praise video_praised voice_close voice_comment voice_icon
    voice_loading voice_next voice_pause voice_play voice_unpraise withdraw_alipay withdraw_arrow withdraw_bj
    withdraw_cowry withdraw_fail withdraw_kp withdraw_message withdraw_noprofit withdraw_success withdraw_verified
    withdraw_verified_fail withdraw_verified_success zlws_bg zlws_xb_nan_n zlws_xb_nan_y zlws_xb_nv_n zlws_xb_nv_y
    zlws_xj zlws_yjnhxy
  `,
};
