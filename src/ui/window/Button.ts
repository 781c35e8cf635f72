import { Component } from '../../engine';

/** What windows ask of a button. */
export abstract class Button extends Component {
  onTap: (() => void) | undefined;
}
