namespace Vantor.Sys.Quest;

/// <summary>
/// Creates the decomposers of quest steps. Each kind of step has a row that says where the step is done. The rows are also known as
/// QuestDecomposer1 to QuestDecomposer94, by the numbers of <see cref="Goal"/>. A kind without a row leads nowhere.
/// </summary>
public sealed class QuestDecomposerFactory
{
    private static readonly Kind OpenRolePanel = Opens(FunctionOpenType.英雄);
    private static readonly Kind OpenBattlePanel = Opens(FunctionOpenType.掠夺, whileFollowing: SharedTexts.FollowsCaptain);
    private static readonly Kind OpenQuestPanel_DayQuestTab = Opens(FunctionOpenType.日常任务);
    private static readonly Kind OpenDrawPanel = Opens(FunctionOpenType.抽卡);

    private static readonly Dictionary<Goal, Kind> _kinds = new()
    {
        [Goal.Talk] = new(static quest => quest.GotoWorldMapPos(), SharedTexts.AlreadyFollows),
        [Goal.Monsters] = new(static quest => quest.ChaseMonsters(), SharedTexts.AlreadyFollows),
        [Goal.Collect] = new(static quest => quest.GotoWorldMapPos(), SharedTexts.AlreadyFollows),
        [Goal.ExpeditionStage] = Opens(FunctionOpenType.试炼幻境, whileFollowing: SharedTexts.FollowsCaptain),
        [Goal.LevelOfBuilding] = new(static quest => quest.LookAtHighestBuilding()),
        [Goal.BuildingsOfType] = new(static _ => QuestDecomposer_Base.OpenBuildingPanel()),
        [Goal.HeroLevel] = OpenRolePanel,
        [Goal.HeroesOfLevel] = OpenRolePanel,
        [Goal.HeroStar] = OpenRolePanel,
        [Goal.HeroesOfStar] = OpenRolePanel,
        [Goal.PlayerLevel] = new(static _ => QuestDecomposer_Base.LookAtUpgradableBuilding()),
        [Goal.PlunderedResources] = OpenBattlePanel,
        [Goal.RaidsWon] = OpenBattlePanel,
        [Goal.TalkAtHome] = new(static quest => quest.HomeDialog()),
        [Goal.HeroesOnGuard] = new(static _ => QuestDecomposer_Base.OpenGarrisonPanel()),
        [Goal.HomeResource] = new(static _ => QuestDecomposer_Base.GoHome()),
        [Goal.SharedMonsters] = new(static quest => quest.MoveToWorldMapEnter(), SharedTexts.AlreadyFollows, Feature: FunctionOpenType.大地图),
        [Goal.HeroLevelsRaised] = OpenRolePanel,
        [Goal.ExpeditionRewards] = Opens(FunctionOpenType.试炼幻境),
        [Goal.Soldiers] = new(static _ => QuestDecomposer_Base.OpenSoliderPanel()),
        [Goal.SoldiersOnGuard] = new(static _ => QuestDecomposer_Base.OpenSoliderGarrisonPanel()),
        [Goal.DailyPlunder] = OpenBattlePanel,
        [Goal.DailyTasks] = OpenQuestPanel_DayQuestTab,
        [Goal.Draws] = OpenDrawPanel,
        [Goal.HeroesOfQuality] = OpenDrawPanel,
        [Goal.HeroStarsRaised] = OpenRolePanel,
        [Goal.BuildingsRaised] = new(static _ => QuestDecomposer_Base.RaiseBuilding()),
        [Goal.Showdowns] = Opens(FunctionOpenType.勇者对决, 1),
        [Goal.SpecialTalk] = new(static quest => quest.StartSpecialDialogue(), SharedTexts.AlreadyFollows),
        [Goal.SiegeScore] = Opens(FunctionOpenType.怪物攻城),
        [Goal.ArenaGrade] = Opens(FunctionOpenType.天空竞技场, 1),
        [Goal.ArenaWins] = Opens(FunctionOpenType.天空竞技场, 1),
        [Goal.TreasureMaps] = Opens(FunctionOpenType.背包),
        [Goal.MysticShop] = new(static quest => quest.MoveToWorldMapEnter(), SharedTexts.AlreadyFollows, Feature: FunctionOpenType.大地图),
        [Goal.Harvests] = new(static _ => QuestDecomposer_Base.LookAtHarvest()),
        [Goal.AchievementPoints] = Opens(FunctionOpenType.成就),
        [Goal.Achievements] = Opens(FunctionOpenType.成就),
        [Goal.BuildingLevel] = new(static quest => quest.OpenBuildingPage()),
        [Goal.StagesWon] = Opens(FunctionOpenType.试炼幻境),
        [Goal.QuickRewards] = Opens(FunctionOpenType.试炼幻境),
        [Goal.OrdersDone] = Opens(FunctionOpenType.主线任务, QuestTabs.Orders) with { ClosesQuests = false },
        [Goal.Guild] = Opens(FunctionOpenType.联盟),
        [Goal.Divinations] = Opens(FunctionOpenType.联盟) with { IsOfGuild = true },
        [Goal.PeakArenaWins] = Opens(FunctionOpenType.巅峰对决),
        [Goal.DailyQuests] = OpenQuestPanel_DayQuestTab with { ClosesQuests = false },
        [Goal.WeeklyQuests] = Opens(FunctionOpenType.主线任务, QuestTabs.Weekly) with { ClosesQuests = false },
        [Goal.LookAtResonance] = Opens(FunctionOpenType.共鸣水晶),
        [Goal.PeakArenaBattles] = Opens(FunctionOpenType.巅峰对决),
        [Goal.OrdersSent] = Opens(FunctionOpenType.主线任务, QuestTabs.Orders) with { ClosesQuests = false },
        [Goal.LookAtRankings] = Opens(FunctionOpenType.排行榜),
        [Goal.LookAtGuild] = Opens(FunctionOpenType.联盟),
        [Goal.LookAtWeek] = Opens(FunctionOpenType.主线任务, QuestTabs.Weekly) with { ClosesQuests = false },
        [Goal.FollowLink] = Opens(FunctionOpenType.战斗力, 2),
        [Goal.FollowOtherLink] = Opens(FunctionOpenType.战斗力, 2),
        [Goal.Treasures] = new(static quest => quest.MoveToWorldMapEnter(), SharedTexts.AlreadyFollows, Feature: FunctionOpenType.大地图),
        [Goal.FeatsLevel] = Opens(FunctionOpenType.战勋系统),
        [Goal.HandbookExperience] = Opens(FunctionOpenType.图鉴系统),
        [Goal.DefenceWaves] = Opens(FunctionOpenType.家园保卫战),
        [Goal.DefencesWon] = Opens(FunctionOpenType.家园保卫战),
        [Goal.Friends] = Opens(FunctionOpenType.好友),
        [Goal.BossStage] = Opens(FunctionOpenType.首领讨伐),
        [Goal.SiegeMonsters] = Opens(FunctionOpenType.怪物攻城),
        [Goal.ResourceOfBuilding] = new(static quest => quest.LookAtLatestBuilding()),
        [Goal.GuildShop] = Opens(FunctionOpenType.玩法商店入口, 2) with { IsOfGuild = true },
        [Goal.HeroesWithRune] = OpenRolePanel,
        [Goal.ArenaShop] = Opens(FunctionOpenType.荣耀商店),
        [Goal.BossStagesWon] = Opens(FunctionOpenType.首领讨伐),
        [Goal.SaySomething] = Opens(FunctionOpenType.聊天),
        [Goal.FriendGifts] = Opens(FunctionOpenType.好友),
        [Goal.FriendShop] = Opens(FunctionOpenType.友情商店),
    };

    private static readonly Kind _other = new(static _ => { });

    /// <param name="Lead">Leads the player to where the step is done.</param>
    /// <param name="WhileFollowing">
    /// Id of a text to show instead while the player's island follows a captain; 0 if the player can go there all the same.
    /// </param>
    /// <param name="IsOfGuild">Whether the step needs a guild. Players without one are told so.</param>
    /// <param name="ClosesQuests">Whether the quest panel closes. False for steps that are done on another of its tabs.</param>
    /// <param name="Feature">The feature that must be open for the step; null for none.</param>
    internal sealed record Kind(Action<QuestDecomposer_Base> Lead, int WhileFollowing = 0, bool IsOfGuild = false, bool ClosesQuests = true, FunctionOpenType? Feature = null);

    public QuestDecomposer_Base GetQuestDecomposer(int QuestId, QuestStepInfo aInfo) => new(QuestId, aInfo, _kinds.GetValueOrDefault((Goal)aInfo.SubType, _other));

    private static Kind Opens(FunctionOpenType feature, int? tab = null, int whileFollowing = 0) =>
        new(_ => QuestDecomposer_Base.OpenFunction(feature, tab), whileFollowing, Feature: feature);
}
