import type { Children, Element } from '../../engine';
import { Check, Row, Text } from '../kit';

/** A checkbox with its words and whatever else belongs to the setting. */
export function Setting({ name, text, children }: { name: string; text: string; children?: Children }): Element {
  return (
    <Row name={`${name}Row`} h={62}>
      <Check name={name} />
      <Text text={text} />
      {children}
    </Row>
  );
}
