import MaskedView from '@react-native-masked-view/masked-view';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/text/AppText';
import { endsOf, GRADIENT_ENDS, type GradientTextProps } from './GradientText.types';

const shadow = {
  textShadowColor: '#000000b3',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 2,
};

/** A text painted with a gradient from left to right, legible on a picture by its shadow. */
export const GradientText = ({ gradient, style, children }: GradientTextProps) => (
  <View>
    {/* In the mask the shadow would shine in the colours of the text. */}
    <AppText aria-hidden style={[style, StyleSheet.absoluteFill, shadow, { color: endsOf(gradient)[0] }]}>
      {children}
    </AppText>
    <MaskedView maskElement={<AppText style={style}>{children}</AppText>}>
      <LinearGradient
        colors={endsOf(gradient)}
        locations={GRADIENT_ENDS}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
      >
        {/* Gives the gradient the size of the text. */}
        <AppText style={[style, { opacity: 0 }]}>{children}</AppText>
      </LinearGradient>
    </MaskedView>
  </View>
);
