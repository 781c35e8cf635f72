/** One step of `npm run assets`: runs only when an input changed or an output is missing. */
export interface BuildStep {
  /** That of its file. */
  name: string;
  /** Files and folders, relative to the repository's root, whose contents decide whether the step is stale. */
  inputs: string[];
  /** Files and folders that the step writes. */
  outputs: string[];
  run(): Promise<void>;
}
