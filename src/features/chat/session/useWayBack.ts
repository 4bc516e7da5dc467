import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { G } from '../../../framework';

/** Who has asked somebody to be more than a friend comes back to the messages, not to the question. */
const INVITED = 'INVITE_IMATE';
const WAYS_BACK = ['POP', 'GO_BACK'];

export function useWayBack(payload?: string | null): void {
  const navigation = useNavigation();
  useEffect(() => {
    if (payload !== INVITED) return;
    return navigation.addListener('beforeRemove', (event) => {
      if (!WAYS_BACK.includes(event.data.action.type)) return;
      event.preventDefault();
      G.moduleMgr.navigate('message');
    });
  }, [navigation, payload]);
}
