/*
 * Hands one form's variant, job, result and texts to the components inside it. The context starts
 * as null, so `useForm` throws outside a provider instead of returning incomplete data.
 */
import { createContext, useContext } from "react";
import type { Job } from "../../../api/records/job";
import type { CallResult } from "./CallResult";
import type { FormVariant } from "./FormVariant";
import type { FormTexts } from "./jobCallFormTexts";

interface Form {
  variant: FormVariant;
  job: Job;
  result: CallResult;
  text: FormTexts;
}

export const FormContext = createContext<Form | null>(null);

export function useForm(): Form {
  const form = useContext(FormContext);
  if (!form) throw new Error("useForm must be used inside a CallResultForm");
  return form;
}
