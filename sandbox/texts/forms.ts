import type { TextTable } from './text';

/** Fields of the forms about people, with what is wrong in them. */
export const forms: TextTable = {
  info_passenger: ['Traveller details', 'Thông tin hành khách'],
  contact_info: ['Contact', 'Liên hệ'],
  travel_documents: ['Travel documents', 'Giấy tờ tùy thân'],

  title: ['Title', 'Danh xưng'],
  gender: ['Gender', 'Giới tính'],
  first_name: ['First name', 'Tên'],
  middle_name: ['Middle name', 'Tên đệm'],
  surname: ['Family name', 'Họ'],
  date_of_birth: ['Date of birth', 'Ngày sinh'],
  weight: ['Weight in kg', 'Cân nặng (kg)'],
  fly_with: ['Flying with', 'Bay cùng'],
  nationality: ['Nationality', 'Quốc tịch'],
  nation: ['Country', 'Quốc gia'],
  residentCountry: ['Country of residence', 'Nơi cư trú'],
  province_city: ['Province or city', 'Tỉnh, thành phố'],
  district: ['District', 'Phường, xã'],
  address: ['Address', 'Địa chỉ'],
  address_2: ['Address, second line', 'Địa chỉ (dòng 2)'],
  postal_code: ['Postal code', 'Mã bưu chính'],
  phone_number: ['Phone number', 'Số điện thoại'],
  mobile_number: ['Mobile number', 'Số di động'],
  contact_emergency: ['Emergency phone number', 'Số điện thoại khẩn cấp'],
  id_card: ['Identity card', 'Căn cước công dân'],
  national_id: ['ID or passport no.', 'CCCD/hộ chiếu'],
  passport: ['Passport number', 'Số hộ chiếu'],
  loyalty_number: ['Aurel member number', 'Số hội viên Aurel'],
  known_passenger_number: ['Known traveller number', 'Mã hành khách tin cậy'],
  code_reservation: ['Booking code', 'Mã đặt chỗ'],
  re_pass: ['Repeat the password', 'Nhập lại mật khẩu'],
  map_passenger_info: ['Use the details above', 'Dùng thông tin ở trên'],

  travel_document_types: ['Kind of document', 'Loại giấy tờ'],
  travel_document_number: ['Document number', 'Số giấy tờ'],
  travel_document_expiry_date: ['Valid until', 'Có giá trị đến'],
  travel_document_issuing_country: ['Issued by', 'Quốc gia cấp'],
  travel_document_issuing_city: ['Place of issue', 'Nơi cấp'],
  travel_document_limit_reached_disclaimer: [
    'You can’t add more documents for this traveller.',
    'Không thể thêm giấy tờ cho hành khách này.',
  ],
  add_document: ['Add a document', 'Thêm giấy tờ'],
  remove_document: ['Remove this document', 'Xóa giấy tờ này'],

  tooltip_firstName: ['As it stands in your passport or identity card', 'Viết như trong hộ chiếu hoặc CCCD'],
  tooltip_middleName: ['Leave it empty if you have none', 'Bỏ trống nếu không có'],
  tooltip_lastName: ['As it stands in your passport or identity card', 'Viết như trong hộ chiếu hoặc CCCD'],
  tooltip_address1: ['Street and number, up to 50 characters', 'Số nhà và tên đường, tối đa 50 ký tự'],
  tooltip_mobileNumber: [
    'We only write when your flight changes',
    'Chúng tôi chỉ nhắn khi chuyến bay thay đổi',
  ],
  tooltip_national_id: ['The number on your identity card or passport', 'Số trên CCCD hoặc hộ chiếu của bạn'],
  tooltip_password: [
    'At least 8 characters, only A–Z, a–z, 0–9 and @$!%*?&, with one of each kind',
    'Ít nhất 8 ký tự, chỉ gồm A–Z, a–z, 0–9 và @$!%*?&, mỗi loại có ít nhất một',
  ],
  tooltip_travelDocumentIssuingCity: ['You find it below the date of issue', 'Ghi bên dưới ngày cấp'],
  tooltip_weight: ['For the balance of small aircraft', 'Dùng để cân bằng tải trên máy bay nhỏ'],
  tooltip_weight_child: ['For the balance of small aircraft', 'Dùng để cân bằng tải trên máy bay nhỏ'],

  input_required: ['Please fill this in.', 'Vui lòng điền mục này.'],
  validate_rePass: ['The two passwords don’t match.', 'Hai mật khẩu không khớp.'],
  validation_dob_invalid: [
    'This date of birth doesn’t fit the traveller’s age group on the day of the flight: adults from 12, children 2 to 11, infants under 2 on every flight.',
    'Ngày sinh không phù hợp với nhóm tuổi của hành khách vào ngày bay: người lớn từ 12, trẻ em 2 đến 11, em bé dưới 2 tuổi trong suốt hành trình.',
  ],
  validation_document_expiry_date_invalid: [
    'This document expires before you fly. Please enter one that is still valid.',
    'Giấy tờ hết hạn trước ngày bay. Vui lòng nhập giấy tờ còn hiệu lực.',
  ],
  err_valid_birthday: [
    'Please check the date of birth of traveller {0}.',
    'Vui lòng kiểm tra ngày sinh của hành khách {0}.',
  ],
  err_valid_email: [
    'Please check the e-mail address of traveller {0}.',
    'Vui lòng kiểm tra địa chỉ email của hành khách {0}.',
  ],
  err_valid_followAdult: [
    'Please choose the adult whom traveller {0} sits with.',
    'Vui lòng chọn người lớn ngồi cùng hành khách {0}.',
  ],
  err_valid_info: [
    'Please check the details of traveller {0}.',
    'Vui lòng kiểm tra thông tin của hành khách {0}.',
  ],
  err_valid_name: ['Please enter the first name of traveller {0}.', 'Vui lòng nhập tên của hành khách {0}.'],
  err_valid_phoneNumber: [
    'Please check the phone number of traveller {0}.',
    'Vui lòng kiểm tra số điện thoại của hành khách {0}.',
  ],
  err_valid_surName: [
    'Please enter the family name of traveller {0}.',
    'Vui lòng nhập họ của hành khách {0}.',
  ],
};
