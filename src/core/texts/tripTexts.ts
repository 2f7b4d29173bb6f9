import type { OwnTexts } from './ownTexts';

/** Texts of our own that only the pages of a trip need. They come with its script. */
const english = {
  give_up_payment: 'Give it up',
  keep_it: 'Keep it',
  confirm_out_booking:
    'Leave this booking? The flights and extras you have chosen, and the travellers you have entered, will be lost.',
  choice_replaces:
    'Somebody else has chosen this for the booking meanwhile. What you have chosen takes its place, and it isn’t paid back. Please look at the price, and confirm once more if that is what you want:',
  checked_in_meanwhile: 'Somebody has checked in meanwhile, so this can’t be added for them any more:',
  check_in_without: 'Check in without these? Nothing can be added afterwards.',
  payment_price_known: 'We now know the full price. Please check it and confirm once more.',
  price_without_voucher: 'The total is now without the voucher. Please check it and confirm once more.',
  paypal_other_price:
    'At PayPal you have agreed to pay {0}, but the price is {1} now, so nothing was paid. Please check it and confirm once more.',
  logged_out_elsewhere:
    'You have logged out in another tab or window. What you had entered here for your trip is gone.',
  nothing_paid_here: 'Nothing was paid.',
  paypal_left: 'You left PayPal without paying. Please choose how to pay.',
  leave_paypal: 'Leave this page? Nothing has been paid at PayPal yet.',
  no_answer: 'No answer came back.',
  payment_without_answer:
    'Your payment isn’t confirmed yet. If it has gone through, the confirmation comes by e-mail: please look there before you pay again.',
  payment_unheard: 'Your payment isn’t confirmed yet. We look after it, and tell you as soon as we know.',
  pay_no_more: 'Please don’t pay again before that.',
  payment_again:
    'An earlier payment isn’t confirmed yet, and may still go through. Please look for the confirmation in your e-mails first. Pay once more all the same?',
  code_again:
    'You have a code to pay for this booking at a counter. If you have used it, please wait for the money to arrive. Pay in another way all the same?',
  paid_in_other_tab:
    'You are paying for this booking in another tab or window already. Please finish there, or close it first. Pay here all the same?',
  booked_in_other_tab:
    'You have booked these flights already, in another tab or window. Book them once more all the same?',
  try_without_answer:
    'Another payment for this trip got no answer, and may have gone through. Please look for its confirmation in your e-mails before you pay again.',
  taken_by_own_try:
    'This is taken already, most likely by yourself: your last payment has probably gone through. Please look for its confirmation in your e-mails before you pay again.',
  see_my_trips: 'If it has, the booking is in “My trips”, too.',
  code_not_listed:
    'None of your trips here has this code. You can find the booking by its code and a family name.',
  pay_again: 'Pay again',
  booking_without_answer:
    'You may be booked; nothing has been paid. The confirmation comes by e-mail: please look there before you book again.',
  booking_again:
    'You may be booked already, although no answer came back. Please look for the confirmation in your e-mails first. Book once more all the same?',
  book_again: 'Book again',
  change_without_answer:
    'Your change may have gone through all the same. We look after it, and tell you as soon as we know.',
  change_waits: 'We don’t know yet whether your change to booking {0} has gone through.',
  change_done: 'Your change to booking {0} has gone through. There was nothing to pay.',
  change_undone: 'Your change didn’t go through. Booking {0} is as it was before.',
  trip_again:
    'You have begun to pay for this trip already, as booking {0}, and that money may still arrive. Pay for another booking all the same?',
  earlier_payment_arrived:
    'Your earlier payment for booking {0} has arrived. What you have chosen since isn’t booked yet: please check it and go on.',
  nothing_to_pay: 'Nothing to pay',
  nothing_due: 'There is nothing left to pay for booking {0}.',
  booking_changed_meanwhile:
    'Booking {0} has been changed meanwhile, perhaps by somebody who travels with you. Nothing was charged. Here it is as it stands now: please look at it, and choose anew.',
  payment_awaited:
    'We are waiting for your bank’s word. As soon as your payment is here, your booking is confirmed by e-mail. Please don’t pay again.',
  payment_open: 'You have begun to pay for booking {0}, and that money may still arrive.',
  extras_open:
    'You have begun to pay for what you have added to booking {0}, and that money may still arrive.',
  flight_open: 'You have begun to pay for the new flight of booking {0}, and that money may still arrive.',
  payment_unconfirmed:
    'Your payment for booking {0} isn’t confirmed yet. We look after it, and tell you as soon as we know.',
  paid_unconfirmed: 'Payment not confirmed yet',
  extras_not_paid: 'Extras not paid yet',
  kept_until: 'The booking is kept for you until {0}. If the payment hasn’t arrived by then, it ends.',
  to_booking: 'To the booking',
  pay_another_way: 'Pay another way',
  payment_arrived: 'Your payment for booking {0} has arrived. Everything is booked.',
  paid_meanwhile:
    'Booking {0} has been paid meanwhile, perhaps by somebody who travels with you. Nothing was charged for this second payment.',
  check_in_again: 'You aren’t checked in yet: please open the check-in again.',
  voucher_left_out: 'We don’t keep voucher codes. Please enter yours once more, or it won’t be used.',
  voucher_waits:
    'Your voucher {1} is part of booking {0}, which is still waiting to be paid. Once that booking has ended, you can use it again.',
  payment_by_code:
    'Booking {0} is kept for you until {1}. Pay with your code before then, or the booking ends by itself.',
  extras_by_code:
    'What you have added to booking {0} is kept for you until {1}. Pay with your code before then.',
  balance_by_code: 'Please pay for booking {0} with your code by {1}. What you pay for is booked already.',
  leave_payment_code:
    'Leave this page? What you pay for with your code is kept for you until {0}. Until then you find the code on the home page.',
  payment_page_alone:
    'The payment page opens in a window of its own. Once you are done there, it goes on here by itself.',
  open_payment_page: 'Open the page again',
  tooltip_screenshot: 'Save this page as a picture',
  tooltip_back_to_home: 'To the home page',
  no_picture_of_page:
    'Your browser can’t save this page as a picture. Please take a screenshot, or write down what you need to pay.',
  log_out_while_paying: 'Log out now? We then look whether you have paid.',
  show_payment_code: 'Show the code',
  trip_waits: 'Booking {0} is still waiting to be paid.',
  extras_wait: 'What you have added to booking {0} isn’t paid yet.',
  flight_waits: 'The new flight of booking {0} isn’t paid yet.',
  pay_until: 'You have until {0} to pay.',
  money_may_come: 'If you have paid just now, please wait for the money to arrive.',
  money_looked_for: 'We are looking whether something was paid just now. That may take half a minute.',
  hide_notice: 'Hide this notice',
  give_up_trip_question:
    'Give up booking {0}? Others can then have its seats. We look first whether it was paid, which may take half a minute.',
  paid_after_the_end:
    'Booking {0} has ended meanwhile, so nothing could be paid for it. If your bank has taken the money all the same, please call us.',
  nothing_booked: 'Booking {0} wasn’t paid, so it has ended. You owe nothing.',
  extras_taken_out:
    'The extras aren’t in booking {0} any more. If you are charged for them all the same, please call us.',
  extras_given_back: 'Nothing was paid, so booking {0} is as it was before.',
  booking_not_cancelled:
    'Your unpaid booking couldn’t be cancelled just now. It ends by itself when its time to pay is up; until then its seats and vouchers may still be taken.',
  flight_moves_at_once:
    'Your flight changes to {0} as soon as you press “{1}”, before you have paid. If you don’t pay then, the new flight stays booked, and its price is still owed.',
  flight_moves_when_agreed:
    'Your flight changes to {0} as soon as you have agreed to the payment, before the money is taken. If it is refused then, the new flight stays booked, and its price is still owed.',
  extras_can_leave: 'The extras that you have added can be taken out again.',
  flight_moved_unpaid: 'Your booked flight is now {0}. {1} is still to be paid.',
  extras_unpaid: 'Your new extras are in the booking. {0} is still to be paid.',
  remove_unpaid_extras: 'Take out unpaid extras',
  remove_unpaid_extras_question:
    'Take out the extras that aren’t paid? We look first whether they were, which may take half a minute.',
  card_may_be_charged:
    'Nobody has told us yet whether your card was refused, so it may still be charged. If it is, please call us. Go on all the same?',
  extras_not_removed: 'The extras could not be taken out. Please try again.',
  change_by_phone: 'To change this booking, please call us, or ask the travel agency that made it.',
  pay_first: 'To change this booking, add extras or check in, please pay for it first.',
  partly_paid: 'Partly paid',
  pay_rest_first:
    'Your flights stay booked. To change them, add extras or check in, please pay the rest first.',
  book_anew_or_pay:
    'For another flight, make a new booking: this one ends by itself if you don’t pay. To add extras or check in, please pay first.',
  pay_by_phone: 'To pay for it, please call us, or ask the travel agency that made this booking.',
  booking_outdated: 'We could not check this booking again: it may have changed since.',
  paid_given_up: 'You give this up, and {0} that you have paid isn’t paid back:',
  fare_price_changed: 'The price of your flight has changed. You now see what it costs today.',
  extras_price_changed: 'What you chose has become dearer, by {0} in all. You now see what it costs today:',
  flight_left_meanwhile:
    'This flight has left by now, so nothing was booked or charged. Please choose another one.',
  flight_sold_out: 'This fare isn’t on sale any more. Please choose another flight.',
  change_return_first: 'Your return flight leaves on {0}. To fly later, change your return flight first.',
  change_outbound_first:
    'Your outbound flight arrives on {0}. To fly earlier, change your outbound flight first.',
  change_next_first: 'Your next flight leaves on {0}. To fly later, change that one first.',
  change_previous_first: 'Your flight before this one arrives on {0}. To fly earlier, change that one first.',
  what_change_costs: 'What another flight costs',
  change_costs:
    'The difference, if it is dearer, and the fee that your fare has for changes, for each traveller.',
  your_fare_named: 'Your fare: {0}',
  extras_come_along: 'Extras that you already have come along. You only pay for new ones.',
  all_change_flight: 'All of them change flights together. If only some want another flight, please call us:',
  own_flight: 'Your flight',
  own_fare: 'Your fare',
  less_than_own_fare: 'You give up what only {0} includes. Nothing is paid back.',
  prices_beyond_paid:
    'What you pay on top for everybody, before any change fee. Paid extras may lower it. Local times.',
  same_price: 'Same price',
  prices_before_credit:
    'Full prices per adult. What you have paid is taken off later, and your fare may add a change fee. Local times.',
  change_fee_each: 'If your fare has a change fee, it is due for each flight that you change.',
  mmb_fare_not_changeable:
    'This fare can’t be changed any more. If you have to travel on another flight, please call us:',
  fare_terms_none: 'This fare has no further terms: what it includes stands beside its name.',
  paid_seat_stays: 'Seats that cost less than the one you have paid for can’t be chosen here.',
  paid_extras_stay: 'What you have paid for stays. You can add to it, or take something dearer in its place.',
  flight_unchanged: 'This is the flight that you have already. Please choose another one.',
  no_profile_for_route: 'None of your travel profiles is for this route.',
  keep_my_flight: 'Keep my flight',
  not_on_new_flight: 'This doesn’t come along:',
  not_along_unless_known: 'If you continue now, this doesn’t come along:',
  same_service_price: 'It costs {0} there.',
  seats_lost: 'Someone was faster. Taken by now: {0}. Please choose again.',
  seat_map_missing: 'We couldn’t find out which seats are free.',
  new_extras_missing: 'We couldn’t find out which extras your new flight has.',
  traveller_entered_twice: '{0} is entered twice, with the same date of birth. Is that right?',
  correct_entry: 'Correct it',
  seat_closed_with_infant: '{0} can’t keep seat {1}: nobody sits in that row with an infant on their lap.',
  seat_closed: '{0} can’t keep seat {1}: that row isn’t for everybody.',
  insurance_left_out:
    'Your travel insurance has been left out: we could not get its price for this trip. You can look for it again among the extras.',
  no_payment_methods: 'We could not find out how this trip can be paid. Please try again.',
  check_in_owes:
    'Something is still to be paid for this booking. Once that is done, check-in goes on by itself. Extras that nobody wants any more can be taken out under “My booking”.',
  check_in_owes_elsewhere:
    'Something is still to be paid. Under “My booking” you can pay, or take out extras that nobody wants any more, and check in then.',
  check_in_unanswered:
    'No answer came back, so we don’t know yet who is checked in. Please press “Continue” once more: nobody is checked in twice.',
  check_in_not_shown:
    'It doesn’t show yet who is checked in. Please press “Continue” once more in a moment: nobody is checked in twice.',
  check_in_incomplete:
    '{0} could not be checked in. Please go to the counter at the airport, or try again later.',
  check_in_seat_changed: '{0} has seat {1} now: {2} was no longer free.',
  check_in_seat_open:
    '{0} has no seat on the boarding pass, and {1} was no longer free. Please ask for a seat at the counter.',
  check_in_no_pass:
    'There is no boarding pass for {0} yet. Please go to the check-in counter at the airport.',
  check_in_pass_later:
    'The boarding pass for {0} on flight {1} isn’t there yet. Please look under “Check-in” later, or ask for it at the airport.',
  tick_first: 'Please tick first: “{0}”',
  check_in_opens: 'For your flight it opens on {0} (your time).',
  check_in_opens_at: 'Check-in opens {0} (your time)',
  check_in_sells: 'It is too late to add extras here. You can still add them at check-in.',
  check_in_closed: 'Please go to the check-in counter at the airport at once.',
  check_in_changes:
    'Another flight, or extras for your way back? Please see to them before you check in: afterwards it takes a phone call.',
  check_in_ends_changes:
    'Another flight? If your fare allows it, change before you check in: afterwards it takes a phone call.',
  ticket_keeps_name:
    'The ticket and the boarding pass keep the name {0}. If it is misspelt there, please call us before you fly.',
  check_in_rest: 'The boarding pass for {0} is still to come. If it doesn’t, check in again',
  pass_on_its_way: 'Your boarding pass is on its way, and shows here once it is there.',
  pass_at_desk:
    'There is no code for the gate yet. Please take your papers to the check-in counter: you get your boarding pass there.',
  pass_later:
    'The boarding pass for this flight isn’t there yet. It shows here once it is; you can also ask for it at the airport.',
  search_again: 'Search again',
  travel_profile_gone: 'This travel profile has been deleted elsewhere.',
  of_which: 'of which',
  previous_day: 'Previous day',
  next_day: 'Next day',
  fare_not_with_way_out: 'for the fare of your outbound flight',
  later_return_first: 'This is after your return. Please choose a later return first.',
  promo_code_unused: 'The code {0} doesn’t lower the price of these flights. Please check how it is written.',
  earliest_first: 'Earliest first',
  latest_first: 'Latest first',
  wish_other_day: 'Your flight leaves on {0}: on {1} there is none within your hours.',
  wish_other_day_back: 'Your return flight leaves on {0}: on {1} there is none within your hours.',
  wish_no_seat: 'We couldn’t choose a seat for you here: {0}.',
  wish_not_offered: 'Not offered on this trip: {0}.',
  wish_not_offered_out: 'Not offered on your outbound flight: {0}.',
  wish_not_offered_back: 'Not offered on your return flight: {0}.',
  extras_missing: 'We couldn’t find out which extras this trip has.',
  extras_for: 'For {0}. Whoever has checked in can’t add extras here any more.',
  insured_already: 'This trip is insured already, with everybody on it.',
  insurance_before_payment: 'Travel insurance can only be added until the trip is paid.',
  extras_missing_out: 'We couldn’t find out which extras your outbound flight has.',
  extras_missing_back: 'We couldn’t find out which extras your return flight has.',
  wish_had_already: 'Not added, since you already have one like it: {0}.',
  wish_had_already_out: 'Not added on your outbound flight, which already has one like it: {0}.',
  wish_had_already_back: 'Not added on your return flight, which already has one like it: {0}.',
  wish_way_back: 'Go back from here if you want to choose something else.',
  step_reached: 'Step {0} of {1}',
  flight_has_left: 'Departed',
  label_window_seat: 'window',
  label_aisle_seat: 'aisle',
  label_exit_row: 'exit row',
  label_free_seat: 'available',
  label_exit: 'Exit',
  label_gate_code: 'Code for the gate',
  label_pass_note: 'What to know about boarding',
  add_to_wallet: 'Add to wallet',
};

