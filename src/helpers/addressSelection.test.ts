import { addressQuery, filterNames, withPickedName } from "./addressSelection";

const unknownValue = "Không có thông tin";
const hanoi = {
  country: "Việt Nam",
  province: "Hà Nội",
  district: "Ba Đình",
  ward: "Cống Vị",
  address: "12",
};

test.each([
  ["country", hanoi, { select: "country" }],
  ["province", hanoi, { select: "province", country: "Việt Nam" }],
  ["ward", { ...hanoi, district: unknownValue }, { select: "ward", country: "Việt Nam", province: "Hà Nội" }],
] as const)("the query for the %s list contains the known levels above it", (field, address, query) => {
  expect(addressQuery(field, address)).toEqual(query);
});

test("picking a name keeps the levels above and clears those below", () => {
  expect(withPickedName("district", hanoi, "Đống Đa")).toEqual({
    country: "Việt Nam",
    province: "Hà Nội",
    district: "Đống Đa",
    ward: "",
    address: "",
  });
});

test("an unknown level makes everything below it unknown", () => {
  expect(withPickedName("province", hanoi, unknownValue)).toEqual({
    country: "Việt Nam",
    province: unknownValue,
    district: unknownValue,
    ward: unknownValue,
    address: unknownValue,
  });
});

test("filterNames ignores accents, and does not treat keywords as a regular expression", () => {
  const names = [unknownValue, "Hà Nội", "Thủ Đức (cũ)"];
  expect(filterNames(names, " ha noi")).toEqual(["Hà Nội"]);
  expect(filterNames(names, "(")).toEqual(["Thủ Đức (cũ)"]);
  expect(filterNames(names, "khong")).toEqual([unknownValue]);
  expect(filterNames(names, "  ")).toEqual(names);
});
