import { BaseSequencer, type TestSpecification } from 'vitest/node';

/**
 * Test files in the order of what they take, so that no long one is left for the end. Vitest knows their durations from the
 * last run, but where it has never run it can only go by size, and the survival tests are the shortest files of all.
 */
export default class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const rank = ({ moduleId }: TestSpecification) => KINDS.findIndex((kind) => kind.test(moduleId));
    return (await super.sort(files)).sort((one, other) => rank(one) - rank(other));
  }
}

const KINDS = [/survival\.browser\.test\.ts$/, /\.browser\.test\.ts$/, /./];
