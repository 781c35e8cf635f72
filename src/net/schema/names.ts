/**
 * Name of the class that encodes and decodes a message: the first word of the message's name as it is,
 * every further word with only its first letter large. `CS_LOGIN_REQ` gives `CSLoginReq`.
 */
export function className(messageName: string): string {
  const [first, ...rest] = messageName.split('_');
  return first + rest.map(word => word.charAt(0) + word.slice(1).toLowerCase()).join('');
}
