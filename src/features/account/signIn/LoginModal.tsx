/*
 * Shows the page with the code `LoginPageModal` from the store as a dialog, one `Module` after the
 * other. The modules do the signing in; this component supplies the card, its background and the
 * way out. Whether there is a way out is a setting, and it governs the close button and the
 * device's back button together.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getParam } from '@/core/facade';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfHeight } from '@/core/theme/screen';
import { useWhileSeen } from '@/core/useWhileSeen';
import { Module } from '@/frame/pages/Module';
import { backButton } from '@/platform/backButton/backButton';
import { useAppSelector } from '@/state/hooks';
import { AboveKeyboard } from '@/ui/AboveKeyboard';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { Card } from '@/ui/Card';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { roomForKeyboard } from '@/ui/roomForKeyboard';

const PAGE = 'LoginPageModal';

/** The login page that editors compose, as a card over what the traveller was doing. */
export function LoginModal({ navigation }: ScreenProps) {
  // Dismissing is allowed unless the setting says `enabled: false`; a missing setting allows it
  // too. It is read once, so the answer can't change while the dialog is open.
  const [canBeDismissed] = useState(() => getParam('configs_allow_dismiss_login_modal')?.enabled !== false);
  // Undefined while the store has no such page. The card then appears without modules, at its
  // minimum height.
  const page = useAppSelector(({ main }) => main.pages.find(({ pageCode }) => pageCode === PAGE));

  // Where the login is compulsory, a handler that does nothing takes the back button; otherwise
  // that button would be a way around the missing close button.
  useWhileSeen(() => (canBeDismissed ? undefined : backButton.take(() => undefined)));

  return (
    <AboveKeyboard>
      <View role="dialog" aria-label={translate('login')} style={styles.screen}>
        <Card style={styles.card}>
          {!!page?.pageBackground && (
            <NetworkImage source={{ uri: page.pageBackground }} style={StyleSheet.absoluteFill} />
          )}
          <ScrollView {...roomForKeyboard} showsVerticalScrollIndicator={false}>
            {page?.showAllGroupPages?.filter(Boolean).map((module) => (
              <Module key={module.moduleId} module={module} navigation={navigation} />
            ))}
          </ScrollView>
          {canBeDismissed && (
            <ButtonIcon
              testID="popup.login.button.close"
              accessibilityLabel={translate('close')}
              icon={{ name: 'close', size: 12, color: Colors.black }}
              onPress={() => NavigationService.goBack(navigation)}
              style={styles.close}
            />
          )}
        </Card>
      </View>
    </AboveKeyboard>
  );
}

/**
 * `flexShrink` lets a long page shrink to the screen and scroll inside the card. The width is 90 %
 * within limits: 400 gives 360, while 600 would give 540 and is held at 450. The close button lies
 * over the content, and its radius of 22 makes a circle of its 44.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: percentOfHeight(5) },
  card: {
    flexShrink: 1,
    overflow: 'hidden',
    width: '90%',
    minWidth: 200,
    maxWidth: 450,
    minHeight: 120,
    borderRadius: Dimensions.borderRadiusCard,
  },
  close: {
    position: 'absolute',
    top: 6,
    right: 6,
    width: 44,
    height: 44,
    borderRadius: 22,
    backgroundColor: Colors.whiteColor,
  },
});
