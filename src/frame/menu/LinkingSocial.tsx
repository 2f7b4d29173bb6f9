import { ScrollView, StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import type { ModuleProps } from '../pages/moduleProps';

/** Ways to reach the airline elsewhere, one icon each. */
export function LinkingSocial({ data, sizeItem, onPressUrl }: ModuleProps) {
  return (
    <ScrollView style={[styles.block, { height: sizeItem }]}>
      {data.map(({ articleId, article, modulePostChild = [] }) => (
        <View key={articleId}>
          <AppText style={styles.title}>{article.articleLanguages[0]?.articleLanguageTitle}</AppText>
          <View style={styles.icons}>
            {modulePostChild.map((child) => (
              <PressableArea
                key={child.articleId}
                accessibilityRole="link"
                accessibilityLabel={child.article.articleLanguages[0]?.articleLanguageTitle}
                onPress={() => onPressUrl(child)}
                style={styles.button}
              >
                <NetworkImage
                  source={{ uri: child.article.articleIcon }}
                  resizeMode="contain"
                  style={styles.icon}
                />
              </PressableArea>
            ))}
          </View>
        </View>
      ))}
    </ScrollView>
  );
}

const { textColor } = Colors.drawerMenu;

const styles = StyleSheet.create({
  block: {
    flexGrow: 0,
    marginHorizontal: Dimensions.paddingMedium,
    paddingTop: Dimensions.paddingDefault,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: textColor,
  },
  title: { color: textColor, fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textNormal },
  icons: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: -10 },
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 28, height: 28 },
});
