import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { LIMITS } from '../../../data/config/limits';
import { bracketed } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { Text, TouchableOpacity, useBackPress, useData, View } from '../../../framework/rx';
import {
  Button,
  ButtonShell,
  du,
  getBottomSpace,
  Icon,
  LABELS,
  MultilineInput,
  NavHeader,
  useThisPage,
} from '../../../ui';
import { BACKGROUND, DIVIDER, GREY_300, GREY_550, GREY_800, VIOLET_TEXT } from '../../../ui/colours';
import { FormScroll, GROWING } from '../../../ui/kit/FormScroll';
import { askToDiscard } from '../../../ui/panels';
import { UploadThumbnail } from '../uploads/UploadThumbnail';
import { LONGEST_TEXT, MOST_PICTURES, ReportForm } from './ReportForm';
import { type ReportedContent, type ReportTarget, type Subject, subjectOf } from './subject';

interface ReportParams {
  params?: ReportTarget;
  content?: ReportedContent;
  reportSuccess?: () => void;
}
interface ReportPageProps {
  route?: { params?: ReportParams };
  navigation?: { goBack(): void };
  /** Whether it is shown in a drawer, which `close` closes. */
  isDrawer?: boolean;
  close?: () => void;
}

/** A form for reporting something, with reasons, a text and pictures. */
export function ReportPage({ route, navigation = G.moduleMgr, isDrawer, close }: ReportPageProps): ReactNode {
  const { params: target = {}, content, reportSuccess } = route?.params ?? {};
  const [form] = useState(() => new ReportForm(target));
  useEffect(() => () => form.close(), [form]);
  const here = useThisPage();
  const subject = subjectOf(target, content);
  const goBack = () => (isDrawer ? close?.() : navigation.goBack());
  const leave = () => (form.hasInput ? askToDiscard(goBack) : goBack());
  useBackPress(leave);

  const submit = async () => {
    Keyboard.dismiss();
    if (!(await form.send())) return;
    if (isDrawer) close?.();
    else here.leave();
    if (reportSuccess) reportSuccess();
    else if (isDrawer) ke.MSG.show(G.LANG.report_success);
  };
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      {isDrawer ? (
        <ButtonShell aria-label={LABELS.close} style={CLOSE} onPress={leave}>
          <Icon source="common_close" size={du(30)} color={GREY_550} />
        </ButtonShell>
      ) : (
        <NavHeader navigation={{ goBack: leave }} center={G.LANG.report} />
      )}
      <FormScroll
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom: getBottomSpace() + du(60) }}
      >
        {subject && <Reminder {...subject} />}
        <Section title={G.LANG.reason_choose} isRequired isFirst={!subject}>
          <Reasons form={form} />
        </Section>
        <Pictures form={form} />
        <Section title={G.LANG.text_description} isRequired>
          <Description form={form} />
        </Section>
        <Submit form={form} onPress={submit} />
      </FormScroll>
    </View>
  );
}

interface SectionProps {
  title: string;
  note?: string;
  isRequired?: boolean;
  isFirst?: boolean;
  children: ReactNode;
}
const Section = ({ title, note, isRequired, isFirst, children }: SectionProps): ReactNode => (
  <View style={[{ paddingHorizontal: SIDE }, !isFirst && BAND]}>
    <View style={TITLE}>
      <Text role="heading" style={HEADING}>
        {isRequired && <Text style={{ color: '#FF5A5A' }}>* </Text>}
        {title}
      </Text>
      {note && <Text style={{ fontSize: du(26), color: GREY_550 }}>{note}</Text>}
    </View>
    {children}
  </View>
);

const Reminder = ({ kind, name, text }: Subject): ReactNode =>
  kind === 'words' ? (
    <Section title={G.LANG.report_content} isFirst>
      <View style={{ flexDirection: 'row', alignItems: 'center' }}>
        {name && <Text style={{ fontSize: du(28), color: VIOLET_TEXT }}>{name}: </Text>}
        <View style={{ flex: 1 }}>
          <G.CommentRichText content={text} numberOfLines={1} style={{ fontSize: du(28), color: GREY_800 }} />
        </View>
      </View>
    </Section>
  ) : (
    <Text numberOfLines={2} style={[REMINDER, kind !== 'note' && { fontWeight: 'bold' }]}>
      {text}
      {name && <Text style={{ color: VIOLET_TEXT, fontSize: du(26) }}>{bracketed(name)}</Text>}
    </Text>
  );

