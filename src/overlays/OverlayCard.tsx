export { Dialog as OverlayCard } from "kit/layers/Dialog";
