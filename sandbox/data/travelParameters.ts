/** The parameters of the pages for flight status, parcels and destinations. */
export const travelParameters = (origin: string) => ({
  current_date_adjacent_range: { days_before: 1, days_after: 2 },
  airline_flight_number_input_prefix: 'MQ',
  layout_config: { image_flight_status_result_detail: `${origin}/pictures/home-1.jpg` },
  default_awb_prefix: '888',
  feature_destination_suggestion: { defaultSearchDepartureAirport: 'DAD', maxDaysAfterDeparture: 30 },
});
