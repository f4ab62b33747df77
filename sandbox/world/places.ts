/**
 * The larger provinces, each with one line per district: the district's name and its wards. Wards without a
 * prefix get "Xã" in a "Huyện" and "Phường" in any other district.
 */
const detailedProvinces = `
Hà Nội
Quận Ba Đình: Phúc Xá, Trúc Bạch, Vĩnh Phúc, Cống Vị, Liễu Giai, Quán Thánh, Ngọc Hà, Điện Biên, Đội Cấn, Ngọc Khánh, Kim Mã, Giảng Võ, Thành Công
Quận Hoàn Kiếm: Phúc Tân, Đồng Xuân, Hàng Mã, Hàng Buồm, Hàng Đào, Hàng Bồ, Cửa Đông, Lý Thái Tổ, Hàng Bạc, Hàng Gai, Chương Dương, Hàng Trống, Cửa Nam, Hàng Bông, Tràng Tiền, Trần Hưng Đạo, Phan Chu Trinh, Hàng Bài
Quận Tây Hồ: Phú Thượng, Nhật Tân, Tứ Liên, Quảng An, Xuân La, Yên Phụ, Bưởi, Thụy Khuê
Quận Long Biên: Thượng Thanh, Ngọc Thụy, Giang Biên, Đức Giang, Việt Hưng, Gia Thụy, Ngọc Lâm, Phúc Lợi, Bồ Đề, Long Biên, Thạch Bàn, Phúc Đồng, Cự Khối
Quận Cầu Giấy: Nghĩa Đô, Nghĩa Tân, Mai Dịch, Dịch Vọng, Dịch Vọng Hậu, Quan Hoa, Yên Hòa, Trung Hòa
Quận Đống Đa: Cát Linh, Văn Miếu, Quốc Tử Giám, Láng Thượng, Ô Chợ Dừa, Văn Chương, Hàng Bột, Láng Hạ, Khâm Thiên, Nam Đồng, Quang Trung, Trung Liệt, Phương Liên, Kim Liên, Khương Thượng, Thịnh Quang
Quận Hai Bà Trưng: Nguyễn Du, Bạch Đằng, Phạm Đình Hổ, Lê Đại Hành, Đồng Nhân, Phố Huế, Đống Mác, Thanh Lương, Thanh Nhàn, Bách Khoa, Đồng Tâm, Vĩnh Tuy, Quỳnh Mai, Minh Khai, Trương Định
Quận Hoàng Mai: Thanh Trì, Vĩnh Hưng, Định Công, Mai Động, Tương Mai, Đại Kim, Tân Mai, Hoàng Văn Thụ, Giáp Bát, Lĩnh Nam, Thịnh Liệt, Trần Phú, Hoàng Liệt, Yên Sở
Quận Thanh Xuân: Nhân Chính, Thượng Đình, Khương Trung, Khương Mai, Thanh Xuân Trung, Phương Liệt, Khương Đình, Thanh Xuân Bắc, Hạ Đình
Quận Hà Đông: Nguyễn Trãi, Mộ Lao, Văn Quán, Vạn Phúc, Quang Trung, La Khê, Phú La, Phúc La, Hà Cầu, Yên Nghĩa, Kiến Hưng, Phú Lãm, Phú Lương, Dương Nội, Đồng Mai, Biên Giang
Quận Nam Từ Liêm: Cầu Diễn, Xuân Phương, Phương Canh, Mỹ Đình 1, Mỹ Đình 2, Tây Mỗ, Mễ Trì, Phú Đô, Đại Mỗ, Trung Văn
Quận Bắc Từ Liêm: Thượng Cát, Liên Mạc, Đông Ngạc, Đức Thắng, Thụy Phương, Tây Tựu, Xuân Đỉnh, Xuân Tảo, Minh Khai, Cổ Nhuế 1, Cổ Nhuế 2, Phú Diễn, Phúc Diễn
Thị xã Sơn Tây: Lê Lợi, Phú Thịnh, Ngô Quyền, Quang Trung, Sơn Lộc, Xuân Khanh, Trung Hưng, Viên Sơn, Xã Đường Lâm, Xã Kim Sơn, Xã Cổ Đông
Huyện Sóc Sơn: Thị trấn Sóc Sơn, Bắc Sơn, Minh Trí, Phù Linh, Tân Minh, Phú Cường, Thanh Xuân, Mai Đình, Phú Minh
Huyện Đông Anh: Thị trấn Đông Anh, Xuân Nộn, Nguyên Khê, Kim Nỗ, Cổ Loa, Hải Bối, Vĩnh Ngọc, Đông Hội, Mai Lâm, Võng La
Huyện Gia Lâm: Thị trấn Yên Viên, Thị trấn Trâu Quỳ, Yên Thường, Ninh Hiệp, Bát Tràng, Đa Tốn, Kiêu Kỵ, Cổ Bi, Đặng Xá
Huyện Thanh Trì: Thị trấn Văn Điển, Tân Triều, Thanh Liệt, Tả Thanh Oai, Tam Hiệp, Tứ Hiệp, Ngũ Hiệp, Vĩnh Quỳnh, Đại Áng
Huyện Mê Linh: Thị trấn Quang Minh, Thị trấn Chi Đông, Đại Thịnh, Kim Hoa, Thạch Đà, Tiến Thắng, Tráng Việt, Văn Khê
Huyện Ba Vì: Thị trấn Tây Đằng, Phú Cường, Vạn Thắng, Cổ Đô, Tản Lĩnh, Ba Vì, Vân Hòa, Yên Bài
Huyện Phúc Thọ: Thị trấn Phúc Thọ, Vân Phúc, Võng Xuyên, Sen Phương, Hát Môn, Tam Hiệp, Ngọc Tảo
Huyện Đan Phượng: Thị trấn Phùng, Trung Châu, Thọ An, Hồng Hà, Tân Hội, Tân Lập, Song Phượng
Huyện Hoài Đức: Thị trấn Trạm Trôi, Đức Thượng, Kim Chung, Di Trạch, Vân Canh, An Khánh, La Phù, Đông La
Huyện Quốc Oai: Thị trấn Quốc Oai, Sài Sơn, Phượng Cách, Ngọc Liệp, Cấn Hữu, Hòa Thạch, Phú Cát
Huyện Thạch Thất: Thị trấn Liên Quan, Đại Đồng, Phú Kim, Bình Yên, Tân Xã, Hạ Bằng, Chàng Sơn, Hữu Bằng
Huyện Chương Mỹ: Thị trấn Chúc Sơn, Thị trấn Xuân Mai, Phụng Châu, Tiên Phương, Đại Yên, Trường Yên, Phú Nghĩa
Huyện Thanh Oai: Thị trấn Kim Bài, Cự Khê, Bích Hòa, Mỹ Hưng, Thanh Cao, Bình Minh, Tam Hưng
Huyện Thường Tín: Thị trấn Thường Tín, Ninh Sở, Nhị Khê, Duyên Thái, Văn Bình, Hà Hồi, Vân Tảo
Huyện Phú Xuyên: Thị trấn Phú Minh, Thị trấn Phú Xuyên, Hồng Minh, Phượng Dực, Chuyên Mỹ, Đại Xuyên
Huyện Ứng Hòa: Thị trấn Vân Đình, Hòa Xá, Quảng Phú Cầu, Trường Thịnh, Đồng Tân, Trung Tú
Huyện Mỹ Đức: Thị trấn Đại Nghĩa, Đồng Tâm, Phúc Lâm, Hương Sơn, Hùng Tiến, An Tiến

Hồ Chí Minh
Quận 1: Tân Định, Đa Kao, Bến Nghé, Bến Thành, Nguyễn Thái Bình, Phạm Ngũ Lão, Cầu Ông Lãnh, Cô Giang, Nguyễn Cư Trinh, Cầu Kho
Quận 3: Võ Thị Sáu, 1, 2, 3, 4, 5, 9, 10, 11, 12, 13, 14
Quận 4: 1, 2, 3, 4, 6, 8, 9, 10, 13, 14, 15, 16, 18
Quận 5: 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14
Quận 6: 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14
Quận 7: Tân Thuận Đông, Tân Thuận Tây, Tân Kiểng, Tân Hưng, Bình Thuận, Tân Quy, Phú Thuận, Tân Phú, Tân Phong, Phú Mỹ
Quận 8: 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16
Quận 10: 1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15
Quận 11: 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16
Quận 12: Thạnh Xuân, Thạnh Lộc, Hiệp Thành, Thới An, Tân Chánh Hiệp, An Phú Đông, Tân Thới Hiệp, Trung Mỹ Tây, Tân Hưng Thuận, Đông Hưng Thuận, Tân Thới Nhất
Quận Bình Thạnh: 1, 2, 3, 5, 6, 7, 11, 12, 13, 14, 15, 17, 19, 21, 22, 24, 25, 26, 27, 28
Quận Gò Vấp: 1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17
Quận Phú Nhuận: 1, 2, 3, 4, 5, 7, 8, 9, 10, 11, 13, 15, 17
Quận Tân Bình: 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15
Quận Tân Phú: Tân Sơn Nhì, Tây Thạnh, Sơn Kỳ, Tân Quý, Tân Thành, Phú Thọ Hòa, Phú Thạnh, Phú Trung, Hòa Thạnh, Hiệp Tân, Tân Thới Hòa
Quận Bình Tân: Bình Hưng Hòa, Bình Hưng Hòa A, Bình Hưng Hòa B, Bình Trị Đông, Bình Trị Đông A, Bình Trị Đông B, Tân Tạo, Tân Tạo A, An Lạc, An Lạc A
Thành phố Thủ Đức: Linh Xuân, Bình Chiểu, Linh Trung, Tam Bình, Tam Phú, Hiệp Bình Phước, Hiệp Bình Chánh, Linh Chiểu, Linh Tây, Linh Đông, Bình Thọ, Trường Thọ, Long Bình, Tân Phú, Hiệp Phú, Phước Long A, Phước Long B, Thảo Điền, An Phú, Bình An, An Khánh, Cát Lái, Thạnh Mỹ Lợi
Huyện Bình Chánh: Thị trấn Tân Túc, Phạm Văn Hai, Vĩnh Lộc A, Vĩnh Lộc B, Bình Lợi, Lê Minh Xuân, Tân Nhựt, Tân Kiên, Bình Hưng, Phong Phú, An Phú Tây, Hưng Long
Huyện Củ Chi: Thị trấn Củ Chi, Phú Mỹ Hưng, An Phú, Nhuận Đức, Phạm Văn Cội, Trung Lập Hạ, Phước Thạnh, Tân Thông Hội, Bình Mỹ
Huyện Hóc Môn: Thị trấn Hóc Môn, Tân Hiệp, Nhị Bình, Đông Thạnh, Tân Thới Nhì, Thới Tam Thôn, Xuân Thới Sơn, Trung Chánh, Bà Điểm
Huyện Nhà Bè: Thị trấn Nhà Bè, Phước Kiển, Phước Lộc, Nhơn Đức, Phú Xuân, Long Thới, Hiệp Phước
Huyện Cần Giờ: Thị trấn Cần Thạnh, Bình Khánh, Tam Thôn Hiệp, An Thới Đông, Thạnh An, Long Hòa, Lý Nhơn

Đà Nẵng
Quận Hải Châu: Thanh Bình, Thuận Phước, Thạch Thang, Hải Châu, Phước Ninh, Hòa Thuận Tây, Bình Thuận, Hòa Cường Bắc, Hòa Cường Nam
Quận Thanh Khê: Thanh Khê Tây, Thanh Khê Đông, Xuân Hà, Chính Gián, Thạc Gián, An Khê
Quận Sơn Trà: Thọ Quang, Nại Hiên Đông, Mân Thái, An Hải Bắc, Phước Mỹ, An Hải Nam
Quận Ngũ Hành Sơn: Mỹ An, Khuê Mỹ, Hòa Quý, Hòa Hải
Quận Liên Chiểu: Hòa Hiệp Bắc, Hòa Hiệp Nam, Hòa Khánh Bắc, Hòa Khánh Nam, Hòa Minh
Quận Cẩm Lệ: Khuê Trung, Hòa Phát, Hòa An, Hòa Thọ Tây, Hòa Thọ Đông, Hòa Xuân
Huyện Hòa Vang: Hòa Bắc, Hòa Liên, Hòa Ninh, Hòa Sơn, Hòa Nhơn, Hòa Phú, Hòa Phong, Hòa Châu, Hòa Tiến, Hòa Phước, Hòa Khương

Hải Phòng
Quận Hồng Bàng: Quán Toan, Hùng Vương, Sở Dầu, Thượng Lý, Minh Khai, Hoàng Văn Thụ, Phan Bội Châu
Quận Ngô Quyền: Máy Chai, Vạn Mỹ, Cầu Tre, Gia Viên, Đông Khê, Lạch Tray, Đằng Giang
Quận Lê Chân: An Biên, An Dương, Trần Nguyên Hãn, Cát Dài, Hàng Kênh, Dư Hàng Kênh, Kênh Dương, Vĩnh Niệm, Nghĩa Xá
Quận Hải An: Đông Hải 1, Đông Hải 2, Đằng Lâm, Đằng Hải, Nam Hải, Cát Bi, Tràng Cát, Thành Tô
Quận Kiến An: Quán Trữ, Đồng Hòa, Bắc Sơn, Nam Sơn, Trần Thành Ngọ, Văn Đẩu, Tràng Minh
Quận Đồ Sơn: Ngọc Xuyên, Hải Sơn, Vạn Hương, Minh Đức, Bàng La, Hợp Đức
Quận Dương Kinh: Đa Phúc, Hưng Đạo, Anh Dũng, Hải Thành, Hòa Nghĩa, Tân Thành
Huyện An Dương: Thị trấn An Dương, An Hưng, An Hồng, Bắc Sơn, Nam Sơn, Lê Thiện, An Đồng
Huyện An Lão: Thị trấn An Lão, Trường Sơn, An Thắng, Tân Dân, Quang Trung, Mỹ Đức
Huyện Thủy Nguyên: Thị trấn Núi Đèo, Thị trấn Minh Đức, Lại Xuân, Kênh Giang, Tân Dương, Thủy Sơn, Lập Lễ
Huyện Kiến Thụy: Thị trấn Núi Đối, Đông Phương, Thuận Thiên, Hữu Bằng, Đại Đồng, Ngũ Phúc
Huyện Tiên Lãng: Thị trấn Tiên Lãng, Đại Thắng, Quyết Tiến, Khởi Nghĩa, Tiên Thanh, Vinh Quang
Huyện Vĩnh Bảo: Thị trấn Vĩnh Bảo, Dũng Tiến, Giang Biên, Thắng Thủy, Trung Lập, Cổ Am
Huyện Cát Hải: Thị trấn Cát Bà, Thị trấn Cát Hải, Nghĩa Lộ, Phù Long, Gia Luận, Trân Châu, Xuân Đám
Huyện Bạch Long Vĩ:

Cần Thơ
Quận Ninh Kiều: Cái Khế, An Hòa, Thới Bình, Tân An, An Phú, Xuân Khánh, Hưng Lợi, An Khánh, An Bình
Quận Bình Thủy: Bình Thủy, Trà An, Trà Nóc, Thới An Đông, An Thới, Bùi Hữu Nghĩa, Long Hòa, Long Tuyền
Quận Cái Răng: Lê Bình, Hưng Phú, Hưng Thạnh, Ba Láng, Thường Thạnh, Phú Thứ, Tân Phú
Quận Ô Môn: Châu Văn Liêm, Thới Hòa, Thới Long, Long Hưng, Thới An, Phước Thới, Trường Lạc
Quận Thốt Nốt: Thốt Nốt, Thới Thuận, Thuận An, Tân Lộc, Trung Nhứt, Thạnh Hòa, Trung Kiên, Tân Hưng, Thuận Hưng
Huyện Phong Điền: Thị trấn Phong Điền, Nhơn Ái, Giai Xuân, Tân Thới, Trường Long, Mỹ Khánh, Nhơn Nghĩa
Huyện Cờ Đỏ: Thị trấn Cờ Đỏ, Trung An, Trung Thạnh, Thạnh Phú, Trung Hưng, Thới Hưng, Đông Hiệp
Huyện Thới Lai: Thị trấn Thới Lai, Thới Thạnh, Tân Thạnh, Xuân Thắng, Đông Bình, Trường Thành
Huyện Vĩnh Thạnh: Thị trấn Thạnh An, Thị trấn Vĩnh Thạnh, Vĩnh Bình, Thạnh Mỹ, Vĩnh Trinh, Thạnh Quới

Thừa Thiên Huế
Thành phố Huế: Tây Lộc, Thuận Lộc, Gia Hội, Phú Hậu, Thuận Hòa, Đông Ba, Kim Long, Vỹ Dạ, Phường Đúc, Vĩnh Ninh, Phú Hội, Phú Nhuận, Xuân Phú, Trường An, Phước Vĩnh, An Cựu, An Hòa, Hương Sơ, Thủy Biều, Hương Long, Thủy Xuân, An Đông, An Tây
Thị xã Hương Thủy: Phú Bài, Thủy Phương, Thủy Châu, Thủy Dương, Thủy Lương, Xã Thủy Thanh, Xã Thủy Phù
Thị xã Hương Trà: Tứ Hạ, Hương Văn, Hương Vân, Hương Xuân, Hương Chữ, Xã Hương Toàn, Xã Bình Thành
Huyện Phong Điền: Thị trấn Phong Điền, Điền Hương, Điền Lộc, Phong Hiền, Phong An, Phong Mỹ
Huyện Quảng Điền: Thị trấn Sịa, Quảng Thái, Quảng Ngạn, Quảng Lợi, Quảng Phú, Quảng Thọ
Huyện Phú Vang: Thị trấn Phú Đa, Phú Mỹ, Phú Diên, Phú Xuân, Vinh Xuân, Vinh Thanh
Huyện Phú Lộc: Thị trấn Phú Lộc, Thị trấn Lăng Cô, Vinh Hiền, Vinh Mỹ, Lộc Bổn, Lộc Trì, Xuân Lộc
Huyện Nam Đông: Thị trấn Khe Tre, Hương Phú, Hương Sơn, Thượng Quảng, Hương Xuân
Huyện A Lưới: Thị trấn A Lưới, Hồng Vân, Hồng Thủy, A Ngo, Sơn Thủy, Phú Vinh

Khánh Hòa
Thành phố Nha Trang: Vĩnh Hòa, Vĩnh Hải, Vĩnh Phước, Ngọc Hiệp, Vĩnh Thọ, Vạn Thạnh, Phương Sài, Phước Hải, Lộc Thọ, Tân Tiến, Phước Hòa, Vĩnh Nguyên, Phước Long, Vĩnh Trường, Xã Vĩnh Lương, Xã Vĩnh Thạnh
Thành phố Cam Ranh: Cam Nghĩa, Cam Phúc Bắc, Cam Phúc Nam, Cam Lộc, Cam Phú, Cam Thuận, Cam Lợi, Cam Linh, Ba Ngòi
Thị xã Ninh Hòa: Ninh Hiệp, Ninh Giang, Ninh Đa, Ninh Diêm, Ninh Thủy, Ninh Hải, Ninh Hà, Xã Ninh Sơn
Huyện Vạn Ninh: Thị trấn Vạn Giã, Đại Lãnh, Vạn Phước, Vạn Long, Vạn Bình, Vạn Thọ
Huyện Diên Khánh: Thị trấn Diên Khánh, Diên Lâm, Diên Điền, Diên Sơn, Diên An, Diên Toàn, Suối Hiệp
Huyện Cam Lâm: Thị trấn Cam Đức, Cam Tân, Cam Hòa, Cam Hải Đông, Cam Hải Tây, Suối Tân
Huyện Khánh Vĩnh: Thị trấn Khánh Vĩnh, Khánh Hiệp, Khánh Bình, Khánh Trung, Sông Cầu
Huyện Khánh Sơn: Thị trấn Tô Hạp, Thành Sơn, Sơn Lâm, Sơn Hiệp, Sơn Bình, Ba Cụm Bắc
Huyện Trường Sa: Thị trấn Trường Sa, Song Tử Tây, Sinh Tồn

Bình Dương
Thành phố Thủ Dầu Một: Hiệp Thành, Phú Lợi, Phú Cường, Phú Hòa, Phú Thọ, Chánh Nghĩa, Định Hòa, Hòa Phú, Phú Mỹ, Phú Tân, Tân An, Hiệp An, Tương Bình Hiệp, Chánh Mỹ
Thành phố Thuận An: An Thạnh, Lái Thiêu, Bình Chuẩn, Thuận Giao, An Phú, Hưng Định, Bình Nhâm, Bình Hòa, Vĩnh Phú, Xã An Sơn
Thành phố Dĩ An: Dĩ An, Tân Bình, Tân Đông Hiệp, Bình An, Bình Thắng, Đông Hòa, An Bình
Thành phố Tân Uyên: Uyên Hưng, Tân Phước Khánh, Vĩnh Tân, Hội Nghĩa, Thái Hòa, Thạnh Phước, Khánh Bình, Phú Chánh, Tân Hiệp
Thành phố Bến Cát: Mỹ Phước, Chánh Phú Hòa, Thới Hòa, Hòa Lợi, Tân Định, An Điền, An Tây
Huyện Bàu Bàng: Thị trấn Lai Uyên, Trừ Văn Thố, Cây Trường II, Tân Hưng, Long Nguyên, Lai Hưng, Hưng Hòa
Huyện Bắc Tân Uyên: Thị trấn Tân Thành, Thị trấn Tân Bình, Tân Định, Bình Mỹ, Tân Lập, Đất Cuốc, Hiếu Liêm, Lạc An
Huyện Dầu Tiếng: Thị trấn Dầu Tiếng, Minh Hòa, Minh Thạnh, Minh Tân, Định An, Long Hòa, Thanh An, Thanh Tuyền
Huyện Phú Giáo: Thị trấn Phước Vĩnh, An Linh, Phước Sang, An Thái, An Long, An Bình, Tân Hiệp, Tam Lập

Đồng Nai
Thành phố Biên Hòa: Trảng Dài, Tân Phong, Tân Biên, Hố Nai, Tân Hòa, Tân Hiệp, Bửu Long, Tam Hiệp, Long Bình, Quang Vinh, Thống Nhất, Trung Dũng, An Bình, Bửu Hòa, Long Bình Tân, Tân Vạn, Tân Hạnh, Hiệp Hòa, Hóa An, Phước Tân, Tam Phước
Thành phố Long Khánh: Xuân Trung, Xuân Thanh, Xuân Bình, Xuân An, Xuân Hòa, Phú Bình, Suối Tre, Bảo Vinh, Xuân Lập, Bàu Sen, Xuân Tân
Huyện Long Thành: Thị trấn Long Thành, An Phước, Bình An, Long Đức, Lộc An, Bình Sơn, Tam An, Long An, Phước Thái
Huyện Nhơn Trạch: Thị trấn Hiệp Phước, Phước Thiền, Long Tân, Đại Phước, Phú Hữu, Phú Hội, Phước An, Vĩnh Thanh
Huyện Trảng Bom: Thị trấn Trảng Bom, Thanh Bình, Cây Gáo, Bàu Hàm, Sông Thao, Bắc Sơn, Hố Nai 3, Quảng Tiến, Giang Điền
Huyện Vĩnh Cửu: Thị trấn Vĩnh An, Phú Lý, Trị An, Tân An, Bình Lợi, Thạnh Phú, Thiện Tân, Mã Đà
Huyện Thống Nhất: Thị trấn Dầu Giây, Gia Tân 1, Gia Tân 2, Gia Kiệm, Quang Trung, Bàu Hàm 2, Lộ 25
Huyện Xuân Lộc: Thị trấn Gia Ray, Xuân Bắc, Suối Cao, Xuân Thành, Xuân Thọ, Xuân Trường, Suối Cát, Bảo Hòa
Huyện Cẩm Mỹ: Thị trấn Long Giao, Sông Nhạn, Xuân Quế, Nhân Nghĩa, Xuân Đường, Bảo Bình, Sông Ray
Huyện Định Quán: Thị trấn Định Quán, Thanh Sơn, Phú Tân, Phú Vinh, Phú Lợi, La Ngà, Gia Canh, Túc Trưng
Huyện Tân Phú: Thị trấn Tân Phú, Dak Lua, Nam Cát Tiên, Phú An, Tà Lài, Phú Lập, Phú Bình, Phú Lâm

Quảng Ninh
Thành phố Hạ Long: Hà Khánh, Hà Phong, Hà Khẩu, Cao Xanh, Giếng Đáy, Hà Tu, Hà Trung, Hà Lầm, Bãi Cháy, Cao Thắng, Hùng Thắng, Yết Kiêu, Trần Hưng Đạo, Hồng Hải, Hồng Gai, Bạch Đằng, Hồng Hà, Tuần Châu, Việt Hưng, Đại Yên, Hoành Bồ
Thành phố Móng Cái: Ka Long, Trần Phú, Ninh Dương, Hòa Lạc, Trà Cổ, Hải Yên, Hải Hòa, Bình Ngọc, Xã Vĩnh Thực
Thành phố Cẩm Phả: Mông Dương, Cửa Ông, Cẩm Sơn, Cẩm Đông, Cẩm Phú, Cẩm Tây, Quang Hanh, Cẩm Thịnh, Cẩm Thủy, Cẩm Thạch, Cẩm Thành, Cẩm Trung, Cẩm Bình
Thành phố Uông Bí: Vàng Danh, Thanh Sơn, Bắc Sơn, Quang Trung, Trưng Vương, Nam Khê, Yên Thanh, Phương Đông, Phương Nam
Thị xã Quảng Yên: Quảng Yên, Đông Mai, Minh Thành, Cộng Hòa, Hà An, Tân An, Yên Giang, Phong Cốc, Phong Hải
Thành phố Đông Triều: Mạo Khê, Đông Triều, Hưng Đạo, Đức Chính, Xuân Sơn, Kim Sơn, Yên Thọ, Hoàng Quế
Huyện Bình Liêu: Thị trấn Bình Liêu, Hoành Mô, Đồng Tâm, Đồng Văn, Vô Ngại, Lục Hồn, Húc Động
Huyện Tiên Yên: Thị trấn Tiên Yên, Hà Lâu, Phong Dụ, Yên Than, Đông Hải, Hải Lạng, Đồng Rui
Huyện Đầm Hà: Thị trấn Đầm Hà, Quảng Lâm, Quảng An, Tân Bình, Dực Yên, Đầm Hà, Đại Bình
Huyện Hải Hà: Thị trấn Quảng Hà, Quảng Đức, Quảng Sơn, Quảng Thịnh, Quảng Chính, Đường Hoa, Cái Chiên
Huyện Ba Chẽ: Thị trấn Ba Chẽ, Thanh Sơn, Thanh Lâm, Đạp Thanh, Nam Sơn, Đồn Đạc
Huyện Vân Đồn: Thị trấn Cái Rồng, Đài Xuyên, Bình Dân, Vạn Yên, Đông Xá, Hạ Long, Quan Lạn, Minh Châu, Ngọc Vừng
Huyện Cô Tô: Thị trấn Cô Tô, Đồng Tiến, Thanh Lân
`;

