import { transformSize as du, registerStyles } from '../../../ui';

const bubble = {
  maxWidth: du(500),
  paddingHorizontal: du(26),
  paddingVertical: du(18),
  borderRadius: du(28),
} as const;
const text = { fontSize: du(30), lineHeight: du(42) } as const;

export function chatPageSheet(): void {
  registerStyles({
    CChat_Page: { flex: 1, backgroundColor: '#F5F7F9' },
    CChat_Bubble_Row: { flexDirection: 'row', alignItems: 'flex-end', paddingHorizontal: du(24), gap: du(16) },
    CChat_Bubble_Row__Own: { flexDirection: 'row-reverse' },
    CChat_Bubble: { ...bubble, backgroundColor: '#ffffff', borderBottomLeftRadius: du(8) },
    CChat_Bubble__Own: { ...bubble, backgroundColor: '#7F76E2', borderBottomRightRadius: du(8) },
    CChat_Bubble_Text: { ...text, color: '#222222' },
    CChat_Bubble_Text__Own: { ...text, color: '#ffffff' },
    CChat_Bubble_Line: {
      fontSize: du(24),
      lineHeight: du(34),
      color: '#7c8190',
      textAlign: 'center',
      paddingHorizontal: du(60),
      paddingVertical: du(16),
    },
    CChat_Input: {
      flexDirection: 'row',
      alignItems: 'flex-end',
      gap: du(12),
      paddingHorizontal: du(20),
      paddingVertical: du(16),
    },
    CChat_Input_Tool: { alignItems: 'center', justifyContent: 'center', width: du(60), height: du(76) },
    CChat_Input_Box: {
      flex: 1,
      minHeight: du(76),
      maxHeight: du(244),
      borderRadius: du(38),
      backgroundColor: '#F1F2F6',
      overflow: 'hidden',
    },
    CChat_Input_Text: { ...text, paddingHorizontal: du(30), paddingVertical: du(17), color: '#222222' },
    CChat_Input_Measure: { opacity: 0 },
    CChat_Input_Field: {
      position: 'absolute',
      top: 0,
      left: 0,
      width: '100%',
      height: '100%',
      textAlignVertical: 'top',
    },
    CChat_Input_Send: {
      alignItems: 'center',
      justifyContent: 'center',
      width: du(76),
      height: du(76),
      borderRadius: du(38),
      backgroundColor: '#7F76E2',
    },
  });
}
