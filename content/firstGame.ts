/**
 * What a newcomer sees until he has found his bed and bought his first things, by the pictures' paths in each bundle. His
 * first game waits for these alone. The other pictures come while he plays, the dialogs' first, for he soon opens some;
 * everybody else's start waits for them, too. Of a bundle that isn't named here the first game needs every picture.
 */
export const FIRST_GAME: Readonly<Record<string, RegExp>> = {
  common:
    /^(panel$|backdrop|pill|toast|waiting|bar\/|tag\/(name|red|price)|icon\/(coin|energy|clock|warning|hearts)|round\/purple|button\/(purple|blue|orange\/large|purple\/large)$)/,
  game: /^(map\/(1\/|arrow|chosen|cellSelect)|hud\/|joystick|finger|arrowGuide|rug|buildingIcon\/((door|bed)\/[12]|(cannon|carriage|bullet)\/1)(\/|$)|effect\/(text|hpBar|levelTag|floorShadow|ghostShadow|upgrade|gain)|mode\/cure|skillIcon\/repair)/,
  spine: /^((ghost|sleeper)\/all|effects\/soul)\//,
  gameui: /^$/,
  home: /^$/,
};
