import { reportUncaught } from '../errors';

/** A list that is iterated in every frame. It may change meanwhile; members added then wait for the next frame. */
export class UpdateList<Member extends object> {
  private list: (Member | null)[] = [];
  private holes = 0;
  private iterating = 0;

  add(member: Member): void {
    if (!this.list.includes(member)) this.list.push(member);
  }

  remove(member: Member): void {
    const at = this.list.indexOf(member);
    if (at < 0) return;
    this.list[at] = null; // keeps the indices valid for a running iteration
    this.holes += 1;
  }

  each(call: (member: Member) => void): void {
    const count = this.list.length;
    this.iterating += 1;
    for (let i = 0; i < count; i += 1) {
      const member = this.list[i];
      try {
        if (member) call(member);
      } catch (error) {
        reportUncaught(error);
      }
    }
    this.iterating -= 1;
    if (this.holes && !this.iterating) this.compact();
  }

  private compact(): void {
    this.list = this.list.filter(Boolean);
    this.holes = 0;
  }
}
