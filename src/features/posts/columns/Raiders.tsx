import type { ReactNode } from 'react';
import { G } from '../../../framework';
import type { ScreenProps } from '../../../ui/screen';
import { PostListView } from '../feed/PostListView';
import { Column, type ColumnParams, fetchColumn } from './Column';

const BY_REPLY = 2;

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
