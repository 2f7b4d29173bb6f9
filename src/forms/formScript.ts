// All forms, as one script: they share the form libraries, which would load with the first screen otherwise.
export { PhoneInput } from '@/ui/fields/PhoneInput';
export { GeneratedForm } from './generator/GeneratedForm';
export { PreferenceForm } from './preferences/PreferenceForm';
