import { render, screen } from "@testing-library/react-native";
import { Text, TextInput } from "react-native";
import { HtmlContent } from "./HtmlContent";

test("text scales to at most twice its size, unless another maximum is set", () => {
  render(
    <>
      <Text>
        Balance <Text>12,480,500</Text>
      </Text>
      <Text maxFontSizeMultiplier={1.3}>Home</Text>
      <TextInput placeholder="Search" />
      <HtmlContent html="<p>Outline</p>" />
    </>,
  );
  const limits = [
    screen.getByText(/Balance/),
    screen.getByText("12,480,500"),
    screen.getByText("Home"),
    screen.getByText("Outline"),
  ];
  expect(limits.map(({ props }) => props.maxFontSizeMultiplier)).toEqual([2, undefined, 1.3, 2]);
  expect(screen.getByPlaceholderText("Search").props.maxFontSizeMultiplier).toBe(2);
});
