/** What went wrong. */
export const errors = {
  reminder: 'Reminder',
  reload: 'Reload',
  app_start_error_tips: 'The Internet connection is poor. Please try these ways.',
  textinput_chat_placeholder: 'Write a message',
  net_weak_retry: 'The Internet connection is poor. Please try again later.',
  api_error_code_10: 'Login expired. Please log in again.',
  api_error_code_309: 'Unfollowed Circle',
  net_error_code_500: 'Internal server error',
  top_success: 'Pinned',
  top_cancel: 'Unpinned',
  api_error_code_311: 'You have already left this Circle',
  page_failed: 'This page could not be shown. Please try again.',
  app_renewed: 'The app has been updated and starts again.',
  page_not_open: 'This page is not open yet.',
};
