/**
 * Holds the wording of system messages, ranking notices and official accounts, which LANG merges
 * with the other families. The `${...}` parts are literal characters in ordinary strings and get
 * their values when a text is used, so renaming one also means changing its callers and
 * translations. Ranking texts take `num`, but the `_both_` ones take `num1` for the day and `num2`
 * for the week. `setTextLanguage` looks for a translation by name first and then by the exact
 * original wording, so editing even one character here can detach a text from its translation.
 */
export const notices = {
  official: 'Official',
  sys_message: 'Sys message',
  sys_msg_status_0: 'Great! Your post ${name} has been recommended to the Platform Selections!',
  sys_msg_status_1: 'Great! Your post has been Highlighted!',
  sys_msg_thanks_tips: 'Sys msg thanks tips',
  sys_msg_status_2: 'Your post ${name}',
  sys_msg_status_3: 'Your reply ${name}',
  sys_msg_content_delete_tips: 'Sys msg content delete tips',
  sys_msg_content_delete_tips_zirvol: 'Sys msg content delete tips zirvol',
  sys_msg_status_4: 'The topic ${name} you created',
  sys_msg_status_5:
    "Hello! The circle name ${circleName} you submitted didn't pass the review. Failure reason: ${reason}",
  sys_msg_status_6: 'Great! The circle ${name} passed the review.',
  sys_msg_status_7: "Hello! The modification of your circle name didn't pass the review. Failure reason: ${reason}",
  sys_msg_status_8: "Hello! The modification of your circle LOGO didn't pass the review. Failure reason: ${reason}",
  sys_msg_status_9: "Hello! The modification of your circle catalog didn't pass the review. Failure reason: ${reason}",
  sys_msg_status_10:
    "Hello! The modification of your circle introduction didn't pass the review. Failure reason: ${reason}",
  sys_msg_review_fail_tips: 'Sys msg review fail tips',
  sys_msg_status_11: 'Sys msg status 11',
  sys_msg_status_12: 'Sys msg status 12',
  sys_msg_status_13: 'Sys msg status 13',
  sys_msg_status_14: 'Sys msg status 14',
  sys_msg_review_success_tips: 'Sys msg review success tips',
  sys_msg_status_15: 'Sys msg status 15',
  sys_notify_empty: 'Sys notify empty',
  sys_notify_status_0: 'Sys notify status 0',
  sys_notify_status_1: 'Sys notify status 1',
  sys_notify_status_2: 'Sys notify status 2',
  sys_notify_status_3: 'Sys notify status 3',
  sys_notify_status_4: 'Sys notify status 4',
  sys_notify_status_5: 'Sys notify status 5',
  sys_notify_status_6: 'Sys notify status 6',
  sys_notify_status_7_10: 'Sys notify status 7 10',
  sys_notify_status_11_14: 'Sys notify status 11 14',
  sys_notify_status_15: 'Sys notify status 15',
  sys_msg_status_16: 'Your reply ${name}',
  sys_notify_status_16: 'Sys notify status 16',
  sys_msg_status_17: 'Great news! Your Circle ${circleName} has gotten a new fan ${name}, quickly go and take a look~',
  sys_msg_status_18:
    'What popularity~ Someone posted a new post ${content} in your Circle ${circleName}, quickly go and take a look~',
  sys_notify_status_17: 'Sys notify status 17',
  sys_notify_status_18: 'Sys notify status 18',
  system_settings: 'Settings',
  sys_notify_status_22: 'Sys notify status 22',
  sys_msg_status_22:
    'Godly~ Your post ${content} received hot discussion and has soared to No. ${num} on the Hot Rankings. The ranking is still changing, please follow in time.',
  sys_notify_status_23: 'Sys notify status 23',
  sys_msg_status_23:
    "Great news! You've successfully entered the Celebrity Ranking in ${circle} Circle this ${dateType} - ${dateTypeSec} ${type} Ranking. You are ranked ${num}, quickly go take a look",
  sys_msg_date_weak: 'Sys msg date weak',
  sys_msg_date_month: 'Sys msg date month',
  sys_msg_date_year: 'Sys msg date year',
  notify_party_list_1: 'Notify party list 1',
  notify_party_list_2:
    'Party value soared. Congrats on the ${num} place on Party Daily Rank, please pay attention to the dynamic changes of the ranking',
  notify_party_list_week_1: 'Notify party list week 1',
  notify_party_list_week_2:
    'Party value soared. Congrats on the ${num} place on Party Weekly Rank, please pay attention to the dynamic changes of the ranking',
  notify_party_list_yesterday_1: "Be Top ${num} in yesterday's Party Rank",
  notify_party_list_yesterday_2:
    "Party Daily Rank is out. Congrats on your ${num} place in yesterday's Party Daily Rank.",
  notify_party_list_last_week_2:
    "Party Weekly Rank is out. Congrats on your ${num} place in Last week's Party Daily Rank.",
  notify_rich_list_1: 'Notify rich list 1',
  notify_rich_list_2:
    'Reward value soared! Congrats on the ${num} place on Reward Daily Rank, please pay attention to the dynamic changes of the ranking',
  notify_rich_list_week_1: 'Notify rich list week 1',
  notify_rich_list_week_2:
    'Reward value soared! Congrats on the ${num} place on Reward Weekly Rank, please pay attention to the dynamic changes of the ranking',
  notify_rich_list_yesterday_1: "Be Top ${num} in yesterday's Reward Rank",
  notify_rich_list_yesterday_2: "Reward Daily Rank is out. Congrats on your ${num} place in Yesterday's Reward Rank",
  notify_rich_list_last_week_2:
    "Reward Weekly Rank is out. Congrats on your ${num} place in Last week's Reward Daily Rank",
  notify_popularity_list_1: 'Notify popularity list 1',
  notify_popularity_list_2:
    'Popularity value soared! Congrats on the ${num} place on Popularity Daily Rank, please pay attention to the dynamic changes of the ranking',
  notify_popularity_list_week_1: 'Notify popularity list week 1',
  notify_popularity_list_week_2:
    'Popularity value soared! Congrats on the ${num} place on Popularity Weekly Rank, please pay attention to the dynamic changes of the ranking',
  notify_popularity_list_yesterday_1: "Be Top ${num} in yesterday's Popularity Rank",
  notify_popularity_list_yesterday_2:
    "Popularity Daily Rank is out. Congrats on your ${num} place in Yesterday's Popularity Rank",
  notify_popularity_list_last_week_2:
    "Popularity Weekly Rank is out. Congrats on your ${num} place in Last week's Popularity Daily Rank",
  notify_party_list_both_1: 'Notify party list both 1',
  notify_party_list_both_2:
    '派对值爆棚！！恭喜你飙升至派对榜日榜第 ${num1} 位，周榜第 ${num2} 位，名次动态变化中请及时关注',
  notify_rich_list_both_1: 'Notify rich list both 1',
  notify_rich_list_both_2:
    '壕气冲天！！恭喜你登上派对壕气榜日榜第 ${num1} 位，周榜第 ${num2} 位，名次动态变化中请及时关注',
  notify_popularity_list_both_1: 'Notify popularity list both 1',
  notify_popularity_list_both_2:
    '人气火热！！恭喜你登上派对人气榜日榜第 ${num1} 位，周榜第 ${num2} 位，名次动态变化中请及时关注',
  notify_rich_like_2: '土豪贴贴~${nickname}刚刚在派对壕气榜中贴贴了你~点击前往',
  notify_rich_like_yesterday_2:
    'There were ${num} players XOXO you in Reward Rank. They all like you. Now click here to check the rank fast',
  notify_rich_like_1: 'Notify rich like 1',
  notify_rich_like_yesterday_1: 'Notify rich like yesterday 1',
  notify_party_list_last_week_1: 'Notify party list last week 1',
  notify_rich_list_last_week_1: 'Notify rich list last week 1',
  notify_popularity_list_last_week_1: 'Notify popularity list last week 1',
  system_information_party_name_fail: 'System information party name fail',
  system_information_party_name_fail_reset:
    'Your voice room name [${name}] has been reset due to the failure of the [${reason}] review.',
  system_information_party_playname_fail: 'System information party playname fail',
  system_information_party_playname_fail_reset:
    'Your voice room game name [${name}] has been reset due to the failure of the [${reason}] review.',
  system_information_party_illustrate_fail: 'System information party illustrate fail',
  system_information_party_illustrate_fail_reset:
    'Your voice room gameplay description [${name}] has been reset due to the failure of the [${reason}] review.',
  official_account_1: 'Chat_Offical_Activity',
  official_assistance: 'Chat_Offical_Helper',
  official_recharge_success_list: 'Official recharge success list',
  official_recharge_success: 'Official recharge success',
  official_recharge_diamond: 'Official recharge diamond',
  official_recharge_success_time: 'Official recharge success time',
  sys_msg_content_delete_tips_1: 'Sys msg content delete tips 1',
  official_account_3: 'Official account 3',
  official_account_2: 'Official account 2',
  official_account_4: 'Official account 4',
  official_assistance_1: 'Official assistance 1',
  official_circle: 'official circle',
} as const;
