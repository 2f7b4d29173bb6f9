interface ThemeVariantTable {
  home: {
    /** 'absolute' lays the home header over the banner carousel. */
    bannerSlider: 'relative' | 'absolute';
    bookingForm: {
      radioButton: 'outlined' | 'text' | 'radio' | 'underlined';
      searchButton: {
        radius: 'rounded' | 'rounded-square' | 'square';
        /** Of the screen's width; the full width when absent. */
        widthPercentage?: number;
      };
    };
  };
  general: {
    /** false draws hairline borders instead of shadows. */
    componentShadow?: boolean;
  };
  splash: {
    /** 'image' draws the splash scene behind the logo instead of a gradient. */
    background?: 'image';
  };
}

/** Choices between alternative looks of a few components. */
export const ThemeVariants: ThemeVariantTable = {
  home: {
    bannerSlider: 'relative',
    bookingForm: { radioButton: 'underlined', searchButton: { radius: 'rounded-square' } },
  },
  general: {},
  splash: {},
};
