import { reportUncaught } from '../errors';
/** Things that get a turn in every frame. They may come and go during a turn; who comes then waits for the next. */
export class UpdateList<Member extends object> {
  private list: (Member | null)[] = [];
  private gaps = 0;
  private busy = 0;

  add(member: Member): void {
    if (!this.list.includes(member)) this.list.push(member);
  }

  remove(member: Member): void {
    const at = this.list.indexOf(member);
    if (at < 0) return;
    this.list[at] = null; // keeps the places of the others for a turn that is under way
    this.gaps += 1;
  }

  each(call: (member: Member) => void): void {
    const count = this.list.length;
    this.busy += 1;
    for (let i = 0; i < count; i += 1) {
      const member = this.list[i];
      try {
        if (member) call(member);
      } catch (error) {
        reportUncaught(error);
      }
    }
    this.busy -= 1;
    if (this.gaps && !this.busy) this.close();
  }

  private close(): void {
    this.list = this.list.filter(Boolean);
    this.gaps = 0;
  }
}
