/*
 * Turns an ancillary as the serverless API sends it into the record form that the app works with.
 * Only the editors' post differs between the two: its fields are renamed one by one, while
 * everything else on the option and its item passes through as it came.
 */
import type { AncillaryItem } from '@/app/core/records/services';

/** What editors wrote about an item, as the serverless API has it. */
interface ServerAncillaryPost {
  ancillaryItemKey: string;
  ancillaryItemName: string;
  createdAt?: string;
  contents?: {
    title: string;
    imageUrl?: string;
    totalAmount?: number;
    discountAmount?: number;
    currencyCode?: string;
    content?: string;
    languageCode: string;
    createdAt?: string;
  }[];
}

export type ServerAncillary<Option extends { ancillaryItem: AncillaryItem }> = Omit<
  Option,
  'ancillaryItem'
> & {
  ancillaryItem: Omit<AncillaryItem, 'ancillaryPost'> & { ancillaryPost?: ServerAncillaryPost | null };
};

const toAncillaryPost = (post: ServerAncillaryPost): AncillaryItem['ancillaryPost'] => ({
  ancillaryKey: post.ancillaryItemKey,
  ancillaryName: post.ancillaryItemName,
  ancillaryCreated: post.createdAt,
  ancillaryPostDetail: (post.contents ?? []).map((text) => ({
    ancillaryPostDetailTitle: text.title,
    ancillaryPostDetailImage: text.imageUrl,
    ancillaryPostDetailTotalAmount: text.totalAmount,
    ancillaryPostDetailDiscountAmount: text.discountAmount,
    ancillaryPostDetailCurrencyCode: text.currencyCode,
    ancillaryPostDetailContent: text.content,
    languageCode: text.languageCode,
    ancillaryPostDetailCreatedAt: text.createdAt,
  })),
});

/** For offered and for purchased items alike. */
export function toAncillary<Option extends { ancillaryItem: AncillaryItem }>(
  option: ServerAncillary<Option>,
): Option {
  // The post is split off first, so that the spread below can't carry the server's form along. A
  // post that is null or absent ends up as undefined, and one without contents gets an empty
  // detail list.
  const { ancillaryPost, ...item } = option.ancillaryItem;
  const ancillaryItem = {
    ...item,
    ancillaryPost: ancillaryPost ? toAncillaryPost(ancillaryPost) : undefined,
  };
  // The compiler can't prove that an Option put together again from its parts is the same generic
  // type, hence the double cast.
  return { ...option, ancillaryItem } as unknown as Option;
}
