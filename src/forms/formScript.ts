// All forms, as one script: they share the form libraries, which would come with every page after home otherwise.

import { formTexts } from '@/app/core/formTexts';
import { addTexts } from '@/app/core/translation';

addTexts(formTexts);

export { PhoneInput } from '@/ui/fields/PhoneInput';
export { GeneratedForm } from './generator/GeneratedForm';
export { PreferenceForm } from './preferences/PreferenceForm';
