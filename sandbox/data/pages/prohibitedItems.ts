/*
 * Makes the notice about dangerous goods, in English and Vietnamese, for the places where
 * travellers must agree to it. The text is written once and handed out under two module codes with
 * the same key, so that a change of wording reaches payment and check-in alike.
 */
import { textSlot } from '../page';

/** The module with what nobody may take on board; travellers have to agree to it before they pay or check in. */
const prohibitedItemsIn = (code: string) =>
  textSlot(
    code,
    'prohibited-items',
    [
      `<p><strong>These things stay on the ground:</strong></p>
<ul>
<li>fireworks, gas bottles, petrol, paint and anything else that burns easily</li>
<li>weapons, also toy ones that look real</li>
<li>acids, poisons and bleach</li>
</ul>
<p>Power banks and spare batteries travel in your cabin bag, never in checked baggage. Liquids in the cabin bag: up to 100 ml each; baby food and medicine may be more.</p>`,
      `<p><strong>Những vật phẩm không được mang lên máy bay:</strong></p>
<ul>
<li>pháo, bình ga, xăng, sơn và các chất dễ cháy khác</li>
<li>vũ khí, kể cả đồ chơi trông như thật</li>
<li>axit, chất độc và thuốc tẩy</li>
</ul>
<p>Sạc dự phòng và pin rời phải để trong hành lý xách tay, không được ký gửi. Chất lỏng trong hành lý xách tay: tối đa 100 ml mỗi chai, trừ thức ăn em bé và thuốc.</p>`,
    ],
    ['Dangerous goods', 'Hàng nguy hiểm'],
  );

/**
 * Part of the payment pages for existing bookings.
 */
export const prohibitedItems = prohibitedItemsIn('ProhibitedItems');
/**
 * Differs from the one above in its module code alone.
 */
export const prohibitedItemsAtCheckIn = prohibitedItemsIn('CheckInProhibitedItems');
