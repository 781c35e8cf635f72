import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { game, host, type NativeFiles } from '../../engine';
import { httpRequest, isSecure } from '../common/http';
import { makeData } from '../DataMgr';
import { NativeUtils } from '../NativeUtils';
import { G_PACK_CDN_VERSION_URL, G_PACK_UPDATE_KEY } from '../PackDefine';
import { SingleBase } from '../SingleFactory';
import { type Assets, isNewer, isSigned, parseAssets, parseVersion } from './manifest';

export enum EHotfixStatus {
  None = 0,
  /** The version is being checked. */
  Start = 1,
  Downlading = 2,
  /** Every file is in place; the restart follows at once. */
  Completed = 3,
  /** See the failure code. */
  Failed = 4,
  /** The game can go on as it is. */
  NoNeedHotfix = 5,
}

export enum EHotfixStatusFailedCode {
  None = 0,
  JsonParseError_localVersionManifest = 1,
  JsonParseError_localAssetsManifest = 2,
  /** Never leads to a failure: without an answer the game starts with what is installed. */
  JsonParseError_remoteVersionManifest = 3,
  /** Also a manifest that is unsafe or not signed. */
  JsonParseError_remoteAssetsManifest = 4,
  /** Files could not be downloaded or not be put in place. */
  TryDownloadAssetsCountMax = 5,
}

export enum EDownloadStatus {
  None = 0,
  /** The last attempt failed, or the sum was wrong. */
  Failed = 1,
  InProgress = 2,
  /** Downloaded and checked. */
  Success = 3,
}

interface DownloadFile {
  /** Path below the download directory. */
  file: string;
  bytes?: number;
  md5: string;
  status: EDownloadStatus;
}

const versionManifest = 'version.manifest';
const projectManifest = 'project.manifest';
const maxDownloads = 30;

/** Milliseconds before the second try of failed files; twice as many before each further one. */
const retryDelay = 500;

/** Milliseconds for a manifest. The loading screen waits meanwhile. */
const manifestTimeout = 15_000;

/**
 * Updates scripts and assets of native builds from the content server, without a new installation.
 * All changed files are collected in a directory of their own, which takes the place of the download directory
 * once every file has been checked. So the game never runs a mixture of two versions, however an update ends.
 */
export class Hotfix extends SingleBase {
  /** The installed version and the one being downloaded; empty before a download. */
  private m_localCertainVersion = '';
  private m_remoteCertainVersion = '';
  /** Passes that were made over failed files. */
  private m_downloadedTry = 0;
  private readonly m_downloadedTryMax = 5;
  private m_downloadTotalBytes = 0;
  private m_downloadedBytes = 0;
  private m_downloadFiles: DownloadFile[] = [];
  private m_hotfixStatus = EHotfixStatus.None;
  private m_hotfixStatusFailedCode = EHotfixStatusFailedCode.None;

  get m_writeablePath(): string {
    return host().native?.files.writablePath ?? '/';
  }

  /** The download directory: files in it are found before those of the package. */
  get m_remoteAssetsPath(): string {
    return `${this.m_writeablePath}remote-assets`;
  }

  /** Where an update is collected until it is complete. */
  private get stagingPath(): string {
    return `${this.m_remoteAssetsPath}.new`;
  }

  /** What is to be deleted. */
  private get discardedPath(): string {
    return `${this.m_remoteAssetsPath}.old`;
  }

  get __hotfixStatus__(): EHotfixStatus {
    return this.m_hotfixStatus;
  }

  get __hotfixStatusFailedCode__(): EHotfixStatusFailedCode {
    return this.m_hotfixStatusFailedCode;
  }

  /** How far the download is, from 0 to 1, with a line for the player. */
  get __progress__(): { percent: number; tips: string } {
    if (this.m_hotfixStatus !== EHotfixStatus.Downlading) return { percent: 1, tips: '' };
    const total = this.m_downloadTotalBytes;
    const received = Math.min(this.m_downloadedBytes, total);
    const kilobytes = [received, total].map(bytes => Math.round(bytes / 1024)).join('/');
    return {
      percent: total > 0 ? received / total : 1,
      tips: `(${this.m_localCertainVersion} - ${this.m_remoteCertainVersion}) ${kilobytes}KB`,
    };
  }

