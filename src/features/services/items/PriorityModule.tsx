import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { RadioButtonFrom } from '@/ui/fields/RadioButtonFrom';

export interface PriorityModuleProps {
  /** Whether the passenger wants it; undefined while they haven't said anything. */
  isWanted?: boolean;
  onChange: (isWanted: boolean) => void;
}

/** The choice between priority at the airport and none. */
export function PriorityModule({ isWanted, onChange }: PriorityModuleProps) {
  const answers = [
    { label: translate('priority'), value: true },
    { label: translate('no_thanks'), value: false },
  ];
  return (
    <View style={styles.choice}>
      <RadioButtonFrom
        type="vertical"
        data={answers}
        initSelect={answers.findIndex(({ value }) => value === isWanted)}
        onPress={({ value }) => onChange(value)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ choice: { padding: Dimensions.paddingMedium } });
