/*
 * Puts a hidden button for getting up into the lower left corner.
 */
import { aboveAd, button, hidden, pin } from '../../../kit';

export default aboveAd({
  name: 'GetUp',
  children: [
    pin({ left: 12, bottom: 24 }, hidden(button('btnGetUp', 'purple', '起床', { size: 'small', width: 112 }))),
  ],
});