/**
 * The provinces without district data, separated by commas. The text wraps over several lines, so
 * some names follow a line break instead of a space, and `readPlaces` trims both away. Do not end
 * it with a comma, because that would add a province with an empty name. A province belongs either
 * here or in `detailedProvinces`: these names are stored last, so a repeated one would replace its
 * districts with an empty map.
 */
const otherProvinces = `An Giang, Bà Rịa - Vũng Tàu, Bạc Liêu, Bắc Giang, Bắc Kạn, Bắc Ninh, Bến Tre, Bình Định,
Bình Phước, Bình Thuận, Cà Mau, Cao Bằng, Đắk Lắk, Đắk Nông, Điện Biên, Đồng Tháp, Gia Lai, Hà Giang,
Hà Nam, Hà Tĩnh, Hải Dương, Hậu Giang, Hòa Bình, Hưng Yên, Kiên Giang, Kon Tum, Lai Châu, Lạng Sơn,
Lào Cai, Lâm Đồng, Long An, Nam Định, Nghệ An, Ninh Bình, Ninh Thuận, Phú Thọ, Phú Yên, Quảng Bình,
Quảng Nam, Quảng Ngãi, Quảng Trị, Sóc Trăng, Sơn La, Tây Ninh, Thái Bình, Thái Nguyên, Thanh Hóa,
Tiền Giang, Trà Vinh, Tuyên Quang, Vĩnh Long, Vĩnh Phúc, Yên Bái`;

