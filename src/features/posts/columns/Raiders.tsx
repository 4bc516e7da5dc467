import type { ReactNode } from 'react';
import { BY_REPLY } from '../../../data/config/posts';
import { G } from '../../../framework';
import type { ScreenProps } from '../../../ui/screen';
import { PostListView } from '../feed/PostListView';
import { Column, type ColumnParams, fetchColumn } from './Column';

/** Guides written by a circle's members. */
export default function Raiders(props: ScreenProps<ColumnParams>): ReactNode {
  return (
    <Column
      {...props}
      hasCategories
      renderList={(request) => (
        <PostListView
          pageName="Raiders"
          getData={fetchColumn}
          postParams={{ ...request, accountId: G.accCtrl.data.accountId, orderType: BY_REPLY }}
        />
      )}
    />
  );
}
