import { availableParallelism } from 'node:os';
import { Worker } from 'node:worker_threads';
import type { Task } from './worker';

interface Waiting {
  task: Task;
  resolve: (result: unknown) => void;
  reject: (error: Error) => void;
}

/** Threads that share out the work of drawing. They start when there is work and end with `dismiss`. */
export class Crew {
  private readonly queue: Waiting[] = [];
  private readonly idle: Worker[] = [];
  private readonly all = new Set<Worker>();
  private readonly most = Math.max(1, availableParallelism() - 1);

  run<T>(task: Task): Promise<T> {
    return new Promise<T>((resolve, reject) => {
      // Encoding frees memory, so it goes first.
      const place = 'encode' in task ? 0 : this.queue.length;
      this.queue.splice(place, 0, { task, resolve: resolve as (result: unknown) => void, reject });
      this.next();
    });
  }

  async dismiss(): Promise<void> {
    await Promise.all([...this.all].map(worker => worker.terminate()));
  }

  private next(): void {
    if (!this.queue.length) return;
    let worker = this.idle.pop();
    if (!worker && this.all.size < this.most) {
      worker = new Worker(new URL('./worker.ts', import.meta.url));
      this.all.add(worker);
    }
    if (!worker) return;
    const { task, resolve, reject } = this.queue.shift()!;
    const hand = worker;
    const answered = ({ result, error }: { result?: unknown; error?: string }) => {
      hand.off('error', failed);
      this.idle.push(hand);
      if (error) reject(new Error(error));
      else resolve(result);
      this.next();
    };
    const failed = (error: Error) => {
      hand.off('message', answered);
      this.all.delete(hand);
      reject(error);
    };
    hand.once('message', answered);
    hand.once('error', failed);
    hand.postMessage(task);
  }
}
