export interface SliderProps {
  initialValue: number;
  minimum: number;
  /** The user can select whole numbers from `minimum` to `maximum`. */
  maximum: number;
  color: string;
  label: string;
  /** Runs when the user releases the slider. */
  onSelected: (value: number) => void;
}
