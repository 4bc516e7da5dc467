/** Sharing, in the app and on its web pages. */
export const sharing = {
  post_shareType_out_station: 'Share via',
  post_shareType_link: 'Copy Link',
  post_shareType_copy_tip_one: '【晴果APP】快来看看这篇帖子！',
  post_shareType_copy_tip_one_zirvol: '[Zirvol] Take a look at this post!',
  post_shareType_copy_tip_two: 'Copy this message and open the app to read it.',
  post_shareType_copy_tip_two_zirvol: 'Copy this message and open the app to read it.',
  post_shareType_link_copy: 'Link copied successfully, share it with your friends',
  h5_slogan_1: 'Lucky to meet you',
  share_friend: 'Share with friends.',
  share_friend_chat: 'Chat',
  share_friend_chat_copywriting: 'Is it something that you would like to share with friends?',
  post_sharing: '[Post] ',
  post_shareType_copy_tip_one_1: 'Take a look at this post!',
  post_shareType_copy_tip_two_1: 'Copy this message and open the app to read it.',
};
