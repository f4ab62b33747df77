import type { Job, ScriptStep } from "../../../api/records/job";

/** Only a job's first script is used. */
export const stepsOf = (job: Job): ScriptStep[] => job.scripts?.[0]?.steps ?? [];

function withSteps(job: Job, change: (step: ScriptStep, position: number) => ScriptStep): Job {
  const [script, ...others] = job.scripts ?? [];
  return script ? { ...job, scripts: [{ ...script, steps: stepsOf(job).map(change) }, ...others] } : job;
}

/** A job as it is shown first: its first step is open. */
export const withFirstStepOpen = (job: Job): Job =>
  withSteps(job, (step, position) => (position === 0 ? { ...step, showDetails: true } : step));

export const withStepToggled = (job: Job, toggled: number): Job =>
  withSteps(job, (step, position) =>
    position === toggled ? { ...step, showDetails: !step.showDetails } : step,
  );
