/** A whole number of any length, in groups of three digits, the lowest first. */
export class large_number {
  constructor(public value_set: number[]) {
    this.normalize();
  }

  large_add(other: large_number): void {
    for (const [i, group] of other.value_set.entries()) this.value_set[i] = (this.value_set[i] ?? 0) + group;
    this.normalize();
  }

  /** Writes the groups with spaces between them: "1 012 005". */
  format_string(): string {
    const [highest = 0, ...lower] = [...this.value_set].reverse();
    return [String(highest), ...lower.map((group) => String(group).padStart(3, '0'))].join(' ');
  }

  private normalize(): void {
    const groups = this.value_set;
    for (let i = 0; i < groups.length; i += 1) {
      if (groups[i] < 1000) continue;
      groups[i + 1] = (groups[i + 1] ?? 0) + Math.floor(groups[i] / 1000);
      groups[i] %= 1000;
    }
  }
}
