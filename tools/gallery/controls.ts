/*
 * Ties the gallery's form to the page's address, in both directions. On loading, the address fills
 * in the fields; from then on `show` reads the fields, writes them back to the address and has the
 * gallery put up the prefab. The same `show` serves the form, the button and the caller.
 */
import type { Gallery } from './Gallery';
import { isShape, SHAPES } from './shapes';

/** Lets the form choose what shows, and keeps the choice in the page's address. Gives what shows it anew. */
export function wireControls(form: HTMLFormElement, gallery: Gallery): () => void {
  // The cast hides a missing field, so the form must have `prefab`, `shape`, `hidden` and `again`.
  const field = <T>(name: string): T => form.elements.namedItem(name) as T;
  const prefab = field<HTMLSelectElement>('prefab');
  const shape = field<HTMLSelectElement>('shape');
  const hidden = field<HTMLInputElement>('hidden');
  const settings = new URLSearchParams(location.search);

  offer(prefab, gallery.prefabs, settings.get('prefab'));
  offer(shape, Object.keys(SHAPES), settings.get('shape'));
  hidden.checked = settings.get('hidden') === 'true';

  const show = (): void => {
    settings.set('prefab', prefab.value);
    settings.set('shape', shape.value);
    settings.set('hidden', String(hidden.checked));
    // Replaces the entry in the history, so choices don't pile up behind the back button. Other
    // settings, such as `bare`, stay in the address.
    history.replaceState(null, '', `?${settings}`);
    const { width, height } = SHAPES[isShape(shape.value) ? shape.value : 'phone'];
    document.body.style.setProperty('--shape', String(width / height));
    // Whoever takes pictures says what to show.
    if (!settings.has('bare')) gallery.show(prefab.value, hidden.checked);
  };
  document.body.classList.toggle('bare', settings.has('bare'));
  // Changes in the fields bubble up to the form, so one listener is enough.
  form.addEventListener('change', show);
  field<HTMLButtonElement>('again').addEventListener('click', show);
  show();
  return show;
}

function offer(select: HTMLSelectElement, names: readonly string[], chosen: string | null): void {
  select.append(...names.map((name) => new Option(name)));
  // A name that isn't offered has index -1, which becomes 0 and so chooses the first.
  select.selectedIndex = Math.max(0, names.indexOf(chosen ?? ''));
}
