/** The parameters for the looks of the loyalty club. */
export function clubParameters(origin: string): Record<string, unknown> {
  // The slash is added here, so `origin` has to come without one at its end.
  const picture = (name: string) => `${origin}/pictures/${name}`;
  // Spread into both text styles of each tier. The spread copies only the top level, so they all
  // share this one `colors` array; changing it in place would recolour every tier.
  const pale = { marginLeft: 20, colors: ['#FFFFFF', '#FFE2AE'] };
  const tier = (description: string, name: string, backgroundColor: string) => ({
    loyaltyTier: { description },
    style: {
      card: { backgroundImageUrl: picture(name), backgroundColor },
      text: { ...pale, marginBottom: 4 },
      subtext: { ...pale, marginBottom: 20 },
    },
  });
  return {
    loyalty_tiers: [
      tier('Coral', 'tier-coral.jpg', '#B23A1E'),
      tier('Lagoon', 'tier-lagoon.jpg', '#0B5F66'),
      tier('Ocean', 'tier-ocean.jpg', '#062F3A'),
    ],
    TransactionHistory: {
      PAYMENT: picture('icon-card.png'),
      TOPUP: picture('icon-topup.png'),
      TOPUP_PROMOTION: picture('icon-gift.png'),
    },
    LimitTransaction: 7,
  };
}
