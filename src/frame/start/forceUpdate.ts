import { platformName } from '@/core/device';
import { getActionsMain, getParam, showModal } from '@/core/facade';
import { safeOpenUrl } from '@/core/navigation/links';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { compareVersions, parseVersion } from '@/core/version';
import { updates } from '@/platform/updates/updates';

interface Release {
  appVersion: string;
  buildNumber: number | string;
  force: boolean | string;
}

interface Installed {
  appVersion: string;
  appBuildNumber: string;
}

export interface UpdateOffer {
  appVersion: string;
  buildNumber: number | string;
  force: boolean;
}

const isNumeric = (value: unknown) => String(value ?? '').trim() !== '' && !Number.isNaN(Number(value));

/** What the store has that is newer than the installed app. Anything unreadable offers nothing. */
export function findUpdate(release: Release | undefined, installed: Installed): UpdateOffer | undefined {
  const required = parseVersion(String(release?.appVersion ?? ''));
  const current = parseVersion(installed.appVersion);
  if (!release || !required || !current || !isNumeric(release.buildNumber)) return undefined;

  const difference = compareVersions(current, required);
  const isOlder =
    difference < 0 || (difference === 0 && Number(installed.appBuildNumber) < Number(release.buildNumber));
  if (!isOlder) return undefined;
  const { appVersion, buildNumber, force } = release;
  return { appVersion, buildNumber, force: String(force).toLowerCase() === 'true' };
}

export function checkForceUpdateApp(): UpdateOffer | undefined {
  const installed = updates.hasStore && getActionsMain()?.getAppVersionInfo();
  if (!installed) return undefined;
  return findUpdate(getParam('force_update')?.[platformName()], installed);
}

const openStore = () => safeOpenUrl(getParam('mobile_store_links')?.[platformName()] ?? '');

/** Asks the traveller to update. A forced update leaves no way past the dialog. */
export function offerUpdate({ appVersion, buildNumber, force }: UpdateOffer, goOn: () => void): void {
  showModal({
    // The question is asked once, and without an answer nobody gets further.
    comesFirst: true,
    icon: 'info',
    title: translate('title_alert'),
    content: format(translate('new_app_update_available'), appVersion, String(buildNumber)),
    titleBtnRight: translate('update'),
    isShowBtnRight: true,
    isShowBtnLeft: !force,
    dismissOnActionCompleted: !force,
    actionLeft: goOn,
    onRequestClose: force ? undefined : goOn,
    actionRight: () => {
      if (!force) goOn();
      openStore();
    },
  });
}
