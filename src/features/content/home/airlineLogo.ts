import type { ImageSourcePropType } from 'react-native';
import { Images } from '@/assets/images/images';
import { App } from '@/core/airline/app';
import { getParam } from '@/core/facade';
import { type Article, readArticle } from '@/core/records/content';
import { callForRecords, getPatiently, path } from '@/state/http';

export interface AirlineLogo {
  source?: ImageSourcePropType;
  width: number | `${number}%`;
  /** In percent of the header; known only when the logo stands in its middle. */
  marginLeft?: `${number}%`;
  /** The article whose link the logo has. */
  article?: Article;
}

/** An editor may keep the logo as an article, with a picture and a link for each language. */
const logoArticle = () => {
  const logo = getParam('feature_header_airline_logo');
  return logo?.enabled && logo.articleId ? { ...logo, articleId: logo.articleId } : undefined;
};

/** The logo that shows from the start: none yet where it has to be fetched. */
export function initialLogo(): AirlineLogo {
  const uri = getParam('layout_config')?.header_logo;
  const source = logoArticle() ? undefined : uri ? { uri } : Images.logoAirline;
  return { source, width: App.headerLogoWidth };
}

/** The logo kept as an article. Only the serverless API knows it, whichever is switched on. */
export async function fetchLogo(): Promise<AirlineLogo | undefined> {
  const logo = logoArticle();
  if (!logo) return undefined;
  const [article] = await callForRecords({
    sls: getPatiently(path`/mobile/articles/${logo.articleId}`),
    read: readArticle,
  });
  const [content] = article?.articleLanguages ?? [];
  if (!content?.articleLanguageImage) return undefined;

  const { widthPercentage, position } = logo;
  return {
    source: { uri: content.articleLanguageImage },
    width: widthPercentage ? `${widthPercentage}%` : App.headerLogoWidth,
    marginLeft: position === 'center' && widthPercentage ? `${(100 - widthPercentage) / 2}%` : undefined,
    article: content.articleLanguageLink ? article : undefined,
  };
}
