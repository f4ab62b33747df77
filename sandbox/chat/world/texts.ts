/** Messages and locations that simulated people send. */

export const answers = [
  "Ok bạn nha!",
  "Mình thấy rồi, cảm ơn bạn.",
  "Để mình xem rồi nhắn lại nhé.",
  "Hay quá 👍",
  "Mình đang gọi khách, lát nữa nói tiếp nha.",
  "Đúng rồi đó.",
];

/**
 * Separate from `answers`, because these speak for a company, in a more formal tone.
 */
export const companyAnswers = [
  "Chào bạn, chúng tôi đã nhận được tin nhắn và sẽ trả lời trong giờ làm việc.",
  "Cảm ơn bạn. Bạn ghi lại câu hỏi của khách trong kết quả cuộc gọi giúp mình nhé.",
];

/**
 * Coordinates are in decimal degrees, with the longitude first: 105.8525 is east and 21.0288 is
 * north. Swapping them would give an impossible latitude.
 */
export const sampleLocations = [
  { addr: "Quán Cà phê Gùi Nâu, 12 Lê Lợi, Quận 1, TP. Hồ Chí Minh", long: 106.7009, lat: 10.7746 },
  { addr: "Hồ Gươm, Hoàn Kiếm, Hà Nội", long: 105.8525, lat: 21.0288 },
  { addr: "Chợ Hàn, 119 Trần Phú, Hải Châu, Đà Nẵng", long: 108.2242, lat: 16.0685 },
];
