/*
 * In browsers the device store is the same object as asyncStore.
 */
import { asyncStore } from "./asyncStore";

export const deviceStore = asyncStore;
