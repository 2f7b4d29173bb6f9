import { StyleSheet } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { Button } from '@/ui/buttons/Button';
import { Card } from '@/ui/Card';
import { InputCustom } from '@/ui/fields/InputCustom';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';

/** How a login to the club looks inside a payment. Real logins take place on the page of the club's bank. */
export const LoginPaymentAurel = () => (
  <Card style={styles.card}>
    <Heading>{translate('login_payment')}</Heading>
    <InputCustom placeholder={translate('email_phoneNumber')} typeInput="line" />
    <InputCustom placeholder={translate('password')} secureTextEntry typeInput="line" />
    <Button title={translate('login')} />
    <AppText style={styles.forgotten}>{translate('forgotPass')}</AppText>
  </Card>
);

const styles = StyleSheet.create({
  card: { gap: 12, padding: Dimensions.paddingDefault },
  forgotten: { textAlign: 'center' },
});
