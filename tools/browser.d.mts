import type { Browser, BrowserServer } from 'playwright-core';

export function openBrowser(): Promise<Browser>;
export function serveBrowser(): Promise<BrowserServer>;
