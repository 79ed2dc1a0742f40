namespace Vantor.Data.Scheme.Info;

/// <summary>English names for the members of <see cref="FunctionOpenType"/>, which keep the names that the tables use.</summary>
public static class Feature
{
    public const FunctionOpenType Raids = FunctionOpenType.掠夺;
    public const FunctionOpenType Heroes = FunctionOpenType.英雄;
    /// <summary>Screen with a page for each kind of offer, such as gifts, gems and the shops.</summary>
    public const FunctionOpenType Mall = FunctionOpenType.商城;
    public const FunctionOpenType Guild = FunctionOpenType.联盟;
    public const FunctionOpenType Bag = FunctionOpenType.背包;
    public const FunctionOpenType Teams = FunctionOpenType.组队;
    public const FunctionOpenType Expedition = FunctionOpenType.试炼幻境;
    public const FunctionOpenType MainQuests = FunctionOpenType.主线任务;
    public const FunctionOpenType DailyQuests = FunctionOpenType.日常任务;
    public const FunctionOpenType WeeklyQuests = FunctionOpenType.周常任务;
    /// <summary>Arena in which the player challenges one of four opponents.</summary>
    public const FunctionOpenType Showdown = FunctionOpenType.勇者对决;
    public const FunctionOpenType Chat = FunctionOpenType.聊天;
    public const FunctionOpenType Mail = FunctionOpenType.邮件;
    /// <summary>Arena in which players win points by raids, and rise from tier to tier.</summary>
    public const FunctionOpenType SkyArena = FunctionOpenType.天空竞技场;
    public const FunctionOpenType Friends = FunctionOpenType.好友;
    /// <summary>Profile page, which shows the player's power.</summary>
    public const FunctionOpenType Profile = FunctionOpenType.战斗力;
    public const FunctionOpenType Rankings = FunctionOpenType.排行榜;
    public const FunctionOpenType Achievements = FunctionOpenType.成就;
    /// <summary>Separate map on which players attack each other.</summary>
    public const FunctionOpenType Borderland = FunctionOpenType.遗迹争霸;
    /// <summary>Siege by monsters. Also unlocks attacks on lords (strong monsters), and on the guards of lords and treasures.</summary>
    public const FunctionOpenType MonsterSiege = FunctionOpenType.怪物攻城;
    /// <summary>First slot for island layouts.</summary>
    public const FunctionOpenType Layout1 = FunctionOpenType.家园编辑1;
    /// <summary>Second slot for island layouts.</summary>
    public const FunctionOpenType Layout2 = FunctionOpenType.家园编辑2;
    /// <summary>Third slot for island layouts.</summary>
    public const FunctionOpenType Layout3 = FunctionOpenType.家园编辑3;
    /// <summary>Drawing hero cards.</summary>
    public const FunctionOpenType CardDraw = FunctionOpenType.抽卡;
    /// <summary>Construction of buildings.</summary>
    public const FunctionOpenType Construction = FunctionOpenType.建造;
    /// <summary>Battle for a stronghold on the world map. Not in the game yet.</summary>
    public const FunctionOpenType StrongholdBattle = FunctionOpenType.据点战;
    /// <summary>Town shop: a tab of the shops, to which an NPC on the world map also leads.</summary>
    public const FunctionOpenType TownShop = FunctionOpenType.主城商店;
    public const FunctionOpenType TeamDungeon = FunctionOpenType.多人副本;
    /// <summary>Changing a building into another one.</summary>
    public const FunctionOpenType BuildingConversion = FunctionOpenType.建筑转换;
    /// <summary>Raising the stars of heroes.</summary>
    public const FunctionOpenType HeroStars = FunctionOpenType.英雄进阶;
    public const FunctionOpenType WorldMap = FunctionOpenType.大地图;
    /// <summary>Crystal with slots that raise weaker heroes to the level of the fifth-strongest hero.</summary>
    public const FunctionOpenType ResonanceCrystal = FunctionOpenType.共鸣水晶;
    /// <summary>Drawing one card a day in the guild, for rewards.</summary>
    public const FunctionOpenType GuildDivination = FunctionOpenType.联盟占卜;
    public const FunctionOpenType GuildBoss = FunctionOpenType.联盟悬赏;
    /// <summary>Rewards for the first top-up.</summary>
    public const FunctionOpenType FirstTopUp = FunctionOpenType.首充;
    /// <summary>Preview of the features that open next.</summary>
    public const FunctionOpenType FeaturePreview = FunctionOpenType.功能预告;
    /// <summary>Buying gems.</summary>
    public const FunctionOpenType GemPacks = FunctionOpenType.钻石购买;
    public const FunctionOpenType EventCentre = FunctionOpenType.活动中心;
    public const FunctionOpenType Survey = FunctionOpenType.问卷调查;
    public const FunctionOpenType SecondBuilder = FunctionOpenType.建造队列2;
    /// <summary>Arena for players with enough points from raids.</summary>
    public const FunctionOpenType PeakArena = FunctionOpenType.巅峰对决;
    /// <summary>Kingdom orders: quests on which the player sends heroes.</summary>
    public const FunctionOpenType KingdomOrders = FunctionOpenType.王国悬赏;
    /// <summary>Entrance to the shops.</summary>
    public const FunctionOpenType Shops = FunctionOpenType.玩法商店入口;
    /// <summary>Getting the expedition's rewards of several hours at once.</summary>
    public const FunctionOpenType QuickRewards = FunctionOpenType.快速挂机;
    /// <summary>Resource packs for gems.</summary>
    public const FunctionOpenType ResourcePacks = FunctionOpenType.钻石购买资源包;
    public const FunctionOpenType ArenaShop = FunctionOpenType.荣耀商店;
    /// <summary>Defence of the player's own island in several rounds.</summary>
    public const FunctionOpenType HomelandDefence = FunctionOpenType.家园保卫战;
    /// <summary>Grades for the player's progress, such as "Captain 3". Each gives a daily reward.</summary>
    public const FunctionOpenType Feats = FunctionOpenType.战勋系统;
    public const FunctionOpenType TreasureMaps = FunctionOpenType.藏宝图任务;
    public const FunctionOpenType HeroHandbook = FunctionOpenType.图鉴系统;
    /// <summary>Reward for linking an account.</summary>
    public const FunctionOpenType LinkReward = FunctionOpenType.账号绑定奖励;
    /// <summary>Shop with goods for gems.</summary>
    public const FunctionOpenType GemShop = FunctionOpenType.钻石商店;
    /// <summary>Stronghold of a guild on the world map. Not in the game yet.</summary>
    public const FunctionOpenType GuildStronghold = FunctionOpenType.联盟据点;
    /// <summary>Gifts for player levels.</summary>
    public const FunctionOpenType LevelGifts = FunctionOpenType.领主基金;
    /// <summary>Season of raids. Only its help text is used.</summary>
    public const FunctionOpenType RaidSeason = FunctionOpenType.掠夺争霸赛;
    /// <summary>Bosses of the expedition, whom the player fights one after the other.</summary>
    public const FunctionOpenType BossRush = FunctionOpenType.首领讨伐;
    /// <summary>Looks of the island.</summary>
    public const FunctionOpenType IslandLooks = FunctionOpenType.皮肤系统;
    /// <summary>Duels between players.</summary>
    public const FunctionOpenType Duels = FunctionOpenType.友谊pvp;
    /// <summary>Separate map on which the members of a guild fight monsters.</summary>
    public const FunctionOpenType GuildHunt = FunctionOpenType.联盟狩猎;
    /// <summary>Board on which the members of a guild ask each other for fragments of heroes and cards of buildings.</summary>
    public const FunctionOpenType GuildWishes = FunctionOpenType.联盟互助;
    /// <summary>Special offers that are triggered during the game.</summary>
    public const FunctionOpenType SpecialOffers = FunctionOpenType.触发礼包;
    public const FunctionOpenType FriendshipShop = FunctionOpenType.友情商店;
    /// <summary>Help from friends, which shortens construction.</summary>
    public const FunctionOpenType FriendsHelp = FunctionOpenType.好友助力加速;
    public const FunctionOpenType HeroEquipment = FunctionOpenType.英雄装备;
    /// <summary>Gifts for each star that certain heroes get.</summary>
    public const FunctionOpenType HeroStarGifts = FunctionOpenType.英雄犒赏;
    /// <summary>Heroes who stay with the player for a few days.</summary>
    public const FunctionOpenType GuestHeroes = FunctionOpenType.英雄试用;
    /// <summary>Entrance to the passes, which give rewards for points.</summary>
    public const FunctionOpenType Passes = FunctionOpenType.犒赏令功能入口;
    /// <summary>Activity pass, whose points come from quests, harvests and upgrades.</summary>
    public const FunctionOpenType ActivityPass = FunctionOpenType.活跃度犒赏令;
    public const FunctionOpenType LimitedTimeEvents = FunctionOpenType.限时活动;
    public const FunctionOpenType RaidPass = FunctionOpenType.初级竞技场犒赏;
    public const FunctionOpenType PeakArenaPass = FunctionOpenType.高级竞技场犒赏;
    /// <summary>Doubling or protecting arena points.</summary>
    public const FunctionOpenType ArenaPointBonus = FunctionOpenType.竞技场积分双倍与保护;
    /// <summary>Opening boxes faster by watching an advert.</summary>
    public const FunctionOpenType FasterBoxes = FunctionOpenType.看广告宝箱加速;
    /// <summary>Newcomer ranking for the expedition.</summary>
    public const FunctionOpenType NewcomerRanking = FunctionOpenType.新人副本冲刺排行榜;
    /// <summary>After-defeat guidance: heroes.</summary>
    public const FunctionOpenType DefeatHelpHeroes = FunctionOpenType.战败指引_英雄相关说明;
    /// <summary>After-defeat guidance: buildings.</summary>
    public const FunctionOpenType DefeatHelpBuildings = FunctionOpenType.战败指引_建筑相关说明;
    /// <summary>After-defeat guidance: layout.</summary>
    public const FunctionOpenType DefeatHelpLayout = FunctionOpenType.战败指引_布局相关说明;
}