const vietnamese: Record<keyof typeof english, string> = {
  give_up_payment: 'Không giữ nữa',
  keep_it: 'Giữ lại',
  confirm_out_booking:
    'Rời khỏi đặt chỗ này? Các chuyến bay, dịch vụ đã chọn và thông tin hành khách sẽ mất.',
  choice_replaces:
    'Có người khác vừa chọn các dịch vụ dưới đây cho đặt chỗ này. Lựa chọn của bạn sẽ thay thế các dịch vụ đó, và số tiền đã trả cho chúng không được hoàn lại. Nếu đồng ý, vui lòng xem lại giá rồi xác nhận lần nữa:',
  checked_in_meanwhile: 'Có hành khách vừa làm thủ tục xong nên không thể thêm cho họ các dịch vụ sau:',
  check_in_without: 'Làm thủ tục mà không có những dịch vụ này? Sau đó không thể thêm gì nữa.',
  payment_price_known: 'Đã có giá cuối cùng. Vui lòng kiểm tra và xác nhận lại.',
  price_without_voucher:
    'Tổng tiền đã được tính lại, không còn trừ phiếu. Vui lòng kiểm tra và xác nhận lại.',
  paypal_other_price:
    'Bạn đã đồng ý trả {0} tại PayPal, nhưng giá hiện tại là {1} nên giao dịch chưa được thực hiện. Vui lòng kiểm tra giá và xác nhận lại.',
  logged_out_elsewhere:
    'Bạn đã đăng xuất trong một tab hoặc cửa sổ khác. Những gì bạn đã nhập cho chuyến đi tại đây không còn nữa.',
  nothing_paid_here: 'Chưa có khoản nào được thanh toán.',
  paypal_left: 'Bạn đã rời PayPal mà chưa thanh toán. Vui lòng chọn cách thanh toán.',
  leave_paypal: 'Rời trang này? Chưa có khoản nào được thanh toán tại PayPal.',
  no_answer: 'Không nhận được phản hồi.',
  payment_without_answer:
    'Khoản thanh toán của bạn chưa được xác nhận. Nếu đã thành công, xác nhận sẽ được gửi qua email: hãy kiểm tra email trước khi thanh toán lại.',
  payment_unheard:
    'Khoản thanh toán của bạn chưa được xác nhận. Chúng tôi sẽ kiểm tra và báo cho bạn ngay khi biết.',
  pay_no_more: 'Vui lòng không thanh toán lại trước đó.',
  payment_again:
    'Lần thanh toán trước chưa được xác nhận và vẫn có thể thành công. Trước tiên, hãy tìm email xác nhận. Bạn vẫn muốn thanh toán lần nữa?',
  code_again:
    'Bạn có một mã để thanh toán đặt chỗ này tại quầy. Nếu đã thanh toán bằng mã, vui lòng chờ chúng tôi nhận được tiền. Bạn vẫn muốn thanh toán bằng cách khác?',
  paid_in_other_tab:
    'Bạn đang thanh toán đặt chỗ này trong một tab hoặc cửa sổ khác. Trước tiên, hãy hoàn tất ở đó hoặc đóng trang đó lại. Bạn vẫn muốn thanh toán tại đây?',
  booked_in_other_tab:
    'Bạn đã đặt các chuyến bay này trong một tab hoặc cửa sổ khác. Bạn vẫn muốn đặt thêm lần nữa?',
  try_without_answer:
    'Một lần thanh toán khác cho chuyến đi này không nhận được phản hồi và có thể đã thành công. Hãy tìm email xác nhận trước khi thanh toán lại.',
  taken_by_own_try:
    'Lựa chọn này đã có người đặt, rất có thể là chính bạn: lần thanh toán trước có lẽ đã thành công. Hãy tìm email xác nhận trước khi thanh toán lại.',
  see_my_trips: 'Nếu đã thành công, đặt chỗ cũng có trong “Chuyến đi của tôi”.',
  code_not_listed:
    'Không có chuyến đi nào ở đây mang mã này. Bạn có thể tìm đặt chỗ bằng mã và họ của hành khách.',
  pay_again: 'Thanh toán lại',
  booking_without_answer:
    'Có thể bạn đã đặt chỗ thành công, nhưng chưa thanh toán khoản nào. Xác nhận sẽ được gửi qua email: hãy kiểm tra email trước khi đặt lại.',
  booking_again:
    'Có thể bạn đã có đặt chỗ dù không nhận được phản hồi. Trước tiên, hãy tìm email xác nhận. Bạn vẫn muốn đặt thêm lần nữa?',
  book_again: 'Đặt lại',
  change_without_answer:
    'Thay đổi của bạn có thể vẫn được ghi nhận. Chúng tôi đang kiểm tra và sẽ báo ngay khi biết.',
  change_waits: 'Chưa rõ thay đổi của bạn cho đặt chỗ {0} đã được ghi nhận hay chưa.',
  change_done: 'Thay đổi của bạn cho đặt chỗ {0} đã được ghi nhận. Bạn không phải trả thêm gì.',
  change_undone: 'Thay đổi của bạn chưa được ghi nhận. Đặt chỗ {0} vẫn như trước.',
  trip_again:
    'Bạn đã bắt đầu thanh toán cho chuyến đi này với đặt chỗ {0}, nhưng có thể chúng tôi chưa nhận được tiền. Bạn vẫn muốn thanh toán cho một đặt chỗ khác?',
  earlier_payment_arrived:
    'Đã nhận được khoản thanh toán trước cho đặt chỗ {0}. Những gì bạn chọn thêm sau đó chưa được đặt: vui lòng kiểm tra và tiếp tục.',
  nothing_to_pay: 'Không phải trả thêm gì',
  nothing_due: 'Đặt chỗ {0} không còn gì phải thanh toán.',
  booking_changed_meanwhile:
    'Đặt chỗ {0} vừa được thay đổi, có thể bởi người đi cùng bạn. Bạn chưa bị trừ tiền. Đây là thông tin hiện tại: vui lòng xem lại rồi chọn lại.',
  payment_awaited:
    'Chúng tôi đang chờ ngân hàng xác nhận. Ngay khi nhận được tiền, chúng tôi sẽ xác nhận đặt chỗ qua email. Vui lòng không thanh toán lại.',
  payment_open: 'Bạn đã bắt đầu thanh toán cho đặt chỗ {0}, nhưng có thể chúng tôi chưa nhận được tiền.',
  extras_open:
    'Bạn đã bắt đầu thanh toán cho các dịch vụ thêm vào đặt chỗ {0}, nhưng có thể chúng tôi chưa nhận được tiền.',
  flight_open:
    'Bạn đã bắt đầu thanh toán cho chuyến bay mới của đặt chỗ {0}, nhưng có thể chúng tôi chưa nhận được tiền.',
  payment_unconfirmed:
    'Khoản thanh toán của bạn cho đặt chỗ {0} chưa được xác nhận. Chúng tôi sẽ kiểm tra và báo cho bạn ngay khi biết.',
  paid_unconfirmed: 'Thanh toán chưa được xác nhận',
  extras_not_paid: 'Dịch vụ thêm chưa thanh toán',
  kept_until:
    'Đặt chỗ được giữ cho bạn đến {0}. Nếu đến lúc đó chưa nhận được thanh toán, đặt chỗ sẽ hết hạn.',
  to_booking: 'Xem đặt chỗ',
  pay_another_way: 'Thanh toán cách khác',
  payment_arrived: 'Đã nhận được thanh toán cho đặt chỗ {0}. Mọi lựa chọn của bạn đã được xác nhận.',
  paid_meanwhile:
    'Đặt chỗ {0} vừa được thanh toán, có thể bởi người đi cùng bạn. Bạn không bị trừ tiền cho lần thanh toán thứ hai này.',
  check_in_again: 'Bạn chưa làm thủ tục: vui lòng mở lại phần làm thủ tục.',
  voucher_left_out:
    'Mã phiếu quà tặng không được lưu lại. Vui lòng nhập lại mã, nếu không phiếu sẽ không được sử dụng.',
  voucher_waits:
    'Phiếu {1} của bạn đang được dùng cho đặt chỗ {0}, hiện vẫn chờ thanh toán. Khi đặt chỗ đó hết hiệu lực, bạn có thể dùng lại phiếu.',
  payment_by_code:
    'Đặt chỗ {0} được giữ cho bạn đến {1}. Hãy thanh toán bằng mã trước thời điểm đó; nếu không, đặt chỗ sẽ tự hết hiệu lực.',
  extras_by_code:
    'Các dịch vụ bạn thêm vào đặt chỗ {0} được giữ cho bạn đến {1}. Hãy thanh toán bằng mã trước thời điểm đó.',
  balance_by_code:
    'Vui lòng thanh toán đặt chỗ {0} bằng mã của bạn trước {1}. Các mục cần thanh toán đã được đặt cho bạn.',
  leave_payment_code:
    'Rời trang này? Các mục thanh toán bằng mã này được giữ cho bạn đến {0}. Trong thời gian đó, bạn có thể xem lại mã ở trang chủ.',
  payment_page_alone:
    'Trang thanh toán mở trong một cửa sổ riêng. Khi bạn hoàn tất ở đó, mọi việc sẽ tự tiếp tục tại đây.',
  open_payment_page: 'Mở lại trang thanh toán',
  tooltip_screenshot: 'Lưu trang này thành ảnh',
  tooltip_back_to_home: 'Về trang chủ',
  no_picture_of_page:
    'Trình duyệt không lưu được trang này thành ảnh. Vui lòng chụp màn hình, hoặc ghi lại những gì cần để thanh toán.',
  log_out_while_paying: 'Đăng xuất ngay? Chúng tôi sẽ kiểm tra xem bạn đã thanh toán chưa.',
  show_payment_code: 'Xem mã',
  trip_waits: 'Đặt chỗ {0} vẫn đang chờ thanh toán.',
  extras_wait: 'Các dịch vụ bạn thêm vào đặt chỗ {0} chưa được thanh toán.',
  flight_waits: 'Chuyến bay mới của đặt chỗ {0} chưa được thanh toán.',
  pay_until: 'Hạn thanh toán là {0}.',
  money_may_come: 'Nếu bạn vừa thanh toán, vui lòng chờ chúng tôi nhận được tiền.',
  money_looked_for: 'Chúng tôi đang kiểm tra xem bạn vừa thanh toán chưa. Việc này có thể mất nửa phút.',
  hide_notice: 'Ẩn thông báo này',
  give_up_trip_question:
    'Không giữ đặt chỗ {0} nữa? Khi đó người khác có thể đặt các chỗ này. Trước tiên, chúng tôi kiểm tra xem bạn đã thanh toán chưa; việc này có thể mất nửa phút.',
  paid_after_the_end:
    'Đặt chỗ {0} không còn hiệu lực nên không thể thanh toán nữa. Nếu ngân hàng vẫn trừ tiền của bạn, vui lòng gọi cho chúng tôi.',
  nothing_booked: 'Đặt chỗ {0} chưa được thanh toán nên đã hết hiệu lực. Bạn không phải trả khoản nào.',
  extras_taken_out:
    'Các dịch vụ không còn trong đặt chỗ {0}. Nếu bạn vẫn bị trừ tiền, vui lòng gọi cho chúng tôi.',
  extras_given_back: 'Bạn chưa thanh toán nên đặt chỗ {0} vẫn như trước.',
  booking_not_cancelled:
    'Hiện chưa hủy được đặt chỗ chưa thanh toán của bạn. Đặt chỗ sẽ tự hết hạn khi quá hạn thanh toán; trước lúc đó chỗ ngồi và phiếu quà tặng của đặt chỗ này có thể vẫn đang được giữ.',
  flight_moves_at_once:
    'Chuyến bay của bạn đổi sang {0} ngay khi bạn nhấn “{1}”, trước khi thanh toán. Nếu sau đó bạn không thanh toán, chuyến mới vẫn được giữ và bạn vẫn phải trả tiền.',
  flight_moves_when_agreed:
    'Chuyến bay của bạn đổi sang {0} ngay khi bạn đồng ý thanh toán, trước khi trừ tiền. Nếu sau đó giao dịch bị từ chối, chuyến mới vẫn được giữ và bạn vẫn phải trả tiền.',
  extras_can_leave: 'Sau này bạn vẫn có thể bỏ các dịch vụ đã thêm.',
  flight_moved_unpaid: 'Chuyến bay của bạn hiện là {0}. Bạn còn phải trả {1}.',
  extras_unpaid: 'Dịch vụ mới đã có trong đặt chỗ. Bạn còn phải trả {0}.',
  remove_unpaid_extras: 'Bỏ dịch vụ chưa thanh toán',
  remove_unpaid_extras_question:
    'Bỏ các dịch vụ chưa thanh toán? Trước tiên, chúng tôi kiểm tra xem bạn đã thanh toán chưa; việc này có thể mất nửa phút.',
  card_may_be_charged:
    'Chúng tôi chưa biết thẻ của bạn có bị từ chối hay không, nên thẻ vẫn có thể bị trừ tiền. Nếu bị trừ, vui lòng gọi cho chúng tôi. Vẫn tiếp tục?',
  extras_not_removed: 'Chưa bỏ được các dịch vụ. Vui lòng thử lại.',
  change_by_phone: 'Để thay đổi đặt chỗ này, vui lòng gọi cho chúng tôi hoặc liên hệ đại lý đã đặt chỗ.',
  pay_first: 'Vui lòng thanh toán trước khi thay đổi đặt chỗ, thêm dịch vụ hoặc làm thủ tục.',
  partly_paid: 'Đã thanh toán một phần',
  pay_rest_first:
    'Các chuyến bay của bạn vẫn được giữ. Vui lòng trả phần còn lại trước khi đổi chuyến, thêm dịch vụ hoặc làm thủ tục.',
  book_anew_or_pay:
    'Muốn bay chuyến khác, hãy đặt chỗ mới: đặt chỗ này sẽ tự hết hiệu lực nếu bạn không thanh toán. Để thêm dịch vụ hoặc làm thủ tục, vui lòng thanh toán trước.',
  pay_by_phone: 'Để thanh toán, vui lòng gọi cho chúng tôi hoặc liên hệ đại lý đã đặt chỗ này.',
  booking_outdated: 'Không kiểm tra lại được đặt chỗ này: có thể đã có thay đổi.',
  paid_given_up: 'Bạn bỏ những mục này và không được hoàn lại {0} đã thanh toán:',
  fare_price_changed: 'Giá chuyến bay của bạn đã thay đổi. Bạn đang xem giá hiện tại.',
  extras_price_changed:
    'Giá của những mục bạn đã chọn đã tăng, tổng cộng thêm {0}. Bạn đang xem giá hiện tại:',
  flight_left_meanwhile:
    'Chuyến bay này đã khởi hành. Chúng tôi chưa đặt chỗ và bạn chưa bị trừ tiền. Vui lòng chọn chuyến khác.',
  flight_sold_out: 'Giá vé này không còn được bán. Vui lòng chọn chuyến bay khác.',
  change_return_first:
    'Chuyến bay về của bạn khởi hành vào {0}. Để bay muộn hơn, trước tiên hãy đổi chuyến bay về.',
  change_outbound_first:
    'Chuyến bay đi của bạn đến nơi vào {0}. Để bay sớm hơn, trước tiên hãy đổi chuyến bay đi.',
  change_next_first:
    'Chuyến tiếp theo của bạn khởi hành vào {0}. Để bay muộn hơn, trước tiên hãy đổi chuyến đó.',
  change_previous_first:
    'Chuyến trước đó của bạn đến nơi vào {0}. Để bay sớm hơn, trước tiên hãy đổi chuyến đó.',
  what_change_costs: 'Chi phí đổi chuyến',
  change_costs: 'Phần chênh lệch nếu chuyến mới đắt hơn, cộng phí đổi của hạng vé, tính cho mỗi khách.',
  your_fare_named: 'Hạng vé của bạn: {0}',
  extras_come_along: 'Các dịch vụ đã có sẽ được chuyển theo. Giá chỉ áp dụng cho dịch vụ bạn thêm.',
  all_change_flight: 'Tất cả cùng đổi chuyến. Nếu chỉ một số người muốn đổi, vui lòng gọi cho chúng tôi:',
  own_flight: 'Chuyến của bạn',
  own_fare: 'Hạng của bạn',
  less_than_own_fare: 'Bạn sẽ mất những quyền lợi chỉ có ở hạng {0} và không được hoàn tiền.',
  prices_beyond_paid:
    'Trả thêm cho mọi hành khách, chưa gồm phí đổi nếu có. Dịch vụ đã mua có thể được trừ. Giờ địa phương.',
  same_price: 'Cùng giá',
  prices_before_credit:
    'Giá đầy đủ mỗi người lớn. Số tiền bạn đã trả sẽ được trừ sau; có thể có phí đổi chuyến. Giờ địa phương.',
  change_fee_each: 'Nếu hạng vé có phí đổi, phí được tính cho từng chuyến bạn đổi.',
  mmb_fare_not_changeable: 'Vé này không đổi được nữa. Nếu cần bay chuyến khác, vui lòng gọi cho chúng tôi:',
  fare_terms_none: 'Hạng vé này không có điều kiện nào khác ngoài những gì ghi cạnh tên.',
  paid_seat_stays: 'Không thể chọn chỗ rẻ hơn chỗ bạn đã thanh toán.',
  paid_extras_stay: 'Dịch vụ đã thanh toán được giữ nguyên. Bạn có thể mua thêm hoặc đổi sang loại đắt hơn.',
  flight_unchanged: 'Đây là chuyến bay bạn đang có. Vui lòng chọn chuyến khác.',
  no_profile_for_route: 'Bạn chưa có hồ sơ chuyến đi nào cho chặng bay này.',
  keep_my_flight: 'Giữ chuyến cũ',
  not_on_new_flight: 'Dịch vụ đã chọn không chuyển sang chuyến mới:',
  not_along_unless_known: 'Nếu bạn tiếp tục ngay, các dịch vụ sau sẽ không chuyển sang chuyến mới:',
  same_service_price: 'Giá cho chiều về là {0}.',
  seats_lost: 'Đã có người khác chọn trước. Chỗ không còn trống: {0}. Vui lòng chọn lại.',
  seat_map_missing: 'Chưa xem được chỗ nào còn trống.',
  new_extras_missing: 'Chưa xem được dịch vụ của chuyến bay mới.',
  traveller_entered_twice: 'Bạn đã nhập {0} hai lần với cùng ngày sinh. Thông tin này có đúng không?',
  correct_entry: 'Sửa lại',
  seat_closed_with_infant: '{0} không giữ được chỗ {1}: người bế em bé không được ngồi ở hàng ghế này.',
  seat_closed: '{0} không giữ được chỗ {1}: hàng ghế này không dành cho mọi hành khách.',
  insurance_left_out:
    'Đã bỏ bảo hiểm du lịch: chúng tôi không lấy được giá cho chuyến đi này. Bạn có thể tìm lại trong phần dịch vụ.',
  no_payment_methods: 'Chưa tải được các cách thanh toán cho chuyến đi này. Vui lòng thử lại.',
  check_in_owes:
    'Đặt chỗ này còn khoản chưa thanh toán. Thanh toán xong, việc làm thủ tục sẽ tự tiếp tục. Dịch vụ không cần nữa có thể bỏ trong mục “Đặt chỗ của tôi”.',
  check_in_owes_elsewhere:
    'Còn khoản chưa thanh toán. Trong mục “Đặt chỗ của tôi”, bạn có thể thanh toán hoặc bỏ dịch vụ không cần nữa, rồi làm thủ tục.',
  check_in_unanswered:
    'Không nhận được phản hồi nên chưa biết ai đã làm thủ tục xong. Vui lòng nhấn “Tiếp tục” lần nữa: thủ tục sẽ không bị làm trùng.',
  check_in_not_shown:
    'Chưa thấy ai đã làm thủ tục xong. Vui lòng đợi một lát rồi nhấn “Tiếp tục” lần nữa: thủ tục sẽ không bị làm trùng.',
  check_in_incomplete: 'Chưa làm được thủ tục cho {0}. Vui lòng đến quầy tại sân bay hoặc thử lại sau.',
  check_in_seat_changed: '{0} nay ngồi ghế {1}: ghế {2} không còn trống.',
  check_in_seat_open:
    'Thẻ lên máy bay của {0} chưa có số ghế, và ghế {1} không còn trống. Vui lòng hỏi chỗ ngồi tại quầy.',
  check_in_no_pass: 'Chưa có thẻ lên máy bay cho {0}. Vui lòng đến quầy làm thủ tục tại sân bay.',
  check_in_pass_later:
    'Chưa có thẻ lên máy bay của {0} cho chuyến {1}. Vui lòng xem lại sau trong mục “Làm thủ tục”, hoặc hỏi tại sân bay.',
  check_in_rest: 'Thẻ lên máy bay cho chuyến {0} sẽ có sau. Nếu chưa nhận được, hãy làm thủ tục lại',
  pass_on_its_way: 'Thẻ lên máy bay đang được gửi đến và sẽ hiện ở đây ngay khi có.',
  tick_first: 'Trước tiên, vui lòng đánh dấu: “{0}”',
  check_in_opens: 'Chuyến bay của bạn mở làm thủ tục từ {0} (giờ của bạn).',
  check_in_opens_at: 'Mở làm thủ tục từ {0} (giờ của bạn)',
  check_in_sells: 'Đã hết hạn thêm dịch vụ tại đây. Bạn vẫn có thể thêm khi làm thủ tục.',
  check_in_closed: 'Vui lòng đến ngay quầy làm thủ tục tại sân bay.',
  check_in_changes:
    'Bạn muốn đổi chuyến bay, hoặc thêm dịch vụ cho chuyến về? Vui lòng thực hiện trước khi làm thủ tục: sau đó bạn phải gọi cho chúng tôi.',
  check_in_ends_changes:
    'Muốn bay chuyến khác? Nếu hạng vé cho phép, hãy đổi trước khi làm thủ tục: sau đó bạn phải gọi cho chúng tôi.',
  ticket_keeps_name:
    'Vé và thẻ lên máy bay vẫn ghi tên {0}. Nếu tên trên vé bị sai, vui lòng gọi cho chúng tôi trước chuyến bay.',
  pass_at_desk:
    'Chưa có mã để lên máy bay. Vui lòng mang giấy tờ đến quầy làm thủ tục để nhận thẻ lên máy bay.',
  pass_later:
    'Chưa có thẻ lên máy bay cho chuyến này. Thẻ sẽ hiện ở đây ngay khi có; bạn cũng có thể hỏi tại sân bay.',
  search_again: 'Tìm lại',
  travel_profile_gone: 'Hồ sơ chuyến đi này đã được xóa ở nơi khác.',
  of_which: 'trong đó',
  previous_day: 'Ngày trước',
  next_day: 'Ngày sau',
  fare_not_with_way_out: 'với hạng vé chiều đi của bạn',
  later_return_first: 'Ngày này sau ngày về. Trước tiên, vui lòng chọn ngày về muộn hơn.',
  promo_code_unused: 'Mã {0} không giảm giá cho các chuyến bay này. Vui lòng kiểm tra lại mã.',
  earliest_first: 'Sớm nhất trước',
  latest_first: 'Muộn nhất trước',
  wish_other_day: 'Chuyến bay của bạn khởi hành vào {0}: ngày {1} không có chuyến trong khung giờ bạn muốn.',
  wish_other_day_back: 'Chuyến bay về khởi hành vào {0}: ngày {1} không có chuyến trong khung giờ bạn muốn.',
  wish_no_seat: 'Chưa chọn được ghế cho bạn ở đây: {0}.',
  wish_not_offered: 'Chuyến đi này không có: {0}.',
  wish_not_offered_out: 'Chuyến bay đi không có: {0}.',
  wish_not_offered_back: 'Chuyến bay về không có: {0}.',
  extras_missing: 'Chưa xem được chuyến đi này có dịch vụ nào.',
  extras_for: 'Dành cho {0}. Người đã làm thủ tục không thêm dịch vụ tại đây được nữa.',
  insured_already: 'Chuyến đi này đã có bảo hiểm cho mọi hành khách.',
  insurance_before_payment: 'Chỉ có thể thêm bảo hiểm du lịch trước khi thanh toán chuyến đi.',
  extras_missing_out: 'Chưa xem được chuyến bay đi có dịch vụ nào.',
  extras_missing_back: 'Chưa xem được chuyến bay về có dịch vụ nào.',
  wish_had_already: 'Không thêm vì bạn đã có dịch vụ tương tự: {0}.',
  wish_had_already_out: 'Không thêm vì chuyến bay đi đã có dịch vụ tương tự: {0}.',
  wish_had_already_back: 'Không thêm vì chuyến bay về đã có dịch vụ tương tự: {0}.',
  wish_way_back: 'Hãy quay lại nếu bạn muốn chọn khác.',
  step_reached: 'Bước {0} trên {1}',
  flight_has_left: 'Đã khởi hành',
  label_window_seat: 'cạnh cửa sổ',
  label_aisle_seat: 'cạnh lối đi',
  label_exit_row: 'hàng ghế thoát hiểm',
  label_free_seat: 'còn trống',
  label_exit: 'Lối thoát',
  label_gate_code: 'Mã dùng tại cửa ra máy bay',
  label_pass_note: 'Lưu ý khi lên máy bay',
  add_to_wallet: 'Thêm vào ví',
};

export const tripTexts = { en: english, vi: vietnamese } satisfies OwnTexts;
