import { ACTION_TYPE, SKIN_NAME_TYPE } from './Const';
import { GameModeType, GhostSkill, SkillGroup } from './GameDefine';

/** Texts for some of the keys; the others have none. */
type Some<Key extends number> = { readonly [key in Key]?: string };

/** The answer to the puzzle of the hidden skin. */
const CODE_WORD = ['锁', '好', '门', '再', '睡'] as const;

/** What players read. `Utils.fmt` fills in what stands in braces. */
export const Lg = {
  GAME_NAME: '噬眠宿舍',
  SHARE_CONTENT: ['别睡太沉Ta要来了！', '砰！砰！砰！宿舍大门正在被攻击！', '警报~警报~ 噬眠者出没!'],
  LOADING: {
    PROGRESS: '正在布置宿舍 {0}%',
    FAILED: '网络好像睡着了\n请检查网络后再试一次',
  },
  CONSENT: {
    NOTICE: '隐私政策',
    AGREEMENT: '用户协议',
  },
  ALBUM: {
    SAVED: '保存图片成功！',
    FAILED: '保存图片失败！',
  },
  NEW_VERSION: {
    READY_TITLE: '更新提示',
    READY: '新版本已经准备好，是否重启应用？',
    FAILED_TITLE: '已经有新版本了哟~',
    FAILED: '新版本已经上线啦~，请您删除当前小程序，重新搜索打开哟~',
  },
  /** Friends whose games have other rules can't play together. */
  OLD_VERSION: {
    PAGE: { TEXT: '你和好友有一位的游戏旧了\n重新加载一下就能更新', BUTTON: '重新加载' },
    PACKAGE: { TEXT: '你和好友有一位的游戏旧了\n关掉重开一次就能更新', BUTTON: '知道了' },
  },
  CANNOT_SAVE: '进度无法保存\n请清理一下手机空间',
  /** What has become of the player's record, by `SaveNews`. */
  PROGRESS: {
    welcomeBack: '欢迎回来！你的进度找到了',
    otherPlayer: '换人啦！已换上这个账号的进度\n原来的进度也留着',
    restored: '进度出了点问题\n已恢复到上次打开游戏时',
    unreadable: '抱歉，之前的进度读不出来了\n先重新开始吧',
  },
  NEW_DAY: '新的一天到啦！\n重新打开游戏，每日任务就会刷新',
  CAN_LEAVE_TUTORIAL: '\n教学可以随时退出',
  HIDDEN_NOTICE: '《噬眠宿舍》\n谢谢你来住，祝你今晚好梦',
  COPY_SUCC: '复制成功',
  CANNOT_GET_AUTH_LOGIN_FAILED: '登录失败,无法进行授权请求',
  DOUYIN_VOTE: '{0}票',
  JOIN_MODE: '前两位被噬眠者击败的玩家会变身为噬眠者',
  WAITING_RESPONSE: '网络请求中，请耐心等待',
  WAITING_ROOM_OWNER: '请耐心等待房主开始开始游戏',
  CONNECTING: '正在连接服务器请稍耐心等待',
  ROMM_ID_ERROR: '请输入正确房间号码',
  ME: '我',
  MYSELF: '自己',
  MAX_VIDEO: '钥匙已达上限',
  YOU_ARE_IN_GAME: '当前你正在游戏中，请结束后重试',
  NOT_SUPPORT_SHARE: '由于系统原因无法分享，建议开始匹配',
  CHAT_BLOCK: '弹幕冷却中，请稍后',
  WORD: CODE_WORD,
  WORD_OK: CODE_WORD,
  WORD_ID_ERROR: '请输入正确暗号',
  SNOW: '收集地图中的雪糕{0}/{1}',
  PHOTO: '{0}/20',

  BTN_TITLE: {
    USE_NOW: '立即使用',
    TRY_USE_ONE: '试用一局',
    NOT_GET_NOW: '暂不领取',
    NOT_TRY_NOW: '暂不试用',
  },

  AD: {
    SHARE_FAIL: '分享失败',
    SHARE_SUCC: '分享成功',
    NO_VIDEO_VOLUME: '暂时没有广告，去获得广告劵吧 ',
    WAIT_LOAD_VIDEO_HINT: '正在加载中，请稍等哦',
    SEE_VIDEO_FAILED_HINT: '视频尚未观看完',
    REWARD_CAME: '看完视频，奖励已收下',
    PORTAL_LATER: '正在加载中，请稍后再试',
    SHORTCUT_LATER: '请在60s后再尝试',
  },

  BYTE_RECORD: {
    RECORD_TIME_SHORT: '录屏失败：录屏时长低于 3 秒',
    RECORD_CLIP_FAILED: '录屏剪辑失败，请稍后再试一下',
    RECORD_SHARE_FAILED: '录屏分享失败，请稍后再试一下',
  },
  KS_RECORD_TIME_SHORT: '录屏失败,时间必须大于3秒',

  FAILED_FLASH: {
    SDK_NO_AD: '没有合适的广告，请稍后再试',
  },

  SKIN: {
    NO_FIND: '当前皮肤待发现，去游戏中找找吧！',
    TIP_FREEAD_NO: '免广告券不足',
    PIECE_LESS: '当前皮肤碎片不足！',
  },

  TASK: {
    COLLECT: '领取',
    INCOMPLETE: '未完成',
    REWARD: '神秘币 + {0}',
    ALL_DONE: '您已完成所有任务，请尽情开始体验游戏',
  },
  BUILD: {
    NO_COIN: '金币不足，请提升床铺',
    NO_ENERGY: '闪电不足，请提升售货机',
    NEEDS: '需要一个',
    COUNT: '可建造:{0}/{1}',
    TOO_MANY: '超过数量!',
    IS_AT_TOP: '该建筑已满级！',
    HAS_REACHED_TOP: '该建筑已升至满级',
    IS_DESTROYED: '该建筑已被摧毁',
    BROKE_MEANWHILE: '建筑已被破坏',
    SMALL_ROOM_CLOSED: '等级未满30级！',
    NO_ROOM_FOR_EGG: '房间里放不下蛋啦，先腾个空位吧',
    ALL_AT_TOP: '建筑都已满级，用了也没效果',
    NO_DOOR_LEFT: '门已经没啦，用了也没效果',
    EXPAND_LATER: '暂不可开拓，请先开拓其他地块',
    BUILD_TYPE: {
      [-1]: '噬眠者',
      1: '基础',
      2: '赚钱',
      3: '高科技',
      4: '黑科技',
      5: '工坊',
    } as Some<number>,
  },

  GAME: {
    OPEN_DOOR: '开门',
    CLOSE_DOOR: '关门',
    HARD_TIME_TIP: '逃脱：{0}',
    NEXT_WAVE_TIP: '下一波：{0}',
    GHOSTS_ENTER: '噬眠者进入宿舍楼！',
    SINGLE_LEVEL: '第{0}关',
    LAB_TIPS: '噬眠者',
    LAB_PRO: '{0}/{1}',
    DANCESTART: '{0}后开启',
    DANCEINPROGRESS: '蹦迪开启中',
    SINGLE_TIPS1: '注意！一大波噬眠者即将来袭！',
    SINGLE_TIPS2: '超级噬眠者来袭，建筑会被摧毁！',
    SINGLE_TIPS3: '梦噩之主发出怒号',
    SINGLE_TIPS4: '梦噩之主狂暴中',
    SINGLE_TIPS5: '请尽快击杀梦噩之主逃离梦境吧！',
    GIANT_COMES: '巨型噬眠者来了！',
    SINGLE_BOSS_WAVE: '梦噩之主第{0}次鼓舞中\n噬眠者伤害、生命提升{1}%',
    SINGLE_BOSS_REWARD: '<outline color=#000000 width=2>奖励提升:还需通过<color=#FFE71D>{0}</color>关</outline>',
    TIP_ADD_GOLD: '获得金币：{0}',
    TIP_ADD_SKILL: '获得30秒金币能量收益',
    HARD_SELECTED_TIPS1: '根据玩家选择，本局噬眠者属性为',
    HARD_SELECTED_TIPS2: '{0}%',
    TIP_SKILL_CD: '技能冷却中',
    TIP_REPAIR_CD: '技能CD中',
    CAMP_IS_FULL: '我方噬眠者已达上限',
    TIP_NO_SWITCH: '对方阵营已满',
    COUNT: '数量:{0}',
    CALL_GHOST: '召唤 Lv.{0}',
    LIGHT_NOT_ENOUGH: '能量不足，请击败更多的噬眠者',
    DREAMS_LEFT: '还剩{0}个好梦',
    FRIEND_LOST: '{0}的好梦被吃掉了',
    DREAM_EATEN: '{0}的好梦，真香！',
    FRIEND_LEFT: '{0}离开了这局游戏',
    LAST_WAVE: '最后一波',
    CELL_EXPANDED: '格子已解锁',
    GHOST_GONE_OUT: '躲得太久，噬眠者自己出门觅食了',
  },

  /** Who the player is, and how he wins, where his mode alone doesn't tell. */
  GOAL: {
    GHOST: ['你是噬眠者', '撞开房门，吃掉所有人的好梦'],
    JOINED: ['你也成了噬眠者', '和同伙一起，吃掉剩下的好梦'],
    HUNTED: ['这只噬眠者是真人', '守住房门，打败它'],
    HAUNTED: ['噬眠者自己找上门了', '守住房门，打败它'],
    DUEL: ['今晚一对一', '守住自己的床，让对面先失守'],
  } as const,

  GHOST: {
    SKILL_TIPS: {
      [GhostSkill.SKILL1]: '噬眠者狂暴了！',
      [GhostSkill.SKILL2]: '噬眠者震撼！',
    } as Some<GhostSkill>,
    SKILL_TIPS_SCRAP: '噬眠者开始刮痧',
    SKILL_TIPS_SEARCH: '噬眠者找到一个新目标',
    DANGER_TIP: '血量告急，可移动到地图边缘出生点回血',
    RUN_AWAY_TIP: '噬眠者逃跑了！',
    UPLEVEL_TIP: '噬眠者升到了LV.{0}',
    GHOST_NEW_IN_TIP: '一只新的噬眠者进入了宿舍',
    CURRENT_COUNT: '噬眠人数：{0}',
    // The captions of the results' figures
    SINGLE_RESULT: ['通过关数', '击败噬眠者数量'],
    SINGLE_BOSS_SUCCESS: ['成功击杀', '击杀噬眠者数量'],
    SINGLE_BOSS_FILED: ['未成功击杀', '击杀噬眠者数量'],
    SOLE_RESULT: '击败噬眠者数量',
  },

  GHOST_SHOP: {
    NO_COIN: '金币不足',
    AT_TOP: '已达最大等级',
    HAS_SKILL: '技能已解锁',
    FULL_LEVEL: '已满级',
    BOUGHT: '已购买',
    LEVEL: 'Lv.{0}',
    NEXT_LEVEL: '升到Lv.{0}',
    SKILL_NAME: { [GhostSkill.SKILL1]: '狂暴', [GhostSkill.SKILL2]: '震撼', [GhostSkill.SKILL3]: '神速' },
  },

  /** The skills that cost a video. `{0}` is how many seconds one lasts. */
  USE_SKILL: {
    [SkillGroup.ONE_CLICK_UPGRADE]: { NAME: '一键装修', EFFECT: '{0}秒内，点一下自己的建筑\n它就直接升到满级' },
    [SkillGroup.INVINCIBLE_CANNON]: { NAME: '无敌炮台', EFFECT: '门边的墙上架满最强的炮台\n{0}秒内谁也砸不坏' },
    [SkillGroup.SNOW]: { NAME: '大雪球', EFFECT: '朝门外扔一个大雪球\n冻住一只噬眠者，运气好就直接冻趴' },
    [SkillGroup.RED_HAT]: { NAME: '狼来了', EFFECT: '所有噬眠者吓得跑回老家\n好一阵子不敢出门' },
  } as Readonly<Partial<Record<number, { NAME: string; EFFECT: string }>>>,

  UNLOCK_MODE: {
    MODE: {
      [GameModeType.NORMAL]: '普通模式',
      [GameModeType.HARD]: '高难模式',
      [GameModeType.HUNTER]: '噬眠者模式',
      [GameModeType.SINGLE]: '单挑模式',
      [GameModeType.JOIN]: '入伙模式',
      [GameModeType.DOUBLE]: '双人模式',
      [GameModeType.INSIDER]: '内诡模式',
      [GameModeType.DANCE]: '舞会模式',
      [GameModeType.EGG]: '欧气模式',
      [GameModeType.GHOST_KING]: '诡王模式',
      [GameModeType.NET]: '联机模式',
    },
    CONTENT2:
      '<outline color=#ffffff width=2><color=#3b1515>挑战<color=#e50000>（{0}）</color>次\n永久解锁<b>{1}</b></color></outline >',
  },

  MATCHING: {
    LAB_COUNT: '（{0}/{1}）',
    UNKNOWN: '?????',
    READY: '准备',
    IS_READY: '匹配中…',
    BE_GHOST: '成为噬眠者',
    BE_SLEEPER: '成为入梦者',
    TIP_NO_COUNT: '今日无限次数已经消耗完，请明日再来',
  },

  KEY: {
    ADD_KEY: '+{0}',
  },

  GM: {
    ROOM_ID: '房间号:{0}',
    VIDEO_ERROR_ON: '视频异常：开',
    VIDEO_ERROR_OFF: '视频异常：关',
    UPLOADED: '数据已上传',
    UPLOAD_FAILED: '上传失败，请稍后再试',
  },

  MAIN: {
    PRO: '{0}/{1}',
    NET_NOT_OPEN: '联机宿舍还在装修，敬请期待',
  },

  ROOM: {
    ROOM_ID: '当前房号：{0}',
    IS_IN_ROOM: '已在该房间中',
    IS_NOT_IN_ROOM: '用户不在该房间中',
    NET_INVITE: '联机就差你了，速来！',
    NET_ROOM_INVITE: '房间号：{0}，就差你了，速来！',
    PLEASE_WAIT: '匹配中，还请耐心等待',
    MATCHING: '匹配中无法邀请好友',
    CANNOT_JOIN: '匹配中，无法加入房间',
    STARTING: '正在开始游戏，还请耐心等待',
    ROOM_MISS: '好友已解散，点击好友联机继续游戏',
    NO_USER: '未找到用户，请刷新后重试',
    ROOM_FULL: '人数已满，点击好友联机继续游戏',
    ROOM_STARTED: '好友正在游戏中，点击好友联机继续游戏',
    NOT_OWENR: '房主才能执行此操作',
    BTN_MONSTER: '成为噬眠者',
    BTN_ROLE: '成为入梦者',
    BTN_SWITCH: '切换',
    NO_POWER: '你不是房主，没有该权限',
    CANNOT_REMOVE_SELF: '不能将自己踢出房间',
    PLEASE_WAIT_2: '已在匹配或游戏中',
    CLICK_FREQUENTLY: '点击过于频繁，请稍后再试',
    USER_BE_KICKED: '"{0}"已被踢出房间',
    ROOM_MATCHING: '该房间匹配中，不能加入房间',
    ROOM_MATCHING_NO: '当前正在匹配中，请{0}秒后重试',
    LINE_LOST: '网络连接已断开',
    MATCH_OVER: '你离开得太久，这局已经结束了',
    SERVER_LOST: '服务器打了个盹，这局提前结束\n安慰奖励：{0}金币',
    GAME_CHANGED: '游戏刚更新过，刚才那局接不上了，再开一局吧',
    FRIENDS_WAIT: '好友在房间等你，先学一局，打完就过去',
    LINK_COPIED: '邀请链接已复制，发给好友吧',
    FRIEND_OUTSIDE: '好友敲了门，却进不来\n你们有一位的游戏旧了\n重新打开一次就能更新',
    NEXT: {
      ALONE: '叫上好友，或开始匹配找室友',
      READY: '随时能开始，就等你关灯',
      GUEST: '等房主关灯就开始',
      AWAY: '网络打盹了，正在重新连接',
      OWNER_GONE: '房主走开了一会儿，等等他',
      GUEST_GONE: '有室友走开了一会儿，等等他',
      FRIENDS_PLAY: '好友还在对局，打完就来',
    },
  },

  FREE_AD: {
    PRO: '目标：{0}/{1}',
    COUNT: 'x{0}',
    BTN: {
      NO_FINISH: '未完成',
      GET: '领取',
      FINISH: '已领取',
    },
    BTN_VIDEO_GET: '直接领取',
    BTN_VIDEO_MAX: '今日已达上限',
    TIP: '使用免广告券获得奖励',
    TIP_USE: '该模式仅可使用免广告券',
  },

  HARD_SELECT: {
    GOAL: '各守各的门，一起撑过{0}关',
    TIPS: '（{0}）秒后自动选择',
    WAITING: '等待网络…',
  },

  PAUSE: {
    TITLE: '暂停',
    GOES_ON: '对局进行中',
  },

  RESULT: {
    WON: '获胜奖励',
    LOST: '安慰奖励',
    ELIMINATED: '玩家：我已被淘汰！',
    CULPRIT: '元凶',
    RIVAL: '对手',
    BOSS: '梦噩之主',
  },

  NOTICE: {
    DEFAULT:
      '噬眠者模式合并到双人模式中，可以通过切换阵营来选择噬眠者；\n感谢大家一致以来的支持，我们会继续创新给大家更好的游戏体验。',
  },

  MYSTERY: {
    OWNED: '拥有：{0}',
    NO_COIN: '资产不够!',
    ABOUT_VOUCHERS: '一张券建一次\n材料钱另算哦',
    ABOUT_SKILLS: '本事练到家\n觉才睡得香',
  },

  SPECIAL_SKILL: {
    LEVEL: 'Lv.{0}',
    UPGRADE: '升级',
    AT_TOP: '已满级',
  },

  SKIN_NAME: {
    MENU: {
      [SKIN_NAME_TYPE.E_MENG]: '噩梦',
      [SKIN_NAME_TYPE.DI_YU]: '地狱',
    },
    BTN: {
      GET: '可领取',
      USE: '佩戴',
      REMOVE: '取下',
    },
  },

  SKIN_EGG: {
    BTN: {
      ONCE: '使用一次',
      CANCEL: '算了',
    },
    TIP: {
      SKIN: '恭喜发现隐藏皮肤',
      BUILD_ACTION: '恭喜发现隐藏外观',
    },
    NEW_ACTION: '你的{0}偷偷练会了一个新动作！',
  },

  OVX_NOTICE: {
    DEFAULT:
      '本次更新内容：\n 1.新增“雪糕刺客”“奎洛小子”皮肤更多酷炫技能等你来体验~\n 2.“雪糕刺客”地图全模式开放 噬眠者的进攻总在意料之外！\n 快来看看还能不能守好自己的大门吧~ \n 话不多说，速来上线迎战啦！！',
  },

  BUILD_ACTION: {
    MENU: {
      [ACTION_TYPE.BUILD]: '动作',
      [ACTION_TYPE.PET]: '宠物',
      [ACTION_TYPE.CAR]: '载具',
    },
    CANCEL: {
      [ACTION_TYPE.BUILD]: '',
      [ACTION_TYPE.PET]: '取消宠物',
      [ACTION_TYPE.CAR]: '取消载具',
    },
    LV: 'Lv.{0}',
  },

  BATTLE_PASS: {
    PRO: {
      FINISH: '<outline color=#000000 width=2><color=#59EF36>{0}/{1}</color></outline>',
      NO_FINISH: '<outline color=#3B1515 width=2><color=#ffffff>{0}/{1}</color></outline>',
    },
    LAB_TIME: '任务刷新倒计时：{0}',
    TIPS_NO_VIP: '增加50%经验获取',
    TIPS_VIP: '你已成为VIP',
    TIPS_FULL: '通行证满级啦',
    PAYS_FULL: '不用再攒经验了',
    LAB_EXP_NO_VIP: '100经验',
    LAB_EXP_VIP: '150经验',
    UNLOCK_TIP: '达到{0}级可获得该奖励',
    GET_TIPS: '完成上一个奖励的领取，才可领取此奖励',
  },

  GRADE: {
    PRO: '进度{0}/{1}',
  },

  ITEM: {
    ITEM_TYPE: {
      1: '货币',
      2: '外观',
    } as Some<number>,
    ITEM_CLOSE: {
      1: '确认',
      2: '前往',
    } as Some<number>,
    CLOSE: '确认',
  },

  GUIDE: {
    UNLOCK_TIPS: '完成一场对局即可自选模式',
  },

  PET: {
    LV: 'Lv.{0}',
    BTN: {
      MAX: '已满级',
      LEVEL: '升级',
    },
    COST_NO: '宠物币不足，无法升级',
  },
} as const;