/**
 * Shown in this order, without sorting. `findPlaces` compares the chosen country with the literal
 * "Việt Nam", so that spelling has to stay the same in both places, down to the accents.
 */
const countries = ["Việt Nam", "Campuchia", "Hàn Quốc", "Lào", "Nhật Bản", "Thái Lan"];

/**
 * The districts of one province: each name leads to the full names of its wards. Every province
 * has a map of its own, because district names are not unique in the country. "Huyện Phong Điền",
 * for example, is in both Cần Thơ and Thừa Thiên Huế. A `Map` keeps the order of insertion, so
 * districts are listed in the order of the text above.
 */
type Districts = Map<string, string[]>;

/**
 * Completes a ward's name with the help of its district. "Bắc Sơn" in "Huyện Sóc Sơn" becomes "Xã
 * Bắc Sơn", "1" in "Quận 4" becomes "Phường 1", and "Xã Đường Lâm" in "Thị xã Sơn Tây" stays as it
 * is. Expects a trimmed, non-empty ward.
 */
function wardName(district: string, ward: string): string {
  // This test has to come first, or "Thị trấn Sóc Sơn" would turn into "Xã Thị trấn Sóc Sơn". The
  // anchor and the space after the group make sure that only a whole word at the start counts as a
  // prefix.
  if (/^(Phường|Xã|Thị trấn) /.test(ward)) {
    return ward;
  }
  // "Quận", "Thị xã" and "Thành phố" all take the second branch. That is why the few communes of a
  // town or city, such as "Xã Kim Sơn" in "Thị xã Sơn Tây", are written with their prefix in the
  // text.
  return district.startsWith("Huyện ") ? `Xã ${ward}` : `Phường ${ward}`;
}

