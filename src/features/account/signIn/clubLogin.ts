/*
 * Packs the two codes from the club's bank with the data of this device into the body that
 * `askClub` posts.
 */
import { Platform } from 'react-native';
import { main } from '@/core/device';
import { getActionsMain } from '@/core/facade';

/** What the club's bank has said about a member, and from which device. */
export interface ClubLogin {
  AuthcodeQ: string;
  AuthcodeP: string;
  osName: string;
  osVersion: string;
  deviceType: string;
  imei: string;
  appVersion?: string;
  showLoading: boolean;
}

/**
 * `Platform.Version` is a number on Android and a string on iOS, hence `String`.
 */
export const KovabankLogin = (AuthcodeQ: string, AuthcodeP: string, showLoading = true): ClubLogin => ({
  AuthcodeQ,
  AuthcodeP,
  osName: Platform.OS,
  osVersion: String(Platform.Version ?? ''),
  deviceType: main.deviceName,
  imei: main.installID,
  appVersion: getActionsMain()?.getAppVersionInfo().appVersionDisplayString,
  showLoading,
});
