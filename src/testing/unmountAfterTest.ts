import { cleanupAsync } from "@testing-library/react-native/pure";

// Unmounts a test's components as soon as the test ends. The library itself does it only in a later turn of the event
// loop, and until then a late response or timer would update them outside of `act`.
afterEach(cleanupAsync);
