import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';

/** A short buzz of the phone, where the game's host has one. */
export function vibrateShort(): void {
  attempt(() => App.host.app()?.vibrateShort({ type: 'heavy' }));
}
