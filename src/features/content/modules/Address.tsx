import { StyleSheet, View } from 'react-native';
import type { RemoteParameters } from '@/core/airline/parameters';
import { getParam } from '@/core/facade';
import { safeOpenUrl } from '@/core/navigation/links';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { Button } from '@/ui/buttons/Button';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';

/**
 * The parameter's type without null or undefined; the sections derive their props from its nested
 * objects.
 */
type Info = NonNullable<RemoteParameters['address_module_info']>;

/**
 * Read once when the module loads, and shared by the styles below and by the components that set
 * colours inline.
 */
const { backgroundColor, textColor } = Colors.address;

/**
 * Phone and email become tel: and mailto: links, so they open through the same function as the web
 * address of the FAQ.
 */
const Contact = ({ faqUrl, phone, email }: NonNullable<Info['contactInfo']>) => (
  <View style={styles.section}>
    <AppText accessibilityRole="header" style={styles.heading}>
      {translate('address_module_title')}
    </AppText>
    <View style={styles.buttons}>
      {faqUrl && <ContactButton title="FAQ" link={faqUrl} />}
      {phone && <ContactButton title={phone} link={`tel:${phone}`} />}
      {email && <ContactButton title={email} link={`mailto:${email}`} />}
    </View>
  </View>
);

/**
 * The two colours of the block are swapped here: its text colour fills the button and its
 * background colour writes the title, so the button stands out from the block.
 */
const ContactButton = ({ title, link }: { title: string; link: string }) => (
  <Button
    accessibilityRole="link"
    title={title}
    onPress={() => void safeOpenUrl(link)}
    styleContainer={[styles.button, { backgroundColor: textColor }]}
    textStyle={{ color: backgroundColor, fontSize: Dimensions.textNormal }}
  />
);

/**
 * Both parts of the line are optional texts joined at the end: the year 2020 and the owner "Sky"
 * give the translated word, then "2020 - Sky".
 */
function Copyright({ imageUrl, copyrightYear, copyrightBy }: NonNullable<Info['copyrightInfo']>) {
  const year = copyrightYear ? `${translate('Copyright')} ${copyrightYear}` : '';
  return (
    <View style={styles.section}>
      <AppText accessibilityRole="header" style={styles.heading}>
        {translate('powered_by')}
      </AppText>
      {imageUrl && <NetworkImage source={{ uri: imageUrl }} resizeMode="contain" style={styles.logo} />}
      <AppText style={styles.text}>{year + (copyrightBy ? ` - ${copyrightBy}` : '')}</AppText>
    </View>
  );
}

const Policies = ({ privacyUrl, legalUrl }: NonNullable<Info['privacyPolicyInfo']>) => (
  <View style={styles.links}>
    {privacyUrl && <Policy title={translate('privacy policy')} link={privacyUrl} />}
    {legalUrl && <AppText style={styles.text}> | </AppText>}
    {legalUrl && <Policy title={translate('legal')} link={legalUrl} />}
  </View>
);

/**
 * The text is underlined to look like a link, and the area around it is at least 44 high so that a
 * small line is still easy to press.
 */
const Policy = ({ title, link }: { title: string; link: string }) => (
  <PressableArea accessibilityRole="link" onPress={() => void safeOpenUrl(link)} style={styles.link}>
    <AppText style={[styles.text, styles.underlined]}>{title}</AppText>
  </PressableArea>
);

/**
 * A key without a case here draws nothing, so a new kind of section needs its own line. The checks
 * on nested objects guard against a key that is present with an empty value, which couldn't be
 * spread into props.
 */
function drawSection(info: Info, key: string) {
  if (key === 'title') return <AppText style={styles.title}>{info.title}</AppText>;
  if (key === 'subTitle') return <AppText style={styles.text}>{info.subTitle}</AppText>;
  if (key === 'contactInfo' && info.contactInfo) return <Contact {...info.contactInfo} />;
  if (key === 'copyrightInfo' && info.copyrightInfo) return <Copyright {...info.copyrightInfo} />;
  if (key === 'privacyPolicyInfo' && info.privacyPolicyInfo) return <Policies {...info.privacyPolicyInfo} />;
  return null;
}

/** The airline's name and the ways to reach it, in the order of the parameter. */
export function Address() {
  // Without the parameter the whole block is left out, with its background and margin.
  const info = getParam('address_module_info');
  if (!info) return null;
  // Object.keys gives names in the order they were added, which carries the parameter's order onto
  // the page. Names within an object are unique, so they also serve as React keys.
  return (
    <View style={[styles.block, { backgroundColor }]}>
      {Object.keys(info).map((key) => (
        <View key={key}>{drawSection(info, key)}</View>
      ))}
    </View>
  );
}

/**
 * Buttons start at the width of their title, grow to fill the row and wrap onto another when the
 * contact details are long.
 */
const styles = StyleSheet.create({
  block: {
    gap: 8,
    marginTop: Dimensions.paddingMedium,
    padding: Dimensions.paddingDefault,
    paddingBottom: 24,
  },
  section: { gap: 8, marginTop: Dimensions.paddingDefault },
  title: { color: textColor, fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium },
  heading: { color: textColor, fontFamily: Fonts.KoHo_SemiBold },
  text: { color: textColor },
  underlined: { textDecorationLine: 'underline' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: { width: 'auto', flexGrow: 1, paddingHorizontal: Dimensions.paddingDefault },
  logo: { width: percentOfWidth(30), height: 40 },
  links: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap' },
  link: { minHeight: 44, justifyContent: 'center' },
});
