import { Component, register } from '../../engine';

/** The head of a window that tells something great. What pops up over windows keeps clear of it. */
export class Headline extends Component {
  static {
    register(Headline, 'Headline');
  }
}
