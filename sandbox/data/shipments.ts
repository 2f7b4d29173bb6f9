import { inLanguage, type Text } from '../texts/text';

type Event = readonly [hoursAgo: number, ...what: Text];

/** Events by air waybill. Their times are hours before now, so that a parcel on its way is always on its way. */
const shipments: Record<string, readonly Event[]> = {
  '888-12345675': [
    [30, 'Received in Da Nang: 3 pieces, 42 kg', 'Đã nhận tại Đà Nẵng: 3 kiện, 42 kg'],
    [26, 'Left Da Nang on MQ 112', 'Rời Đà Nẵng trên chuyến MQ 112'],
    [24, 'Arrived in Ho Chi Minh City', 'Đến TP. Hồ Chí Minh'],
    [3, 'Ready to be collected', 'Sẵn sàng để nhận'],
  ],
  '888-20261220': [
    [5, 'Received in Hanoi: 1 piece, 8 kg', 'Đã nhận tại Hà Nội: 1 kiện, 8 kg'],
    [1, 'Loaded on the next flight to Tokyo', 'Đã xếp lên chuyến tiếp theo đi Tokyo'],
  ],
};

const HOUR = 3_600_000;

export function trackShipment(waybill: string, language: string, now: number) {
  return shipments[waybill]?.map(([hoursAgo, ...what]) => ({
    dataline: { data: inLanguage(what, language) },
    dateofaction: new Date(now - hoursAgo * HOUR).toISOString().slice(0, 16).replace('T', ' '),
  }));
}
