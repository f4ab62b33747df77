interface SandboxCompany {
  id: number;
  name: string;
  /** The name of a picture in `media/pictures.ts`; undefined for a company without a logo. */
  logo?: string;
}

export const companies: SandboxCompany[] = [
  { id: 11, name: "Bảo hiểm Mây Lành", logo: "logo-cloud" },
  { id: 12, name: "Anh ngữ Diều Sáo", logo: "logo-kite" },
  { id: 13, name: "Cà phê Gùi Nâu", logo: "logo-cup" },
  { id: 14, name: "Nha khoa Hạt Ngô", logo: "logo-tooth" },
  { id: 15, name: "Nội thất Thềm Gỗ", logo: "logo-chair" },
  { id: 16, name: "Mạng Sóng Đồi", logo: "logo-hill" },
  { id: 17, name: "Nhà vườn Sáu Thơm" },
];
