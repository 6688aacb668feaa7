import { at, button, panel, paragraph, row, screen, videoButton } from '../../../kit';

/** The smallest dialog. The browser tests open it as a screen. */
export default screen('SampleDialog', [
  panel('晚安', 600, 420, [
    at(0, 20, paragraph('labText', '关好房门，盖好被子，今晚也要一觉睡到天亮！', 480)),
    at(0, -124, row([button('btnOk', 'purple', '知道了'), videoButton('btnVideo', '领金币')])),
  ]),
]);