  /** Runs the whole update. Its end shows in the status; the promise never fails. */
  async start(): Promise<void> {
    const files = host().native?.files;
    if (!files) {
      this.setStatus(EHotfixStatus.NoNeedHotfix);
      return;
    }
    try {
      await this.update(files);
    } catch (error) {
      log(`Update stopped: ${describe(error)}`);
      this.fail(EHotfixStatusFailedCode.TryDownloadAssetsCountMax);
    }
  }

  private async update(files: NativeFiles): Promise<void> {
    log('======================= [Hotfix] start ======================');
    const download = this.m_remoteAssetsPath;
    if (!files.searchPaths.includes(download)) files.searchPaths = [download, ...files.searchPaths];
    log(`Search Paths: ${JSON.stringify(files.searchPaths)}`);
    this.setStatus(EHotfixStatus.Start);

    const packagedVersion = await this.readPackaged(files, versionManifest, parseVersion);
    const installed = await this.readInstalledVersion(files);
    if (packagedVersion && installed && isNewer(packagedVersion, installed)) {
      log(`The package is newer than the download: ${packagedVersion} & ${installed}`);
      await this.clearDownloadedAssets();
      // This very program may be the one that was downloaded. Files that cannot be deleted must not restart it for ever.
      if ((await this.readInstalledVersion(files)) === packagedVersion) {
        this.restartGame();
        return;
      }
    }
    const remote = await this.fetchVersion();
    if (!remote) {
      this.setStatus(EHotfixStatus.NoNeedHotfix);
      return;
    }
    if (!installed) {
      this.fail(EHotfixStatusFailedCode.JsonParseError_localVersionManifest);
      return;
    }
    const newer = isNewer(remote.version, installed);
    log(`Version Compare: ${installed} & ${remote.version} ret: ${newer ? -1 : 0}`);
    if (!newer || (await this.isFaulty(files, remote.version))) {
      this.setStatus(EHotfixStatus.NoNeedHotfix);
      return;
    }

    this.clear();
    // An update is always measured against the package.
    const packaged = await this.readPackaged(files, projectManifest, parseAssets);
    const project = await this.fetchAssets(remote.version);
    if (!project) this.fail(EHotfixStatusFailedCode.JsonParseError_remoteAssetsManifest);
    else if (!packaged) this.fail(EHotfixStatusFailedCode.JsonParseError_localAssetsManifest);
    if (!project || !packaged) return;

    this.m_localCertainVersion = installed;
    this.m_remoteCertainVersion = remote.version;
    this.m_downloadFiles = Object.entries(project.assets)
      .filter(([file, { md5 }]) => packaged[file]?.md5 !== md5)
      .map(([file, { size, md5 }]) => ({ file, bytes: size, md5, status: EDownloadStatus.None }));
    this.m_downloadTotalBytes = sumBytes(this.m_downloadFiles);
    // What an interrupted download of the same files has brought is not fetched again.
    const collected = `${this.stagingPath}/${projectManifest}`;
    if ((await files.readText(collected)) !== project.text) {
      await files.remove(this.stagingPath);
      await files.makeDirectory(this.stagingPath);
      await files.write(collected, project.text);
    }
    if (!(await this.downloadAll(files))) {
      this.fail(EHotfixStatusFailedCode.TryDownloadAssetsCountMax);
      return;
    }
    await this.putInPlace(files, remote.text);
  }

  /** Deletes every downloaded file; the next start runs the package's own version. */
  async clearDownloadedAssets(): Promise<boolean> {
    const files = host().native?.files;
    const path = this.m_remoteAssetsPath;
    log(`ClearDownloadedAssets - path: ${path}`);
    if (!files) return false;
    await files.remove(this.stagingPath);
    await this.moveAway(files);
    await files.remove(this.discardedPath);
    const created = await files.makeDirectory(path);
    log(`path: ${path} create ret: ${created}`);
    return files.exists(path);
  }

  /** Ends the download directory in one step: the app may be closed while its files are being deleted. */
  private async moveAway(files: NativeFiles): Promise<void> {
    await files.remove(this.discardedPath);
    if (await files.exists(this.m_remoteAssetsPath)) await files.rename(this.m_remoteAssetsPath, this.discardedPath);
  }

