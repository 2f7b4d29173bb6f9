import { Webview } from '@/ui/web/Webview';
import { type ProviderPageProps, sourceOf } from './ProviderPage.types';

/** The page on which a bank or provider is paid. */
export const ProviderPage = ({ page, mayLoad, ...props }: ProviderPageProps) => (
  <Webview {...props} source={sourceOf(page)} onShouldStartLoadWithRequest={mayLoad} />
);
