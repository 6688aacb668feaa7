import { SdkMgr } from '../sdk/SdkMgr';
import type { ReportText } from './ShareBase';

/** A report's ids, in their order. The last is reported by the friend who opens the share. */
const STEPS = ['started', 'failed', 'succeeded', 'opened'] as const;

type Step = (typeof STEPS)[number];

/** Undefined where the report has no id for that step, or 0. */
export function reportId(report: ReportText, step: Step): number | undefined {
  return Number(report?.split(';')[STEPS.indexOf(step)]) || undefined;
}

/** Tells the operator how far a share has come. */
export function reportShare(report: ReportText, step: Step): void {
  const id = reportId(report, step);
  if (id) SdkMgr.inst.reportEvent(id);
}