  /** Forgets the running update, but not how it ended. */
  override clear(): void {
    super.clear();
    this.m_localCertainVersion = '';
    this.m_remoteCertainVersion = '';
    this.m_downloadedTry = 0;
    this.m_downloadTotalBytes = 0;
    this.m_downloadedBytes = 0;
    this.m_downloadFiles = [];
  }

  restartGame(): void {
    log('Restart Game ... ');
    this.setStatus(EHotfixStatus.None);
    this.setFailedCode(EHotfixStatusFailedCode.None);
    game.restart();
  }

  private async readInstalledVersion(files: NativeFiles): Promise<string | undefined> {
    const text = (await files.readText(versionManifest)) ?? '';
    log(`Local version content: ${text}`);
    const version = attempt(() => parseVersion(text));
    log(`Local version: ${version}`);
    return version;
  }

  private async fetchVersion(): Promise<{ text: string; version: string } | undefined> {
    const url = `${contentUrl()}/${versionManifest}`;
    log(`Remote version URL: ${url}`);
    const text = await fetchText(url);
    log(`Remote version content: ${text}`);
    const version = attempt(() => parseVersion(text));
    log(`Remote version: ${version}`);
    if (version) return { text, version };
    log('>>>>>>>>>>> Tips: Please check your remote version manifest file.');
    return undefined;
  }

  /** Whether the shell has taken this version away because it did not start on this device. */
  private async isFaulty(files: NativeFiles, version: string): Promise<boolean> {
    const text = await files.readText(`${this.m_writeablePath}faulty-assets/${versionManifest}`);
    const faulty = text !== null && attempt(() => parseVersion(text)) === version;
    if (faulty) log(`Version ${version} did not start here`);
    return faulty;
  }

  /** What a manifest of the package itself says, whatever was downloaded since. */
  private async readPackaged<T>(files: NativeFiles, name: string, parse: (text: string) => T): Promise<T | undefined> {
    const paths = files.searchPaths;
    files.searchPaths = paths.filter(path => path !== this.m_remoteAssetsPath);
    const text = (await files.readText(name)) ?? '';
    files.searchPaths = paths;
    return attempt(() => parse(text));
  }

  private async fetchAssets(version: string): Promise<{ text: string; assets: Assets } | undefined> {
    const url = `${contentUrl()}/${version}/remote-assets/${projectManifest}`;
    log(`Remote assetsManifest URL: ${url}`);
    const text = await fetchText(url);
    const assets = attempt(() => parseAssets(text));
    if (!assets) return undefined;
    if (G_PACK_UPDATE_KEY && !(await isSigned(text, version, assets, G_PACK_UPDATE_KEY))) {
      log(`The manifest of version ${version} carries no valid signature`);
      return undefined;
    }
    return { text, assets };
  }

  /** Tries every file up to six times. Answers whether all have arrived. */
  private async downloadAll(files: NativeFiles): Promise<boolean> {
    let due = this.m_downloadFiles;
    for (;;) {
      await this.downloadPass(files, due);
      due = due.filter(record => record.status !== EDownloadStatus.Success);
      log(`failedFilesFiltered - Failed to download ${due.length} files.`);
      if (due.length === 0) {
        log('DownloadAssets done - All files downloaded successfully.');
        return true;
      }
      if (this.m_downloadedTry >= this.m_downloadedTryMax) return false;
      // A phone that changes from one network to another must not use up all tries in between.
      await new Promise(resolve => setTimeout(resolve, retryDelay * 2 ** this.m_downloadedTry));
      this.m_downloadedTry++;
    }
  }

  private async downloadPass(files: NativeFiles, due: readonly DownloadFile[]): Promise<void> {
    log('DownloadAssets start ...');
    log(`total files length: ${this.m_downloadFiles.length}`);
    log(`totalBytes: ${this.m_downloadTotalBytes}`);
    log(`current downloadFiles length: ${due.length}`);
    log(`current downloaded try : ${this.m_downloadedTry}`);
    this.setStatus(EHotfixStatus.Downlading);
    const waiting = due.values();
    const worker = async () => {
      for (const record of waiting) await this.download(files, record);
    };
    await Promise.all(Array.from({ length: Math.min(maxDownloads, due.length) }, worker));
    this.m_downloadedBytes = sumBytes(this.m_downloadFiles.filter(({ status }) => status === EDownloadStatus.Success));
    log('DownloadAssets end ...');
  }

