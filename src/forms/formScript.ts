// All forms, as one script: they share the form libraries, which would come with every page after home otherwise.

import { formTexts } from '@/core/texts/formTexts';
import { addTexts } from '@/core/texts/translation';

addTexts(formTexts);

export { PhoneInput } from '@/ui/fields/PhoneInput';
export { GeneratedForm } from './generator/GeneratedForm';
export { PreferenceForm } from './preferences/PreferenceForm';
