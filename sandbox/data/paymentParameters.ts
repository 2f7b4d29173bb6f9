/** The parameters of the payment page, the card form and the messages about failed payments. */
export function paymentParameters(origin: string): Record<string, unknown> {
  return {
    // Ways of paying that aren't listed stay hidden.
    configs_payment_methods: [
      paymentMethod('international_debit_card', ['VI', 'MC', 'JC', 'AX'], `${origin}/pictures/icon-card.png`),
      {
        ...paymentMethod('pay_later', ['PL'], `${origin}/pictures/icon-status.png`),
        applicability: { booking: true, mmb: false, oci: false },
      },
      atBank('qr_code', ['VNPAY'], `${origin}/pictures/icon-qr.png`),
      atBank('domestic_debit_card', ['VNPAY'], `${origin}/pictures/icon-bank.png`),
      // Instalments are off: there is a form to look at, but no lender behind it.
      { ...atBank('installment', ['VNPAY'], `${origin}/pictures/icon-status.png`), enabled: false },
      atBank('aurel', ['ZBPAY'], `${origin}/pictures/icon-aurel.png`),
      ...providers.map(([key, identifier, icon]) =>
        atBank(key, [identifier], `${origin}/pictures/icon-${icon}.png`),
      ),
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

    payment_third_party_configs_2c2p: { actionButtons: counterButtons },
    payment_third_party_configs_2c2potc: { actionButtons: counterButtons },
    payment_third_party_configs_paymongo: { paymentMethodTypes: ['card', 'gcash', 'paymaya'] },
    // The bank sends its customers to this page whether they have paid or not.
    payment_third_party_configs_bcel: {
      successCallbackUrl: `${origin}/formBank/payment-result?txtOrsinaResultDesc=SUCCESS`,
    },
    payment_extra_data_mapping_rule_bcel: {
      commonFields: {
        first_name: 'reservationProfile.firstName',
        last_name: 'reservationProfile.lastName',
      },
      specialFields: {
        country: {
          src: 'reservationProfile.address.location.country.code',
          dest: 'country',
          destFormat: 'alpha2',
        },
      },
    },
    configs_payment_web_view_action_buttons: {
      actions: [
        { typeName: 'screenshot', title: 'tooltip_screenshot' },
        { typeName: 'back_to_home', title: 'tooltip_back_to_home' },
      ],
      defaultActionButtonConfigs: { showIcon: true, showTitle: false, showTooltip: true },
      defaultLayoutConfigs: { direction: 'row', marginPercentage: { right: 4, bottom: 4 } },
    },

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
      friendlyMessage('has closed', 'booking_check_in_closed'),
    ],
  };
}

/** Ways of paying on a provider's page: key, the reservation system's code, picture. */
const providers = [
  ['paypal', 'PP', 'topup'],
  ['payment_2c2p', '2C2P', 'card'],
  ['payment_2c2potc', '2C2POTC', 'cash'],
  ['payment_tingg', 'TINGG', 'phone'],
  ['payment_waafipay', 'WP_MWA', 'phone'],
  ['payment_netseasy', 'NETSESY', 'card'],
  ['payment_paymongo', 'PAYMOGO', 'card'],
  ['payment_paymaya', 'MAYA', 'phone'],
  ['bcel', 'BCEL', 'bank'],
] as const;

/** Buttons below the code for paying at a counter, which can be taken along as a picture. */
const counterButtons = {
  lookUpParameter: 'configs_payment_web_view_action_buttons',
  actions: [{ typeName: 'screenshot' }, { typeName: 'back_to_home' }],
};

/** A way of paying; its texts are found by its key. */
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

/** A way of paying on a bank's or provider's page. At check-in only cards are taken, so it is missing there. */
function atBank(...method: Parameters<typeof paymentMethod>) {
  return { ...paymentMethod(...method), applicability: { booking: true, mmb: true, oci: false } };
}

/** A part of what the reservation system says, and the key of the text that travellers read instead. */
function friendlyMessage(lookupMessageSnippet: string, friendlyMessage: string) {
  return { lookupMessageSnippet, friendlyMessage };
}
