/*
 * Shows the title and message from the route's parameters on a card in the middle of the screen.
 * It keeps no state and gives no answer back: whoever opens it passes the texts along, and the
 * button only calls goBack. The outer view paints no background, so that it doesn't itself cover
 * what lies behind the card.
 */
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { Button } from '../buttons/Button';
import { Card } from '../Card';
import { IconGradient } from '../pictures/IconGradient';
import { AppText } from '../text/AppText';

/**
 * The parameters may be missing as a whole or in part. The texts then stay empty, while the card
 * and its button are still drawn, so there is a way back.
 */
interface Props {
  route: { params?: { title?: string; message?: string } };
}

/** A message as a screen of its own, above the dimmed one that opened it. */
export function InfoModalScreen({ route }: Props) {
  return (
    <View style={styles.screen}>
      <Card style={styles.card}>
        <IconGradient
          name="info"
          size={percentOfWidth(10)}
          angle={90}
          backgroundColors={[Colors.thirdGradientColor, '#FBB612', Colors.secondGradientColor]}
          style={styles.icon}
        />
        <AppText accessibilityRole="header" style={styles.title}>
          {route.params?.title}
        </AppText>
        <AppText style={styles.message}>{route.params?.message}</AppText>
        <Button
          title={translate('cancel')}
          onPress={() => NavigationService.goBack()}
          styleContainer={styles.button}
        />
      </Card>
    </View>
  );
}

/**
 * The card has a width but no height, so it grows with the length of the message.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  card: { alignItems: 'center', width: '90%', padding: Dimensions.paddingMedium },
  icon: { width: percentOfWidth(12), height: percentOfWidth(12) },
  title: {
    marginTop: percentOfHeight(1),
    textAlign: 'center',
    fontFamily: Fonts.KoHo_Bold,
    fontSize: textOfWidth(4.7),
  },
  message: { marginTop: percentOfHeight(1), textAlign: 'center', fontSize: textOfWidth(3.9) },
  button: { marginTop: percentOfHeight(2.5) },
});
