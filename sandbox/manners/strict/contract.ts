/**
 * What both backends take in requests. Each line names a record or a request and says what it consists of; indented lines go on
 * with the one above. Each member is a text unless its kind follows after ":".
 *
 *   name?  may be missing                               name*    is a list
 *   name!  may be missing as long as nothing is paid    ...name  all that this record has
 *                                                       ...      others, too
 *
 * The members of a request are those of its query (GET, DELETE) or of its body. In front of a body's, "&" marks those of
 * the query; "@" is a header. A request with "?member" in its address is meant only where that was sent.
 */
export const contract = `
nothing
place               code
placeOfAccount      code? name?
keyed               key? index?:number
named               code ...
status
  confirmed:flag waitlist:flag standby:flag cancelled:flag open:flag finalized:flag external:flag
document
  documentType:{code name} documentInformation:{birthDate:day expiryDate:day ...} key? timestamp?:any
contact             phoneNumber? mobileNumber? email?
contactInformation  ...contact language?:named
address             address1? address2? city? postalCode? location?:{country?:any province?:any}
party               passengerCounts? adultCount?:count childCount?:count infantCount?:count
names               reservationLocator passengerLastName passengerFirstName
olderNames          reservationNumber passengerLastName passengerFirstName

passenger
  index:number passengerTypeCode:place reservationStatus:status
  reservationProfile:{
    firstName lastName middleName? title? gender? birthDate? reference1? reference2?
    personalContactInformation:contactInformation businessContactInformation?:contactInformation
    passport?:{number} loyaltyProgram?:{number} preBoard?:flag
    status?:{active:flag inactive:flag denied:flag} ...
  }
  fareApplicability:{adult:flag child:flag infant?:flag}
  advancePassengerInformation?:{
    firstName lastName middleName? title gender knownPassengerNumber? redressNumber?
    birthDate:day documents*?:document
    nationCountry?:any residentCountry?:any destinationAddress?:any
  }
  weight?:{amount:number} passengerServiceRequests*?:any infants*?:passenger

seat
  selectionKey key? seatKey? seatName? passengerKey? nameCategory? passenger:keyed journey:keyed
  segment?:{key? index?:number ...} seatCharges?:any segmentInfo?:any
chosenExtra
  key? passenger:keyed journey:keyed ancillaryItem?:{key}
  ancillaryCharges?:any ancillaryCharge?:any requirementLocation?:any
newExtra            purchaseKey ...chosenExtra
extra               purchaseKey? ancillaryKey? ...chosenExtra

holder              contactInformation:{name? email? phoneNumber? mobileNumber?} address:address
creditCard
  number! verificationNumber! cardHolder! expiryMonth!:number expiryYear!:number reference? clientIP?
  billing?:holder shipping?:holder transaction?:{identifier reference authorization} redirect?:any
  threeDSecure?:{
    transactionIdentifier? universalCardholderAuthenticationField? electronicCommerceIndicator?
    additionalParameters?:{commerceIndicator? collectionIndicator?}
  }
payment
  paymentMethod:{key identifier description? type?:any}
  paymentMethodCriteria?:{
    creditCard?:creditCard extraHeadersData?:any ThirdParty?:{ClientIP? reference? Language?:{Code Name}}
    voucher?:{
      SerialNumber PersonalIdentificationNumber? Password? LastName FirstName RedemptionAmount:number
    }
  }
  currencyAmounts*:{totalAmount!:number currency:any ...}
  processingCurrencyAmounts*?:any allPassengers:true notes?:any
itinerary           languageCode behavior:"NeverSend"|"SendIfCreditCardPaymentCompletes"|"AlwaysSend"
mailed              velaMetadata?:{emailItinerary?:{...itinerary customerEmail?:any}}
mailedElsewhere     velaMetadata?:{emailItinerary?:{...itinerary emailAddresses?:any}}

booking
  bookingInformation:{contactInformation:{name ...contactInformation} email?} typePayment?:wayToPay
  passengers*:passenger journeys*:{
    index:number
    passengerJourneyDetails*:{passenger:{index:number} bookingKey reservationStatus:status}
  }
  SeatSelections*?:seat AncillaryPurchases*?:newExtra seatSelections*?:seat ancillaryPurchases*?:extra
  paymentTransactions*?:payment insurancePolicies*?:{purchaseKey}
returnAddresses     IpAddress? SuccessURL? CancelURL? FailURL? PendingURL?
olderBooking        Flag:flag PaymentType?:number ...returnAddresses SendMail?:flag Data:{orsinaData:booking}

journeyDetail       bookingKey passenger:keyed key? fareClass?:any cabinClass?:any reservationStatus?:any
policy              purchaseKey? chargeAmount?:any totalOld?:any paymentTransactions?:any
traveller
  passengerKey key?:any advancePassengerInformation?:any title?:any gender?:any surName?:any middleName?:any
  name?:any
  birthday?:any email?:any phoneNumber?:any mobileNumber?:any addressLine?:any nationality?:any province?:any
  postalCode?:any cityAddress?:any reservationProfile?:any infoTrip?:any selectedAncillary?:any
  seatChoose?:any
  segmentNotSeat?:any dataDetail?:any multiCityBookingSelectedAncillaries?:any
  multiCityBookingSelectedSeats?:any
  isMultiCityBooking?:any
services            seatSelections*:seat ancillaryPurchases*:extra
change
  reservationKey reservationCode? purchaseKey? typeCall? ...returnAddresses typePayment?:wayToPay
  paymentTransactions*?:payment insurancePolicies?:policy Insurance?:policy passengers*?:traveller
  remainingAmount?:number extraHeadersData?:any oldAncillary*?:extra oldSeat*?:seat OldBaggage*?:extra
  passengerJourneyDetails*?:journeyDetail JourneyIndex?:number DepartureAirport? ArrivalAirport?
chosen              Ancillaries*?:extra SeatSelections*?:seat
wholeChange
  ...change ...chosen PaymentType?:number journeyKey? handlingAncillary*?:extra handlingSeat*?:seat


# What there is to know
GET /mobile/airports                    departureAirport?
GET /mobile/currencies                  countryCode? cityPair?
GET /api/currency                       cityPair
GET /api/currency/permittedCurrenciesByCountry  countryCode?
GET /mobile/settings                    descriptorFilter
GET /api/setting                        descriptorFilter
GET /RESTv1/companies                   identifier includeInactive
GET /api/loyaltyIds/:id                 firstName? middleName? lastName?
POST /api/article/SearchAllArticleByTag  limit:number page:number searchTag?
POST /api/article/showAllTag            limit:number page:number
POST /api/article/relatedNews           articleId:any tag?:any moduleTypeCode?:any

# Messages
device                                  playerId userId?
PUT /mobile/userDevices                 pnsUserId email?
POST /api/notification/device           ...device email? languageCode? devicePlatform?:any
POST /api/notification/device/deleteByPlayerId  ...device
POST /api/notification/:playerId        page:number limit:number dateFrom playerId?

# Where flights are, and where to go
GET /mobile/flightStatuses
  departure:day airlineCode? flightNumber? departureAirport? arrivalAirport?
GET /RESTv1/flightStatuses              airlineCode flightNumber departure:day
POST /api/flightCheck/                  FlightCode? Origin? Destination? Departure:day
places
  departureAirport? currencyCode? departureDate?:day returnDate?:day price?:count
  adultCount?:count childCount?:count infantCount?:count
GET /mobile/destinations                ...places tripType?:"round_trip"|"one_way"
GET /api/destination                    ...places tripType?:count
GET /mobile/users/favoriteDestinations  ...places tripType?:"round_trip"|"one_way"
GET /api/destination/favorites/         ...places tripType?:count
POST /mobile/users/favoriteDestinations  id

# Flights
GET /RESTv1/travelOptions
  cityPair cabinClass currency? promoCode? company? reservation? journey? departure:day return?:day ...party
  daysBeforeDeparture?:count daysAfterDeparture:count daysBeforeReturn?:count daysAfterReturn?:count
GET /mobile/travelOptions
  cityPair currency cabinClasses promoCode? departure:day daysAfterDeparture:count ...party
POST /api/travelOption
  cityPair currencyCode promoCode? departureTime cabinClass returnTime? adult?:number child?:number
  infant?:number
  daysAfterDeparture:number dateStart:number typeData:number daysBeforeDeparture?:any daysBeforeReturn?:any
  daysAfterReturn?:any dateReturn?:any maxDateDeparture?:any maxDateReturn?:any dateCheckStart?:any
  dateCheckEnd?:any type?:any flightIndex?:any
GET /mobile/travelOptions/availableDates  cityPair currency cabinClasses? company? departure:day
GET /api/travelOption/availableDates    cityPair currency cabinClass? departure:day
GET /mobile/lowFareOptions
  cityPair currency cabinClasses? promoCode? departure:day daysAfterDeparture:count ...party
POST /api/travelOption/lowestFares
  cityPair currencyCode promoCode? departureTime adultCount?:any childCount?:any infantCount?:any

# Seats, extras and insurance
GET /mobile/seatSelectionOptions        bookingKey
GET /mobile/oci/seatSelectionOptions    bookingKey reservationLocator passengerLastName
GET /api/reserve/getSeatAtBookingEdit   travelBookingKey reservationKey
POST /api/checkin/seatCheckin/
  keyFlight bookingKey reservationNumber reservationLocator journeyKey passengerKey? passengerLastName
GET /mobile/ancillaryOptions            bookingKey reservationKey?
quoted                                  httpMethod reservationKey? journeyKey?
insuredFlight                           journeys*:{passengerJourneyDetails*:journeyDetail}
PUT /mobile/insurancePolicyOptions?httpMethod=put  &...quoted body:insuredFlight
PUT /mobile/insurancePolicyOptions      &...quoted body:booking|nothing
insuredBooking
  reservationNumber reservationLocator Data:{orsinaData:nothing} fallNotClear?:flag
PUT /api/reserve/insurance              &reservationNumber? body:olderBooking|insuredBooking
PUT /api/ChangeFlight/insurancePolicyOptions
  journeyKey reservationKey reservationCode? passengerJourneyDetails*:journeyDetail JourneyIndex?:number

# Bookings
GET /mobile/reservations                reservationLocator passengerLastName? passengerFirstName?
GET /api/checkin/reservation            ...olderNames
GET /api/checkin/reservationDetail      reservationLocator
GET /api/checkin/reservationCheckin     ...olderNames
POST /mobile/reservations               ...booking ...mailed @paypal-client-metadata-id
POST /RESTv1/reservations               ...booking ...mailedElsewhere
POST /mobile/reservations/:key/changeSeatsAndAncillaries
  ...change ...chosen ...services ...mailed @paypal-client-metadata-id
PUT /mobile/reservations/:key/journeys/:journeyKey
  ...change ...services ...mailed key @paypal-client-metadata-id
PUT /mobile/reservations/:key/pay       ...wholeChange ...mailed @paypal-client-metadata-id
POST /RESTv1/reservations/:key/paymentTransactions  ...payment ...mailedElsewhere
POST /api/ChangeFlight/handlingAncillary  ...wholeChange
PUT /api/ChangeFlight/changeJourney     ...wholeChange
PUT /mobile/reservations/cancel         cancellationToken reason
DELETE /api/cancelBooking               reservationCode
POST /mobile/reservations/emailItinerary  reservationLocator email
GET /api/reserve/sendMail               ReservationCode Email

# Payment
GET /mobile/paymentMethods              departureBookingKey returnBookingKey?
GET /api/paymentMethod                  bookingKeyDeparture bookingKeyArrival?
quotedFlight
  journeys*:{key passengerJourneyDetails*:journeyDetail ...services insurancePolicies?:policy}
  paymentTransactions*?:payment
PUT /mobile/quotations?journeyKey       &...quoted body:quotedFlight
PUT /mobile/quotations?reservationKey   &...quoted body:wholeChange
PUT /mobile/quotations                  &...quoted body:booking
PUT /api/reserve/quotations             body:olderBooking|wholeChange
PUT /api/ancillary/quotationPayment     body:wholeChange
outsideStatus                           paymentMethodIdentifier reservationLocator referenceNumber
GET /mobile/reservations/thirdPartyPaymentStatus  ...outsideStatus
GET /api/payments/thirdPartyPaymentStatus  ...outsideStatus
POST /api/user/verifyOTPKovabank        OTP TransactionID SendMail?:flag currency:any
POST /api/user/resendOTP                TransactionID
POST /api/Payments/checkTransactionVNPay  keySuccess transactionID SendMail?:flag
card                                    card:{expirationMonth expirationYear number type?}
POST /payerAuthentication/setup         paymentInformation:card
POST /payerAuthentication/checkEnrollment
  clientReferenceInformation:{code}
  orderInformation:{
    amountDetails:{currency totalAmount}
    billTo:{
      address1 locality firstName lastName phoneNumber? postalCode email country administrativeArea
    }
  }
  paymentInformation:card buyerInformation:{mobilePhone?}
  consumerAuthenticationInformation:{transactionMode:"P" referenceId}
POST /paypal/orders
  currencyCode returnUrl cancelUrl totalAmount:number supplementaryData:{airline*:{
    passenger:{name:{full_name} date_of_birth? country_code?}
    flight_leg_details*:{
      flight_number carrier_code service_class departure_time departure_date:day
      departure_airport arrival_airport fare_basis_code stopover_code:"X"|"O"
    }
  }}
POST /2c2p/paymentToken
  paymentId description currencyCode locale frontendReturnUrl promotionCode? amount:number
  uiParams:{userInfo:{name email? mobileNo? countryCode?}} paymentChannel*?
POST /tingg/checkout
  msisdn? merchant_transaction_id account_number currency_code request_amount:number language_code?
  customer_first_name customer_last_name customer_email
  success_redirect_url fail_redirect_url pending_redirect_url
POST /waafipay/checkout
  paymentId amount currency paymentMethod hppSuccessCallbackUrl hppFailureCallbackUrl
POST /netsEasy/payment
  paymentId order:{currency amount:number}
  checkout:{
    countryCode? termsUrl integrationType returnUrl cancelUrl merchantHandlesConsumerData:true
    consumer:{
      email shippingAddress:{addressLine1? city? country?}
      phoneNumber:{prefix? number?} privatePerson:{firstName lastName}
    }
  }
POST /paymongo/checkout
  paymentId currency cancel_url success_url amount:number payment_method_types*
  billing:{email name phone? address:{city? country? line1? line2? postal_code? state?}}
POST /maya/checkout
  paymentId totalAmount:{value:number currency} redirectUrl:{success failure cancel}
  buyer:{firstName lastName contact:{phone? email}}

# Check-in
seatPicked
  passengerKey selectionKey flightNumber airlineCode departureAirport arrivalAirport
GET /mobile/oci/reservations            ...names
GET /RESTv1/departures                  ...names
# Its form may have more fields than these.
PUT /mobile/reservations/:key/passengers/advancePassengerInformation/bulk
  body*:{passengerKey birthday documents*?:document ...}
POST /mobile/oci/checkIn
  reservationNumber reservationLocator journeyKey passengers*:{key seatSelections*?:seatPicked}
PUT /api/checkin/checkin
  reservationNumber reservationLocator journeyKey listSupportCheckin*:seatPicked
POST /api/checkin/checkinDCS            ReservationCode JourneyKey
GET /mobile/boardingPasses              reservationLocator? passengerLastName? passengerFirstName?
POST /mobile/boardingPasses/:departure/passengers/:passenger/passengerJourneyDetail/:detail/emailBoardingPass
  &email
POST /api/checkin/sendMailBP            ReceiverEmail departureKey PassengerKey passengerJourneyDetailKey
POST /boardingPasses
  sendEmail:flag mergePdfs:flag returnPdfs:flag emailRecipient? mergedPdfName? locale
  passengers*:{passengerKey passengerJourneyDetailKey departureKey}

# Accounts. Whoever has to say more first sends the login at a provider again, with what the answer said.
socialLogin
  token provider firstName? lastName? appleAuthorizationCode? playerId? password? email? userOS:0|1 userName?
  displayName? middleName? loyaltyNumber? accessToken? userId? trackingProvider? status?:number actionCode?
  timestamp? showLoading?:flag
POST /mobile/users/login                @x-orsina-accounttype
POST /api/user/signInWithPassword       UserName? Password? username? password?
POST /mobile/users/loginSocial          ...socialLogin @x-apple-authorization-code @x-app-id
POST /api/user/SocialLogin              ...socialLogin @x-apple-authorization-code @x-app-id
POST /api/user/linkAccountSocial        token provider? ...
POST /api/user/unlinkCustomProvider     Provider
GET /mobile/users/customAuthenticationProviders  email
GET /api/user/customproviderbyemail     email
POST /mobile/users/loginBiometrics      signature
PUT /mobile/users/biometrics            deviceId biometryType publicKey
POST /api/user/createSecurityLock       mobileIdentity userId
POST /api/user/removeSecurityLock       mobileIdentity userId
POST /mobile/users/signUp
  locale userLogonName password
  reservationProfile:{
    firstName lastName middleName? birthDate? title? reference1?
    personalContactInformation:{email phoneNumber? mobileNumber? language:place} passport:{number?}
    address?:{address1? address2? postalCode? location?:{country?:any province?:any}}
  }
# The form in which somebody joins may have more fields than these.
POST /api/user/signUpWithPassword       email password firstName lastName ...
PUT /mobile/users/activation            userLogonName pin
PUT /mobile/users/emailOwnership        email pin
POST /frequentFlyers/passwordReset      locale usernameOrEmail
POST /api/user/forgotPassword           email
PUT /frequentFlyers/passwordReset       userLogonName pin password?
PUT /mobile/users/passwordReset         userLogonName pin password
PUT /mobile/users/password              userLogonName oldPassword password
DELETE /mobile/users/deleteAccount      @x-apple-refresh-token @x-app-id
DELETE /api/user                        @x-apple-refresh-token @x-app-id
PUT /mobile/users/updateProfile
  firstName lastName middleName? birthDate? title? gender? reference1?
  personalContactInformation:{phoneNumber? mobileNumber? language:place} passport?:{number}
  nationCountry?:placeOfAccount
  address?:{address1? city? postalCode? location?:{country?:placeOfAccount province?:placeOfAccount}}
PUT /api/user/updateProfile
  userLogonName? email? displayName? firstName? middleName? lastName? userTitle? gender? birthDate?
  userPassport?
  nationalId? mobileNumber? phoneNumber? addressLine? userDistrict? postalCode? userZipCode?
  userLoyaltyNumber?
  userId? nationality?:any userCity?:any userCountry?:any loyaltyAccount?:any vip?:any aurel?:any
  userData?:any
  social*?
preferences
  id? isDefault:flag passengerProfile:{firstName lastName ...} passport?:any weight?:any destination?:any
  travelOptionsTimeRange?:any seat?:any ancillaries?:any serviceRequests?:any
POST /mobile/users/profilePreferences   ...preferences
PUT /mobile/users/profilePreferences    ...preferences
emergencyContact
  ContactFirstName ContactLastName EmergencyPhoneNumber EmergencyPhoneNumberCode Relationship
  emergencyContactId?
POST /api/user/emergencycontact         ...emergencyContact
PUT /api/user/emergencycontact/:id      ...emergencyContact

# The loyalty club and its bank
POST /api/user/AurelLogin
  AuthcodeQ AuthcodeP osName? osVersion? deviceType? imei? appVersion? showLoading?:flag status?:number
  accessToken? userId? password?
POST /api/user/ExchangeCodeForToken     token provider firebaseToken?
GET /api/user/changePasswordAurel       RedirectUri ResponseType
GET /api/user/transactionHistory        DateStart DateEnd
`;