/**
 * Turns one line into a pair of district and wards, the form that the `Map` constructor takes as
 * an entry. "Huyện Cô Tô: Thị trấn Cô Tô, Đồng Tiến, Thanh Lân" gives "Huyện Cô Tô" with "Thị trấn
 * Cô Tô", "Xã Đồng Tiến" and "Xã Thanh Lân".
 */
function readDistrict(line: string): [string, string[]] {
  // Only the first two parts are used, so text after a second colon would be lost. A line without
  // a colon becomes a district without wards.
  const [district = "", wards = ""] = line.split(":");
  // Trimming has to happen before `wardName` sees the names, because its pattern is anchored at
  // the start and a leading space would hide an existing prefix.
  const names = wards.split(",").map((ward) => ward.trim());
  // Splitting an empty text still gives one empty string. The filter removes it, so "Huyện Bạch
  // Long Vĩ:" gets an empty list and not a ward called "Xã " without a name.
  return [district, names.filter(Boolean).map((ward) => wardName(district, ward))];
}

/**
 * Builds the lookup from province to districts to wards out of the two texts. The detailed
 * provinces go in first and the others follow with no districts, so that `findPlaces` can treat
 * both kinds alike.
 */
function readPlaces(): Map<string, Districts> {
  const places = new Map<string, Districts>();
  // An empty line separates two provinces, so it must not contain spaces. Without `trim`, the
  // first block would begin with a line break: its province would be an empty name, and "Hà Nội"
  // would be read as a district. Line endings in the source file do not matter, because template
  // literals turn CRLF into LF.
  for (const block of detailedProvinces.trim().split("\n\n")) {
    // The first line of a block is the province, and each further line is one district.
    const [province = "", ...districts] = block.split("\n");
    // If a block had two lines for the same district, the wards of the later line would replace
    // those of the earlier one.
    places.set(province, new Map(districts.map(readDistrict)));
  }
  for (const province of otherProvinces.split(",")) {
    // The empty map keeps the province in the list of provinces, while a search for its districts
    // or wards finds nothing.
    places.set(province.trim(), new Map());
  }
  return places;
}