  private async download(files: NativeFiles, record: DownloadFile): Promise<void> {
    const { file } = record;
    const url = `${contentUrl()}/${this.m_remoteCertainVersion}/remote-assets/${file.split('/').map(encodeURIComponent).join('/')}`;
    const path = `${this.stagingPath}/${file}`;
    record.status = EDownloadStatus.InProgress;
    let before = 0;
    const count = (received: number) => {
      this.m_downloadedBytes += received - before;
      before = received;
    };
    const collected = await files.exists(path);
    if (collected) count(record.bytes ?? 0);
    const error = collected ? null : await files.download(fresh(url), path, count);
    if (error !== null) {
      log(`::fail - ${file} error: ${error} ${url}`);
      record.status = EDownloadStatus.Failed;
    } else if (await hasSum(files, path, record)) {
      log(`::success - ${file}`);
      record.status = EDownloadStatus.Success;
    } else {
      await files.remove(path);
      record.status = EDownloadStatus.Failed;
    }
  }

  /** The version is written last, and the directory changes its name only when it is there. */
  private async putInPlace(files: NativeFiles, version: string): Promise<void> {
    log('Sync LocalManifests start ... ');
    const staging = this.stagingPath;
    const written = await files.write(`${staging}/${versionManifest}`, version);
    if (written) await this.moveAway(files);
    if (!written || !(await files.rename(staging, this.m_remoteAssetsPath))) {
      log(`The update cannot be put into ${this.m_remoteAssetsPath}`);
      this.fail(EHotfixStatusFailedCode.TryDownloadAssetsCountMax);
      return;
    }
    await files.remove(this.discardedPath);
    this.setStatus(EHotfixStatus.Completed);
    this.clear();
    this.restartGame();
  }

  private fail(code: EHotfixStatusFailedCode): void {
    this.setFailedCode(code);
    this.setStatus(EHotfixStatus.Failed);
  }

  private setStatus(status: EHotfixStatus): void {
    if (status === this.m_hotfixStatus) return;
    log(`HotfixStatus - ${EHotfixStatus[this.m_hotfixStatus]} -> ${EHotfixStatus[status]}`);
    this.m_hotfixStatus = status;
  }

  private setFailedCode(code: EHotfixStatusFailedCode): void {
    const old = this.m_hotfixStatusFailedCode;
    if (code === old) return;
    log(`HotfixStatusFailedCode - ${EHotfixStatusFailedCode[old]} -> ${EHotfixStatusFailedCode[code]}`);
    this.m_hotfixStatusFailedCode = code;
  }
}

export const G_Hotfix = makeData('Hotfix', Hotfix);

function log(text: string): void {
  console.log(`[Hotfix] ${text}`);
  if (host().platform === 'ios') NativeUtils.log(`[Hotfix] ${text}`);
}

function contentUrl(): string {
  return `${G_PACK_CDN_VERSION_URL}/${host().platform === 'ios' ? 'ios' : 'android'}`;
}

/** No cache on the way may answer for the server. */
function fresh(url: string): string {
  return `${url}?v=${Math.random()}`;
}

/** The text at an address, or an empty one when it cannot be had. */
async function fetchText(url: string): Promise<string> {
  if (!isSecure(url)) {
    log(`Updates need HTTPS, so nothing is fetched from ${url}`);
    return '';
  }
  try {
    return await httpRequest(fresh(url), {}, 'GET', 'application/json', manifestTimeout);
  } catch (error) {
    log(`No answer from ${url}: ${describe(error)}`);
    return '';
  }
}

/** A sum may have been taken over the file's text or over its bytes. */
async function hasSum(files: NativeFiles, path: string, { file, md5: expected }: DownloadFile): Promise<boolean> {
  const sum = bytesToHex(md5((await files.readBytes(path)) ?? new Uint8Array()));
  if (sum === expected || bytesToHex(md5(utf8ToBytes((await files.readText(path)) ?? ''))) === expected) return true;
  log(`::fail md5 - ${file} sum: ${sum} expected: ${expected}`);
  return false;
}

function sumBytes(records: readonly DownloadFile[]): number {
  return records.reduce((sum, { bytes = 0 }) => sum + bytes, 0);
}

function attempt<T>(parse: () => T): T | undefined {
  try {
    return parse();
  } catch (error) {
    log(`JSON Parse error. ${describe(error)}`);
    return undefined;
  }
}

function describe(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}
