import { type ChildProcess, fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import type { Task } from './worker';

interface Waiting {
  task: Task;
  resolve: (result: unknown) => void;
  reject: (error: Error) => void;
}

interface Answer {
  result?: unknown;
  error?: string;
}

/**
 * Processes that share out the work of drawing and recording. They start when there is work and end with `close`.
 * They are not threads: those that load TypeScript can block each other for ever in Node.js 20.
 */
export class WorkerPool {
  private readonly queue: Waiting[] = [];
  private readonly idle: ChildProcess[] = [];
  private readonly all = new Set<ChildProcess>();
  private readonly maxWorkers = availableParallelism();

  run<T>(task: Task): Promise<T> {
    return new Promise<T>((resolve, reject) => {
      // Encoding frees memory, so it goes first.
      const place = 'encode' in task ? 0 : this.queue.length;
      this.queue.splice(place, 0, { task, resolve: resolve as (result: unknown) => void, reject });
      this.next();
    });
  }

  close(): void {
    for (const worker of this.all) worker.kill();
    this.all.clear();
  }

  private next(): void {
    if (!this.queue.length) return;
    let worker = this.idle.pop();
    if (!worker && this.all.size < this.maxWorkers) {
      worker = fork(fileURLToPath(new URL('./worker.ts', import.meta.url)), {
        execArgv: ['--import', '@oxc-node/core/register'],
        serialization: 'advanced',
      });
      this.all.add(worker);
    }
    if (!worker) return;
    const { task, resolve, reject } = this.queue.shift()!;
    const busy = worker;
    const answered = (answer: unknown) => {
      const { result, error } = answer as Answer;
      busy.off('exit', ended);
      this.idle.push(busy);
      if (error) reject(new Error(error));
      else resolve(result);
      this.next();
    };
    const ended = (code: number | null) => {
      busy.off('message', answered);
      this.all.delete(busy);
      reject(new Error(`A process that draws and records ended with code ${code}`));
      this.next();
    };
    busy.once('message', answered);
    busy.once('exit', ended);
    busy.send(task);
  }
}