/**
 * Built once when the module loads and shared by all searches, which only read it. It has to stay
 * below both texts, because a `const` cannot be read before its own line has run. The functions it
 * uses are hoisted and could stand anywhere.
 */
const places = readPlaces();

/**
 * Sorts provinces by the Vietnamese alphabet. A plain `sort()` compares character codes and would
 * put "Đà Nẵng" and "Đồng Nai" after "Yên Bái". `compare` is already bound to its collator, so it
 * can be passed to `sort` directly.
 */
const byName = new Intl.Collator("vi", { numeric: true });

/**
 * Returns the names of all countries, provinces, districts or wards, depending on `level`. `parents` limits them to
 * those of one country, province or district.
 */
export function findPlaces(
  level: string,
  parents: { country?: string; province?: string; district?: string },
) {
  // Has to come before the check of the parent country. Otherwise the list of countries would be
  // empty as soon as another country is chosen.
  if (level === "country") {
    // This is the shared array itself and not a copy, so callers must not change it.
    return countries;
  }
  // Only Việt Nam has provinces here. A missing country sets no limit and is treated like Việt
  // Nam.
  if (parents.country && parents.country !== "Việt Nam") {
    return [];
  }
  if (level === "province") {
    // Spreading the keys creates a new array, so sorting in place leaves the order of `places`
    // alone. Only `parents.country` matters at this level.
    return [...places.keys()].sort(byName.compare);
  }
  // From here on, one province and all provinces are handled the same way, as a list of maps. An
  // unknown province becomes an empty map, so the result is an empty list and not an error.
  const provinces = parents.province ? [places.get(parents.province) ?? new Map()] : [...places.values()];
  if (level === "district") {
    // Districts keep the order of the text. Without a province, a name that two provinces share
    // appears once for each of them.
    return provinces.flatMap((districts: Districts) => [...districts.keys()]);
  }
  // Any level other than the three above ends up here, since the value is not checked. If a
  // district is given without a province, all provinces are searched and districts of the same
  // name are combined: "Huyện Phong Điền" finds 7 wards in Cần Thơ and 6 in Thừa Thiên Huế.
  const wards = provinces.flatMap((districts: Districts) =>
    parents.district ? (districts.get(parents.district) ?? []) : [...districts.values()].flat(),
  );
  // Ward names repeat between districts, so duplicates are dropped and the first position is kept.
  // "Thị trấn Phong Điền" is in both districts of the example above, which leaves 12 names out of
  // 13. In Hà Nội, "Phường Quang Trung" comes from three districts but is listed once. Names that
  // differ in their prefix, such as "Xã An Phú" and "Phường An Phú" in Hồ Chí Minh, both remain.
  return [...new Set(wards)];
}
