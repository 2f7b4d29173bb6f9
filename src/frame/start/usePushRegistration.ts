import { useEffect, useState } from 'react';
import { main } from '@/core/device';
import { SETTING } from '@/core/settings';
import { push } from '@/platform/push/push';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { getNotifications, register_notification } from '@/state/system/actions';

/** Registers this device for the airline's messages in the chosen language, then loads the inbox. */
export function usePushRegistration(): void {
  const dispatch = useAppDispatch();
  const language = useAppSelector((state) => state.system.language);
  const profile = useAppSelector((state) => (state.auth.token ? state.auth.infoUser : undefined));
  const [playerId, setPlayerId] = useState('');
  const { userId, email } = profile ?? {};

  useEffect(() => {
    push.start(SETTING.oneSignalId ?? '', (id) => {
      main.playerId = id;
      setPlayerId(id);
    });
  }, []);

  useEffect(() => {
    if (!playerId || !language) return;
    dispatch(
      register_notification({ playerId, userId, email, languageCode: language, devicePlatform: main.OS }),
    );
  }, [playerId, language, userId, email, dispatch]);

  // A browser has no push number, but its traveller's messages are there all the same.
  const isAddressed = Boolean(playerId || email);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each traveller has messages of their own
  useEffect(() => {
    if (isAddressed && language) dispatch(getNotifications({ playerId, page: 1, limit: 15 }));
  }, [isAddressed, playerId, language, email, dispatch]);
}
