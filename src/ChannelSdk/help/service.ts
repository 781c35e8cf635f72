import type { Callbacks, ServiceResult } from '../SDK/ServiceResult';

export interface Question {
  id: number;
  title: string;
}

export interface QuestionClass {
  name: string;
  description: string;
}

/** The first page: questions that many ask, and the classes of all others. */
export interface MainLayout {
  hot_questions: Question[];
  classes: (QuestionClass & { id: number; icon_url: string })[];
}

export interface ClassLayout {
  class: QuestionClass;
  questions: Question[];
}

export interface AnswerLayout {
  /** The answer is rich text. */
  info: { title: string; answer: string };
  class: QuestionClass;
}

export interface Player {
  nickname: string;
  avatarurl: string;
}

/** What the help center asks of the publisher's account service. */
export interface HelpService {
  getHelpcenterMainLayout(callbacks?: Callbacks): Promise<void>;
  getInfo(callbacks?: Callbacks<Player>): Promise<void>;
  getHelpcenterQuestionLayout(request: { id: number }, callbacks?: Callbacks): Promise<void>;
  getHelpcenterInfoLayout(request: { id: number }, callbacks?: Callbacks): Promise<void>;
  helpcenterResolution(request: { id: number; status: boolean }, callbacks?: Callbacks): Promise<void>;
}

/** Waits for an operation. Throws its result when it did not succeed. */
export function ask<Data>(operation: (callbacks: Callbacks<never>) => Promise<void>): Promise<Data> {
  return new Promise((resolve, reject) => {
    const complete = (result: ServiceResult<unknown>) =>
      result.code === 0 ? resolve(result.data as Data) : reject(result);
    void operation({ complete });
  });
}
