/*
 * Shows yes and no as two radio rows and reports the pressed row's boolean, leaving the state to
 * its parent.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { RadioButtonFrom } from '@/ui/fields/RadioButtonFrom';

export interface InsuranceModuleProps {
  /**
   * Selects the row by index, 0 for yes and 1 for no, so reordering the rows means changing
   * `initSelect` too.
   */
  isWanted: boolean;
  onChange: (isWanted: boolean) => void;
}

/** The choice between the offered insurance and none. */
export const InsuranceModule = ({ isWanted, onChange }: InsuranceModuleProps) => (
  <View style={styles.choice}>
    <RadioButtonFrom
      type="vertical"
      data={[
        { label: translate('insurance_agree'), value: true },
        { label: translate('insurance_reject'), value: false },
      ]}
      initSelect={isWanted ? 0 : 1}
      onPress={({ value }) => onChange(value)}
    />
  </View>
);

const styles = StyleSheet.create({ choice: { padding: Dimensions.paddingMedium } });
