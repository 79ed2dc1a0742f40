using Assets.Scripts.Sys.Arena;
using Assets.Scripts.Sys.Guild;
using Assets.Scripts.Sys.RankList;
using Vantor.Sys.Activity;
using Vantor.Sys.Activity.OperatingActivities;
using Vantor.Sys.Arena;
using Vantor.Sys.Battle;
using Vantor.Sys.Building;
using Vantor.Sys.ChangeServer;
using Vantor.Sys.Chat;
using Vantor.Sys.Friend;
using Vantor.Sys.Guide;
using Vantor.Sys.Guild;
using Vantor.Sys.Hero;
using Vantor.Sys.HeroCard;
using Vantor.Sys.Item;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.LayoutManager;
using Vantor.Sys.Mail;
using Vantor.Sys.Mall;
using Vantor.Sys.Quest;
using Vantor.Sys.Shop;
using Vantor.Sys.WorldMap;

namespace Vantor.Sys;

/// <summary>
/// The game's systems, in the order in which they are registered and cleared. <see cref="SysMgr"/> itself comes between the two lists.
/// </summary>
internal static class GameSystems
{
    /// <summary>The systems before <see cref="SysMgr"/>.</summary>
    public static IEnumerable<ISubSys> First =>
    [
        BattleSys.GetInstance(),
        BuildingSys.GetInstance(),
        ResourceBuildingSys.GetInstance(),
        HeroSys.GetInstance(),
        PlayerSys.GetInstance(),
        MapSys.GetInstance(),
        MainMapSys.GetInstance(),
        BorderlandSys.GetInstance(),
        GuildSys.GetInstance(),
        GuildBuildingSys.GetInstance(),
        ItemSys.GetInstance(),
        KingExpeditionSys.GetInstance(),
        LayoutManagerSys.GetInstance(),
        QuestSys.GetInstance(),
        FriendSys.GetInstance(),
        ChatSys.GetInstance(),
        ArenaSys.GetInstance(),
        MultiDungeonSys.GetInstance(),
        GuildBossSys.GetInstance(),
        HeroCardSys.GetInstance(),
        MailSys.GetInstance(),
        RankListSys.GetInstance(),
        GuideSys.GetInstance(),
        ActivitySys.GetInstance(),
        ShopSys.GetInstance(),
        TeamSys.GetInstance(),
        GuildTechSys.GetInstance(),
        MallSys.GetInstance(),
        GuildQuestSys.GetInstance(),
        ChangeServerSys.GetInstance(),
        RealTimeArenaSys.GetInstance(),
        HeroSyncSys.GetInstance(),
        OrderQuestSys.GetInstance(),
        DailyCycleCardSys.GetInstance(),
        BattlePassSys.GetInstance(),
        GuildWishSys.GetInstance(),
        LordLvGiftSys.GetInstance(),
        PlunderArenaSys.GetInstance(),
        GuildHuntingSys.GetInstance(),
        HeroSummonSys.GetInstance(),
        IslandFundSys.GetInstance(),
        DiamondLegendSys.GetInstance(),
        StoredActivitySys.GetInstance(),
        RewardBarSys.GetInstance(),
    ];

    /// <summary>The systems after <see cref="SysMgr"/>. Add a new system here.</summary>
    public static IEnumerable<ISubSys> Later =>
    [
        SevenQuestSys.GetInstance(),
        ActivityBulletinSys.GetInstance(),
        OperatingActivitiesSys.GetInstance(),
        HeroMapSys.GetInstance(),
        HeroRuneSys.GetInstance(),
        FeatsSys.GetInstance(),
        Activity_LimitHeroSys.GetInstance(),
        Activity_HeroRewardSys.GetInstance(),
        ActvityNoobRankSys.GetInstance(),
    ];
}
