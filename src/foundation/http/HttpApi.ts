/** What the game server can be asked for. */
export const HttpApi = {
  Login: 'enter',
  ServerInfo: 'serverinfo',
  GetRoomInfo: 'getroominfo',
  SetData: 'setData',
  SetFrameData: 'setFrameData',
  Date: 'date',
  SetUser: 'setuser',
  SetUserInfo: 'setuserinfo',

  WXLogin: 'wxlogin',
  QQLogin: 'qqlogin',
  TTLogin: 'ttlogin',
  QGLogin: 'qglogin',
  VIVOLogin: 'vivologin',
  KSLOGIN: 'kslogin',
  Kslogin: 'kslogin',
} as const;
