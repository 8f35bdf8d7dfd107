/** A post; it calls `finish` once, when it is over. */
type Post = (finish: () => void) => void;

/** Limits the number of posts in flight. The others wait in the order of their arrival. */
export class PostQueue {
  private readonly waiting: Post[] = [];
  private running = 0;

  push(post: Post): void {
    this.waiting.push(post);
    this.startNext();
  }

  private startNext(): void {
    if (this.running >= MAX_RUNNING) return;
    const post = this.waiting.shift();
    if (!post) return;
    this.running += 1;
    post(() => {
      this.running -= 1;
      this.startNext();
    });
  }
}

const MAX_RUNNING = 200;