interface Part {
  form: ReportForm;
}

function Reasons({ form }: Part): ReactNode {
  useData(form.state, ['reason']);
  return (
    <View role="radiogroup" style={{ flexDirection: 'row', flexWrap: 'wrap', gap: du(20) }}>
      {LIMITS.report.reasons.map((number, reason) => {
        const isChosen = form.state.data.reason === reason;
        return (
          <TouchableOpacity
            key={number}
            role="radio"
            aria-checked={isChosen}
            style={[CHIP, isChosen && { backgroundColor: VIOLET_TEXT, borderColor: VIOLET_TEXT }]}
            onPress={() => form.state.setData({ reason })}
          >
            <Text numberOfLines={2} style={{ fontSize: du(24), color: isChosen ? 'white' : GREY_800 }}>
              {G.LANG[`report_title${number}`]}
            </Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

function Pictures({ form: { pictures, needsPicture, addPictures } }: Part): ReactNode {
  useData(pictures.state);
  const { list } = pictures;
  return (
    <Section title={G.LANG.pic_choose} note={`${list.length} / ${MOST_PICTURES}`} isRequired={needsPicture}>
      <View style={{ flexDirection: 'row', gap: du(20) }}>
        {list.map((picture) => (
          <UploadThumbnail
            key={picture.id}
            picture={picture}
            onDelete={() => pictures.remove(picture.id)}
            onRetry={() => pictures.retry(picture)}
          />
        ))}
        {list.length < MOST_PICTURES && (
          <ButtonShell aria-label={G.LANG.pic_choose} style={ADD} onPress={addPictures}>
            <Icon source="common_camera" size={du(56)} color={GREY_300} />
          </ButtonShell>
        )}
      </View>
    </Section>
  );
}

function Description({ form }: Part): ReactNode {
  const [length, count] = useState(0);
  return (
    <View>
      <MultilineInput
        {...GROWING}
        placeholder={G.LANG.text_description_tip}
        maxLength={LONGEST_TEXT}
        style={FIELD}
        onChangeText={(text) => {
          form.write(text);
          count(text.length);
        }}
      />
      {length > 0 && (
        <Text style={COUNT}>
          {length} / {LONGEST_TEXT}
        </Text>
      )}
    </View>
  );
}

function Submit({ form, onPress }: Part & { onPress: () => void }): ReactNode {
  useData(form.state);
  useData(form.pictures.state);
  return <Button title={G.LANG.submit} disabled={!form.isComplete} style={SUBMIT} onPress={onPress} />;
}

/** All sections are as wide as the button below them. */
const SIDE = '5%' as const;
const TITLE = {
  flexDirection: 'row',
  alignItems: 'baseline',
  justifyContent: 'space-between',
  paddingVertical: du(28),
} as const;
const HEADING = { fontSize: du(30), color: GREY_800, fontWeight: 'bold' } as const;
const BAND = { borderTopWidth: 7, borderTopColor: BACKGROUND, marginTop: 15 };
const CLOSE = { alignSelf: 'flex-end', padding: du(30), paddingBottom: 0 } as const;
const REMINDER = { fontSize: du(30), color: GREY_800, paddingHorizontal: SIDE, paddingTop: du(28) };
const CHIP = {
  minHeight: du(60),
  paddingHorizontal: du(28),
  borderRadius: du(30),
  borderWidth: 1,
  borderColor: DIVIDER,
  backgroundColor: 'white',
  justifyContent: 'center',
} as const;
const ADD = {
  width: du(190),
  height: du(190),
  borderRadius: du(16),
  backgroundColor: BACKGROUND,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const FIELD = {
  minHeight: du(200),
  padding: du(24),
  paddingBottom: du(56),
  fontSize: du(28),
  borderRadius: du(16),
  backgroundColor: BACKGROUND,
  outlineStyle: 'none',
} as object;
const COUNT = { position: 'absolute', right: du(24), bottom: du(16), fontSize: du(24), color: GREY_550 } as const;
const SUBMIT = { width: '90%', height: du(85), alignSelf: 'center', marginTop: du(60) } as const;
