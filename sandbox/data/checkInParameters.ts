/** The parameters for what the check-in asks and offers. */
export const checkInParameters: Record<string, unknown> = {
  feature_oci: { enabled: true },
  feature_oci_buy_ancillaries: { enabled: true },
  feature_oci_advance_passenger_information: { enabled: true },
  feature_health_check_questionnaire: {
    enabled: true,
    questions: [
      {
        id: 'fever',
        content: 'health_question_fever',
        required: true,
        type: 'single-choice',
        options: [
          { id: 'yes', content: 'health_answer_yes' },
          { id: 'no', content: 'health_answer_no' },
        ],
        answerId: 'no',
      },
    ],
  },
  // For journeys that can only be checked in at the airport
  check_in_note: { articleId: 'check-in-times' },
};
