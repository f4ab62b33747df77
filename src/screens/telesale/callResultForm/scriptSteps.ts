import type { Job, ScriptStep } from "../../../api/records/job";

/** The steps of the job's first script, which is the only one that the application shows. */
export const stepsOf = (job: Job): ScriptStep[] => job.scripts?.[0]?.steps ?? [];

function withSteps(job: Job, change: (step: ScriptStep, position: number) => ScriptStep): Job {
  const [script, ...others] = job.scripts ?? [];
  return script ? { ...job, scripts: [{ ...script, steps: stepsOf(job).map(change) }, ...others] } : job;
}

export const withFirstStepOpen = (job: Job): Job =>
  withSteps(job, (step, position) => (position === 0 ? { ...step, showDetails: true } : step));

export const withStepToggled = (job: Job, toggledPosition: number): Job =>
  withSteps(job, (step, position) =>
    position === toggledPosition ? { ...step, showDetails: !step.showDetails } : step,
  );
