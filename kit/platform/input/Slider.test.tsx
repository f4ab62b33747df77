/*
 * Renders the slider for phones and checks both directions: the initial value and limits reach the
 * library's component, and the released value comes back through `onSelected`.
 */
import PhoneSlider from "@react-native-community/slider";
import { fireEvent, render, screen } from "@testing-library/react-native";
import { Slider } from "./Slider";

test("a value within the limits is selected when the user releases the slider", () => {
  const onSelected = jest.fn();
  render(
    <Slider initialValue={5} minimum={1} maximum={20} color="red" label="Size" onSelected={onSelected} />,
  );
  const slider = screen.UNSAFE_getByType(PhoneSlider);
  expect(slider.props).toMatchObject({ value: 5, minimumValue: 1, maximumValue: 20 });
  fireEvent(slider, "slidingComplete", 12);
  // Comparing the whole call list also rules out a second call, or one made while rendering.
  expect(onSelected.mock.calls).toEqual([[12]]);
});
