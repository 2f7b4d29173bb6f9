import { useRef } from 'react';
import { getParam, showModal } from '@/core/facade';
import { screen } from '@/core/theme/screen';
import { useWhileSeen } from '@/core/useWhileSeen';
import { imageCache } from '@/platform/imageCache/imageCache';

const SHOW_AFTER_MS = 1000;

/** The size of a picture that fits the screen. An editor doesn't know the phone, and a larger one would hide its close button. */
function fitScreen({ width, height }: { width: number; height: number }) {
  const scale = Math.min(1, (0.9 * screen.width) / width, (0.8 * screen.height) / height);
  return { width: width * scale, height: height * scale };
}

const hasArea = ({ width, height }: { width: number; height: number }) => width > 0 && height > 0;

/** Shows the airline's picture above the home page, once after the start, when that page is in view. */
export function useLaunchPopup(): void {
  const hasShown = useRef(false);
  useWhileSeen(() => {
    const popup = getParam('feature_homescreen_launch_popup');
    if (hasShown.current || !popup?.enabled || !popup.image) return undefined;
    const { enabled: _, imageResolution, ...picture } = popup;
    let isSeen = true;
    const timer = setTimeout(async () => {
      // A picture that was taken away after its campaign would leave a dark page with nothing on it.
      const size = await imageCache.sizeOf(popup.image ?? '').catch(() => undefined);
      if (!size || !isSeen) return;
      hasShown.current = true;
      showModal({
        hideIcon: true,
        isShowBtnLeft: false,
        isShowBtnRight: false,
        pressOutSideClose: true,
        ...picture,
        imageResolution: imageResolution && fitScreen(hasArea(imageResolution) ? imageResolution : size),
      });
    }, SHOW_AFTER_MS);
    return () => {
      isSeen = false;
      clearTimeout(timer);
    };
  });
}
