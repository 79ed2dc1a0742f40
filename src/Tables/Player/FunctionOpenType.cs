namespace Vantor.Data.Scheme.Info;

/// <summary>The features of the game that open as the player advances, as the tables name them. Code uses the names in <see cref="Feature"/>.</summary>
public enum FunctionOpenType
{
    /// <summary>Raids.</summary>
    掠夺 = 1,
    /// <summary>Heroes.</summary>
    英雄 = 2,
    /// <summary>Mall.</summary>
    商城 = 3,
    /// <summary>Guild.</summary>
    联盟 = 4,
    /// <summary>Bag.</summary>
    背包 = 5,
    /// <summary>Teams.</summary>
    组队 = 6,
    /// <summary>Expedition.</summary>
    试炼幻境 = 7,
    /// <summary>Story quests.</summary>
    主线任务 = 8,
    /// <summary>Daily quests.</summary>
    日常任务 = 9,
    /// <summary>Weekly quests.</summary>
    周常任务 = 10,
    /// <summary>Showdown arena.</summary>
    勇者对决 = 11,
    /// <summary>Chat.</summary>
    聊天 = 12,
    /// <summary>Mail.</summary>
    邮件 = 13,
    /// <summary>Sky Arena.</summary>
    天空竞技场 = 14,
    /// <summary>Friends.</summary>
    好友 = 15,
    /// <summary>Profile page, which shows the player's power.</summary>
    战斗力 = 16,
    /// <summary>Rankings.</summary>
    排行榜 = 17,
    /// <summary>Achievements.</summary>
    成就 = 18,
    /// <summary>Borderland: a separate map on which players attack each other.</summary>
    遗迹争霸 = 19,
    /// <summary>Monster siege.</summary>
    怪物攻城 = 20,
    /// <summary>First slot for island layouts.</summary>
    家园编辑1 = 21,
    /// <summary>Second slot for island layouts.</summary>
    家园编辑2 = 22,
    /// <summary>Third slot for island layouts.</summary>
    家园编辑3 = 23,
    /// <summary>Drawing hero cards.</summary>
    抽卡 = 24,
    /// <summary>Construction of buildings.</summary>
    建造 = 25,
    /// <summary>Battle for a stronghold on the world map. Not in the game yet.</summary>
    据点战 = 26,
    /// <summary>Town shop: a tab of the shops, to which an NPC on the world map also leads.</summary>
    主城商店 = 27,
    /// <summary>Team dungeons.</summary>
    多人副本 = 28,
    /// <summary>Changing a building into another one.</summary>
    建筑转换 = 29,
    /// <summary>Raising the stars of heroes.</summary>
    英雄进阶 = 30,
    /// <summary>World map.</summary>
    大地图 = 31,
    /// <summary>Resonance crystal.</summary>
    共鸣水晶 = 32,
    /// <summary>Guild divination.</summary>
    联盟占卜 = 33,
    /// <summary>Guild boss.</summary>
    联盟悬赏 = 34,
    /// <summary>Rewards for the first top-up.</summary>
    首充 = 35,
    /// <summary>Preview of the features that open next.</summary>
    功能预告 = 36,
    /// <summary>Buying gems.</summary>
    钻石购买 = 37,
    /// <summary>Event centre.</summary>
    活动中心 = 38,
    /// <summary>Survey.</summary>
    问卷调查 = 39,
    /// <summary>Second builder.</summary>
    建造队列2 = 40,
    /// <summary>Peak Arena.</summary>
    巅峰对决 = 41,
    /// <summary>Kingdom orders: quests on which the player sends heroes.</summary>
    王国悬赏 = 42,
    /// <summary>Entrance to the shops.</summary>
    玩法商店入口 = 43,
    /// <summary>Getting the expedition's rewards of several hours at once.</summary>
    快速挂机 = 44,
    /// <summary>Resource packs for gems.</summary>
    钻石购买资源包 = 45,
    /// <summary>Arena shop.</summary>
    荣耀商店 = 47,
    /// <summary>Homeland Defence.</summary>
    家园保卫战 = 48,
    /// <summary>Feats: grades that the player reaches one after the other. Each gives a daily reward.</summary>
    战勋系统 = 49,
    /// <summary>Treasure maps.</summary>
    藏宝图任务 = 50,
    /// <summary>Hero handbook.</summary>
    图鉴系统 = 51,
    /// <summary>Reward for linking an account.</summary>
    账号绑定奖励 = 52,
    /// <summary>Shop with goods for gems.</summary>
    钻石商店 = 53,
    /// <summary>Stronghold of a guild on the world map. Not in the game yet.</summary>
    联盟据点 = 54,
    /// <summary>Gifts for player levels.</summary>
    领主基金 = 55,
    /// <summary>Raid season.</summary>
    掠夺争霸赛 = 56,
    /// <summary>Boss Rush.</summary>
    首领讨伐 = 57,
    /// <summary>Looks of the island.</summary>
    皮肤系统 = 58,
    /// <summary>Duels between players.</summary>
    友谊pvp = 59,
    /// <summary>Guild hunt.</summary>
    联盟狩猎 = 61,
    /// <summary>Board on which the members of a guild ask each other for fragments of heroes and cards of buildings.</summary>
    联盟互助 = 62,
    /// <summary>Special offers that are triggered during the game.</summary>
    触发礼包 = 63,
    /// <summary>Friendship shop.</summary>
    友情商店 = 65,
    /// <summary>Help from friends, which shortens construction.</summary>
    好友助力加速 = 66,
    /// <summary>Hero equipment.</summary>
    英雄装备 = 67,
    /// <summary>Gifts for each star that certain heroes get.</summary>
    英雄犒赏 = 98,
    /// <summary>Heroes who stay with the player for a few days.</summary>
    英雄试用 = 99,
    /// <summary>Entrance to the reward passes.</summary>
    犒赏令功能入口 = 100,
    /// <summary>Activity pass, whose points come from quests, harvests and upgrades.</summary>
    活跃度犒赏令 = 101,
    /// <summary>Limited-time events.</summary>
    限时活动 = 102,
    /// <summary>Raid pass.</summary>
    初级竞技场犒赏 = 103,
    /// <summary>Peak Arena pass.</summary>
    高级竞技场犒赏 = 104,
    /// <summary>Doubling or protecting arena points.</summary>
    竞技场积分双倍与保护 = 105,
    /// <summary>Opening boxes faster by watching an advert.</summary>
    看广告宝箱加速 = 106,
    /// <summary>Newcomer ranking for the expedition.</summary>
    新人副本冲刺排行榜 = 8000,
    /// <summary>After-defeat guidance: heroes.</summary>
    战败指引_英雄相关说明 = 9997,
    /// <summary>After-defeat guidance: buildings.</summary>
    战败指引_建筑相关说明 = 9998,
    /// <summary>After-defeat guidance: layout.</summary>
    战败指引_布局相关说明 = 9999,
}
