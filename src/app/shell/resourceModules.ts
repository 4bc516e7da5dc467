import { G } from '../../framework';
import type { FetchSettings } from './ResFetcher';

const SCREEN: FetchSettings = { parallelVolume: 15, delayMs: 100 };
const BACKGROUND: FetchSettings = { parallelVolume: 5, delayMs: 800 };

/** The first pictures that each screen shows, by module. */
const SCREENS = {
  MyHome:
    'schl_tkj index index_active message_tab message_active circle circle_active mine mine_active publish home_new_talvine_2 home_new_match home_new_star home_new_expand list_error list_no_data',
  Post: 'more_operation square_like square_liked square_comment square_gift_n square_gift_y circle_icon topic_icon square_position square_arrow',
  Home: 'square_top_bg home_task_gift search home_top_bg',
  Circle:
    'home_my_circle_bg my_circle_bg_short my_circle_logo arrow_right list_no_data home_my_circle_button icon_category',
  Message: 'add message_fans message_interaction message_interaction',
  Mine: 'user_bg_2 icon_safe icon_safe icon_collect icon_setting icon_customer redeem_code_question grade_bg task_bg',
  Login:
    'icon_login go_back login_left login_right wechat twitter google line device apple facebook bind_phone vk huawei amazon',
  GradeCenter: 'modal_common gift gift_open gift_close',
  Guard: 'guard_one guard_two guard_thr guard_four gradient_bg2 gradient_top_bg',
  GuardRole: 'guard_detail_one guard_detail_two guard_detail_thr',
  Publish: 'text_line_1 text_line_2 text_line_3 text_line_4',
  Recharge: 'schl_tkj',
  VoiceRoom: 'schl_tkj',
  Icon: 'send_green icon_gif emoji keyboard hot_gif emoji_delete share_dynamic share_link share_out_station',
} as const;

const STICKERS = {
  CatGIF:
    'sbtu sbye scom scry scut sdlk sfec sgls sgoo shlo shpy shug shum sidf siou slol smad snod sroe ssfs sshh sshy ssip sslp ssnc ssph ssry sthg stoc swhy category_cat',
  DogGIF:
    'dayt dbet dbwk dcoy dcut ddis dept devi dfrt dgdn dgig dheh dhpy dhug didf dimd diou disp dlct dlic dlsy dmad dmsy dnod dolk dpad dpde droe drub druh dshh dsly dswm dtlw dwik dwrg',
  OrangeCatGIF:
    'cang catv cbwk cbye ccis ccoy ccry ccut cdlk cgig cglo chdh cidf ciou cmad cnau cnod cpad cpaw cpry cpuh csad cshh csip cslp csml csnc cspr ctfl cthg ctrm cwhy category_orange_cat category_small',
} as const;

export function initResModules(): void {
  for (const [name, list] of Object.entries(SCREENS)) G.resFetcher.setModule(name, list.split(' '), SCREEN);
  for (const [name, list] of Object.entries(STICKERS)) {
    G.resFetcher.setModule(name, list.split(' '), SCREEN);
    G.resFetcher.setModule(`bacgGround_${name}`, list.split(' '), BACKGROUND);
  }
}
