import { readFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, relative } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { parseVersion } from '../../src/core/hotfix/manifest';
import { headlessHost } from '../../src/engine/host/headless';
import type { ShellRequest } from '../../src/engine/host/native';
import { memoryFiles } from '../../src/engine/host/standIn/files';
import { standInShell } from '../../src/engine/host/standIn/shell';
import { ScriptedSimulator } from '../../src/engine/host/standIn/simulator';
import { filesBelow } from '../files';

const TYPES: Record<string, string> = { '.html': 'text/html; charset=utf-8', '.js': 'text/javascript' };
const VERSION = 'version.manifest';

/** Loads without a sign of life after which an update counts as faulty. */
const patience = 5;

/** A native shell on a desk, which does what docs/publishing.md asks of one on a phone. */
export class DeskShell {
  /** Logins that the page has asked for. */
  logins = 0;
  private files = memoryFiles();
  private readonly update = `${this.files.writablePath}remote-assets`;
  private readonly site: Server;

  /** `content` answers for the content server, below "/main/" of the same address. */
  constructor(private readonly content: (path: string) => Uint8Array | undefined) {
    this.site = createServer((request, response) => {
      const path = decodeURIComponent(new URL(request.url!, this.address).pathname);
      const data = path.startsWith('/main/') ? this.content(path) : this.read(path === '/' ? '/index.html' : path);
      response.writeHead(data ? 200 : 404, {
        'content-type': TYPES[extname(path) || '.html'] ?? 'application/octet-stream',
      });
      response.end(data);
    });
  }

  get address(): string {
    return `http://127.0.0.1:${(this.site.address() as AddressInfo).port}`;
  }

  async open(): Promise<void> {
    await new Promise<void>(resolve => this.site.listen(0, '127.0.0.1', resolve));
  }

  close(): void {
    this.site.closeAllConnections();
    this.site.close();
  }

  /** Forgets everything, as a new phone. */
  erase(): void {
    this.files = memoryFiles();
    this.logins = 0;
  }

  /** Puts a version from the store onto the phone. What was downloaded stays. */
  install(folder: string): void {
    const { files, packagePath } = this.files;
    for (const path of files.keys()) if (path.startsWith(`${packagePath}/`)) files.delete(path);
    for (const file of filesBelow(folder)) files.set(`${packagePath}/${relative(folder, file)}`, readFileSync(file));
  }

  /** The version of the update that the phone runs; null when it runs its installation. */
  get updated(): string | null {
    const manifest = this.text(`${this.update}/${VERSION}`);
    return manifest && parseVersion(manifest);
  }

  /** How often the update was loaded since its last sign of life. */
  get loads(): number {
    return Number(this.text(`${this.update}/loads`) ?? 0);
  }

  /** Starts the app. */
  async start(browser: Browser): Promise<Page> {
    const page = await browser.newPage({ viewport: { width: 240, height: 520 } });
    // The stand-in answers logins on this object, which the game has in the page.
    const nativeHandler = (...answer: string[]) =>
      void page.evaluate(`NativeUtils.nativeHandler(...${JSON.stringify(answer)})`).catch(() => {});
    Object.assign(globalThis, { NativeUtils: { nativeHandler } });
    const shell = standInShell(headlessHost(), new ScriptedSimulator(), 'android', this.files);
    await page.exposeFunction('toShell', (message: string) => {
      const { call, args } = JSON.parse(message) as ShellRequest;
      const isLogin = args[1] === 'startLogin';
      if (isLogin) this.logins++;
      if (isLogin || call === 'download') this.files.remove(`${this.update}/loads`);
      return shell.postMessage(message);
    });
    await page.addInitScript('GameShell = { onmessage: null, postMessage: text => void toShell(text) }');
    shell.onmessage = event =>
      void page.evaluate(`GameShell.onmessage?.(${JSON.stringify(event)})`).catch(() => {
        // The page is just being loaded anew.
      });
    await page.goto(this.address, { waitUntil: 'commit' });
    return page;
  }

  private read(path: string): Uint8Array | null {
    if (path === '/index.html') this.checkUpdate();
    return this.files.read(this.update + path) ?? this.files.read(this.files.packagePath + path);
  }

  private checkUpdate(): void {
    const { files, update } = this;
    const installed = this.text(`${files.packagePath}/project.manifest`)!;
    const known = `${files.writablePath}installed.manifest`;
    if (this.text(known) !== installed) {
      files.remove(update);
      files.write(known, new TextEncoder().encode(installed));
    }
    if (!files.exists(update)) return;
    if (this.loads < patience) {
      files.write(`${update}/loads`, new TextEncoder().encode(String(this.loads + 1)));
      return;
    }
    const faulty = `${files.writablePath}faulty-assets`;
    files.remove(faulty);
    files.rename(update, faulty);
  }

  private text(path: string): string | null {
    const data = this.files.read(path);
    return data && new TextDecoder().decode(data);
  }
}
