/** What the payment page, the card form and the messages about failed payments are set to. */
export function paymentParameters(origin: string): Record<string, unknown> {
  return {
    // Ways of paying that aren't listed stay hidden.
    configs_payment_methods: [
      paymentMethod('international_debit_card', ['VI', 'MC', 'JC', 'AX'], `${origin}/pictures/icon-card.png`),
      {
        ...paymentMethod('pay_later', ['PL'], `${origin}/pictures/icon-status.png`),
        applicability: { booking: true, mmb: false, oci: false },
      },
    ],
    configs_payment_methods_displaying: {
      displayType: 'list',
      configs: {
        grid: { displayingInfo: { title: true, description: false, icon: true }, numberOfItemsPerRow: 2 },
        list: { displayingInfo: { longTitle: true, longDescription: true, icon: true, bigIcon: false } },
      },
    },
    configs_payment_method_description: { enabled: true, description: 'payment_method_description' },
    configs_payment_method_identifiers_card_brands_mapping: [
      { paymentMethodIdentifier: 'VI', cardBrands: ['visa'] },
      { paymentMethodIdentifier: 'MC', cardBrands: ['mastercard'] },
      { paymentMethodIdentifier: 'JC', cardBrands: ['jcb'] },
      { paymentMethodIdentifier: 'AX', cardBrands: ['american-express'] },
    ],

    feature_3ds_cybersource: {
      enabled: true,
      stepUpChallengeCallbackUrl: `${origin}/payer-authentication-result`,
    },
    configs_3ds_administrative_area_required_countries: ['USA', 'CAN'],

    configs_reservation_friendly_message_mapper: [
      friendlyMessage('do not honor', 'payment_card_refused'),
      friendlyMessage('expired card', 'card_expiry'),
      friendlyMessage('security code mismatch', 'payment_code_refused'),
      friendlyMessage('authentication required', 'payment_proof_missing'),
      friendlyMessage('sold out', 'booking_sold_out'),
      friendlyMessage('date of birth', 'booking_wrong_age'),
      friendlyMessage('too late to hold', 'booking_too_late_to_hold'),
      friendlyMessage('is checked in', 'booking_checked_in'),
    ],
  };
}

/** The texts of a method go by its key. */
function paymentMethod(key: string, lookupIdentifiers: string[], icon: string) {
  return {
    key,
    enabled: true,
    title: key,
    description: `${key}_description`,
    longTitle: key,
    longDescription: `${key}_description`,
    icon,
    lookupIdentifiers,
  };
}

/** A part of what the reservation system says, and the key of the text that travellers read instead. */
function friendlyMessage(lookupMessageSnippet: string, friendlyMessage: string) {
  return { lookupMessageSnippet, friendlyMessage };
}
