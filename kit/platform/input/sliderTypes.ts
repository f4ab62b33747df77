export interface SliderProps {
  /** Where it stands at first. */
  initialValue: number;
  minimum: number;
  /** In whole steps from the minimum. */
  maximum: number;
  color: string;
  label: string;
  /** Told once the agent lets it go. */
  onSelected: (value: number) => void;
}
