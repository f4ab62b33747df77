import { colors, layer, radius, type } from "kit/look/tokens";
import { StyleSheet } from "react-native";

/** The styles of alerts and notifications in browsers. Phones show those of the system instead. */
export const alertStyles = StyleSheet.create({
  backdrop: layer,
  layer: { flex: 1, alignItems: "center", justifyContent: "center", padding: 30 },
  dialog: {
    width: "100%",
    maxWidth: 420,
    backgroundColor: colors.surface,
    borderRadius: radius.card,
    padding: 20,
  },
  title: { ...type.title, color: colors.accent },
  message: { ...type.body, color: colors.text, marginTop: 8 },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 12, marginTop: 20 },
  // Two buttons are side by side, unless a long text needs the whole width.
  button: {
    flexGrow: 1,
    flexShrink: 1,
    minWidth: "45%",
    minHeight: 52,
    borderRadius: radius.button,
    backgroundColor: colors.cancel,
    alignItems: "center",
    justifyContent: "center",
    padding: 8,
  },
  mainButton: { backgroundColor: colors.accent },
  buttonText: { ...type.title, color: colors.text2, textAlign: "center" },
  mainButtonText: { color: colors.surface },
});

export const browserNotificationStyles = StyleSheet.create({
  notice: {
    position: "absolute",
    top: 8,
    left: 16,
    right: 16,
    zIndex: 200,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: radius.card,
    backgroundColor: colors.text2,
  },
  title: { ...type.secondaryBold, color: colors.surface },
  body: { ...type.secondary, color: colors.surface },
});
