import { act, fireEvent, screen } from "@testing-library/react-native";
import { Image } from "react-native";
import { EventNames } from "../constants/EventNames";
import { renderScreen } from "../testing/renderScreen";
import { ImageWithDefault } from "./ImageWithDefault";

test("shows the default picture after a loading error, until the next refresh", () => {
  const { instances } = renderScreen(
    <ImageWithDefault source={{ uri: "https://a.vn/1" }} defaultSource={7} />,
  );
  const picture = () => screen.UNSAFE_getByType(Image);
  fireEvent(picture(), "error");
  expect(picture().props.source).toBe(7);

  act(() => {
    const name = EventNames.EVENT_NAME_TELESALE_BANNERS_SHOULD_REFRESH;
    instances.EventEmitter.emit(name, { error: null, result: { containScreen: "tab_job" } });
  });
  expect(picture().props.source).toEqual({ uri: "https://a.vn/1" });
});
