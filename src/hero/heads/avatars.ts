/** The chat platforms' own servers of players' pictures. */
const avatarHosts = ['qlogo.cn', 'alipayobjects.com', 'alipay.com'];

/**
 * Whether other players' clients may load this address as a head: every client loads what one of them sent.
 * Server and client ask both.
 */
export function isAvatarUrl(url: string): boolean {
  const host = /^https:\/\/([a-z0-9.-]+)(?::443)?\/[^\s"'<>\\]*$/i.exec(url)?.[1]?.toLowerCase();
  return host !== undefined && avatarHosts.some(known => host === known || host.endsWith(`.${known}`));
}
