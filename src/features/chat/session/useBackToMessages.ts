import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { G } from '../../../framework';

/** After sending an invitation to a relation, going back leads to the messages instead of the invitation page. */
const INVITED = 'INVITE_IMATE';
const BACK_ACTIONS = ['POP', 'GO_BACK'];

export function useBackToMessages(payload?: string | null): void {
  const navigation = useNavigation();
  useEffect(() => {
    if (payload !== INVITED) return;
    return navigation.addListener('beforeRemove', (event) => {
      if (!BACK_ACTIONS.includes(event.data.action.type)) return;
      event.preventDefault();
      G.moduleMgr.navigate('message');
    });
  }, [navigation, payload]);
}
