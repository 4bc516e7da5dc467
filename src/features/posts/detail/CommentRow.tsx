import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { Image, Text, TouchableOpacity, View } from '../../../framework/rx';
import { CAccountHead_001, transformSize as du } from '../../../ui';
import { PraiseBtn } from '../card/PraiseBtn';
import { type Comment, isMine, nameOf, type Target } from './comments';

const SHOWN_REPLIES = 2;

interface RowProps {
  data: Comment;
  onReply: (target: Target) => void;
  onDelete: (comment: Comment) => void;
}

/** A comment with the answers to it. */
export function CommentItem({ data, onReply, onDelete }: RowProps): ReactNode {
  const replies = data.replyVoList ?? [];
  const [isOpen, setOpen] = useState(false);
  const shown = isOpen ? replies : replies.slice(0, SHOWN_REPLIES);
  return (
    <View style={{ padding: du(32), paddingBottom: du(8), backgroundColor: '#fff' }}>
      <Said data={data} size={76} onReply={() => onReply({ ...answerTo(data), type: 2 })} onDelete={onDelete}>
        {shown.map((reply) => (
          <Said
            key={reply.id}
            data={reply}
            size={48}
            onReply={() => onReply({ ...answerTo(reply), threadId: data.id, type: 3 })}
            onDelete={onDelete}
          />
        ))}
        {replies.length > shown.length && (
          <TouchableOpacity accessibilityRole="button" onPress={() => setOpen(true)}>
            <Text style={{ fontSize: du(26), color: '#7F76E2', paddingVertical: du(12) }}>
              {G.LangAdapter.pluralAdapter(replies.length - shown.length, 'more_reply')}
            </Text>
          </TouchableOpacity>
        )}
      </Said>
    </View>
  );
}
const answerTo = (comment: Comment): Pick<Target, 'id' | 'threadId' | 'name'> => ({
  id: comment.id,
  threadId: comment.id,
  name: nameOf(comment),
});

interface SaidProps extends Pick<RowProps, 'data' | 'onDelete'> {
  size: number;
  onReply: () => void;
  children?: ReactNode;
}

function Said({ data, size, onReply, onDelete, children }: SaidProps): ReactNode {
  const [like, setLike] = useState({ isOn: !!data.isLike, count: data.likeCount ?? 0 });
  const flip = () => setLike(({ isOn, count }) => ({ isOn: !isOn, count: Math.max(0, count + (isOn ? -1 : 1)) }));
  const { accountId: likedAccountId } = G.accCtrl.data;
  return (
    <View style={{ flexDirection: 'row', marginBottom: du(24) }}>
      <CAccountHead_001 data={data} size={size} />
      <View style={{ flex: 1, marginLeft: du(20) }}>
        <View style={{ flexDirection: 'row', alignItems: 'center' }}>
          <Text numberOfLines={1} style={{ flex: 1, fontSize: du(26), color: '#8A8A9E' }}>
            {nameOf(data)}
          </Text>
          <PraiseBtn
            likeParams={{ postId: data.postId, likedAccountId, commentId: data.id ?? '', likeType: 2 }}
            style={{ flexDirection: 'row', alignItems: 'center', gap: du(8), padding: du(4) }}
            onPress={flip}
          >
            <Text style={{ fontSize: du(24), color: like.isOn ? '#FF758F' : '#B9BEC5' }}>
              {like.count > 0 ? G.convertNum(like.count) : ''}
            </Text>
            <Image source={like.isOn ? 'square_liked' : 'square_like'} style={{ width: du(36), height: du(36) }} />
          </PraiseBtn>
        </View>
        <TouchableOpacity accessibilityRole="button" aria-label={G.LANG.reply} onPress={onReply}>
          <Text style={{ fontSize: du(28), lineHeight: du(42), color: '#333', marginTop: du(6) }}>
            {data.type === 3 && <Text style={{ color: '#9795FF' }}>@{data.replyName} </Text>}
            <G.CommentRichText content={data.content} />
          </Text>
        </TouchableOpacity>
        <View style={{ flexDirection: 'row', gap: du(32), marginVertical: du(10) }}>
          <Text style={SMALL}>{G.timeFormat(Number(data.createTime))}</Text>
          <TouchableOpacity accessibilityRole="button" onPress={onReply}>
            <Text style={[SMALL, { color: '#7F76E2' }]}>{G.LANG.reply}</Text>
          </TouchableOpacity>
          {(!!data.canDelete || isMine(data)) && (
            <TouchableOpacity accessibilityRole="button" onPress={() => onDelete(data)}>
              <Text style={SMALL}>{G.LANG.common_btn_del}</Text>
            </TouchableOpacity>
          )}
        </View>
        {children}
      </View>
    </View>
  );
}
const SMALL = { fontSize: du(24), color: '#B4B4C4' };
