/*
 * Checks which source `ImageWithDefault` passes to the native image as loading fails, the picture
 * changes and a refresh event arrives. A second test logs in to the sandbox and requests the
 * avatar URLs that the application builds in two places.
 */
import { act, fireEvent, screen } from "@testing-library/react-native";
import { useState } from "react";
import { Image } from "react-native";
import { EventNames } from "../constants/EventNames";
import { createAppStore } from "../store/createAppStore";
import { renderScreen } from "../testing/renderScreen";
import { prepareSandbox } from "../testing/sandbox";
import { Avatar } from "./Avatar";
import { createTesselSdk } from "./createTesselSdk";
import { ImageWithDefault } from "./ImageWithDefault";

const sandbox = prepareSandbox();
/**
 * Set whenever `Picture` renders, so it can be called only after `renderScreen`. It wraps the
 * state change in `act`, so the new props can be checked right after the call.
 */
let showPicture: (name: string) => void;

function Picture() {
  const [name, setName] = useState("1");
  showPicture = (next) => act(() => setName(next));
  return <ImageWithDefault source={{ uri: `https://a.vn/${name}` }} defaultSource={7} />;
}

test("shows the default picture after a loading error, until the next refresh or picture", () => {
  const { instances } = renderScreen(<Picture />);
  // Looks the image up again on each call, so that every check sees the props of the latest
  // render.
  const picture = () => screen.UNSAFE_getByType(Image);
  fireEvent(picture(), "error");
  expect(picture().props.source).toBe(7);
  showPicture("2");
  expect(picture().props.source).toEqual({ uri: "https://a.vn/2" });
  // Picture 1 failed before, and showing picture 2 in between has not cleared that, so the default
  // appears without a new attempt.
  showPicture("1");
  expect(picture().props.source).toBe(7);

  // The refresh event makes the component forget the failed address, so picture 1 is tried again.
  act(() => {
    const name = EventNames.EVENT_NAME_TELESALE_BANNERS_SHOULD_REFRESH;
    instances.EventEmitter.emit(name, { error: null, result: { containScreen: "tab_job" } });
  });
  expect(picture().props.source).toEqual({ uri: "https://a.vn/1" });
});

test("the server has a picture for each avatar, also in the feed", async () => {
  const { user } = await sandbox.login("linh");
  renderScreen(<Avatar picture={user.avatar} style={null} />);
  const avatar = screen.UNSAFE_getByType(Image).props.source.uri;
  const avatarInFeed = createTesselSdk(createAppStore()).Delegate.getAvatar(user.uid);
  // The component and the feed's delegate each build their own URL, so both are requested.
  for (const url of [avatar, avatarInFeed]) {
    expect((await fetch(url)).headers.get("Content-Type")).toBe("image/png");
  }
});
