/*
 * Chinese texts for sharing posts and inviting friends. The space at the end of `post_sharing`
 * belongs to the text, so trimming it would change the label.
 */
import type { Translation } from '..';

export const sharing: Translation<'sharing'> = {
  post_shareType_out_station: '更多方式',
  post_shareType_link: '复制链接',
  post_shareType_link_copy: '链接已复制，分享给好友吧',
  share_friend: '分享给好友',
  share_friend_chat: '聊天',
  share_friend_chat_copywriting: '想对好友说点什么？',
  post_sharing: '[动态] ',
  post_shareType_copy_tip_one_zirvol: '【晴果】快来看看这条动态！',
  post_shareType_copy_tip_two: '复制这条消息，打开应用即可查看。',
  post_shareType_copy_tip_two_zirvol: '复制这条消息，打开应用即可查看。',
  h5_slogan_1: '很高兴遇见你',
};
