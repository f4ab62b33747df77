import { act, fireEvent, screen } from "@testing-library/react-native";
import { useState } from "react";
import { Image } from "react-native";
import { EventNames } from "../constants/EventNames";
import { renderScreen } from "../testing/renderScreen";
import { Avatar } from "./Avatar";
import { ImageWithDefault } from "./ImageWithDefault";

let showPicture: (name: string) => void;

function Picture() {
  const [name, setName] = useState("1");
  showPicture = (next) => act(() => setName(next));
  return <ImageWithDefault source={{ uri: `https://a.vn/${name}` }} defaultSource={7} />;
}

test("shows the default picture after a loading error, until the next refresh or picture", () => {
  const { instances } = renderScreen(<Picture />);
  const picture = () => screen.UNSAFE_getByType(Image);
  fireEvent(picture(), "error");
  expect(picture().props.source).toBe(7);
  showPicture("2");
  expect(picture().props.source).toEqual({ uri: "https://a.vn/2" });
  showPicture("1");
  expect(picture().props.source).toBe(7);

  act(() => {
    const name = EventNames.EVENT_NAME_TELESALE_BANNERS_SHOULD_REFRESH;
    instances.EventEmitter.emit(name, { error: null, result: { containScreen: "tab_job" } });
  });
  expect(picture().props.source).toEqual({ uri: "https://a.vn/1" });
});

test("avatars are loaded as small copies", () => {
  renderScreen(<Avatar picture="https://a.vn/linh.png" style={null} />);
  const { uri } = screen.UNSAFE_getByType(Image).props.source;
  expect(uri).toMatch(/\/thumb\?size=300&url=https%3A%2F%2Fa.vn%2Flinh.png$/);
});
