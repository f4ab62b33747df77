export interface SliderProps {
  initialValue: number;
  minimum: number;
  /** The steps between the limits are 1. */
  maximum: number;
  color: string;
  label: string;
  /** Called when the user releases the slider. */
  onSelected: (value: number) => void;
}
