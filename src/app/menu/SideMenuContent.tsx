import type { DrawerContentComponentProps } from '@react-navigation/drawer';

export const SideMenuContent = (_: DrawerContentComponentProps) => null;
