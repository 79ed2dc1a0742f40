using Vantor.UI.Account;
using Vantor.UI.Shop;

namespace Vantor.Sys.Quest;

/// <summary>
/// Creates a <see cref="QuestDecomposer_Base"/> for a step of a quest. The dictionary _kinds says where each kind of step leads the player.
/// </summary>
public sealed class QuestDecomposerFactory
{
    /// <summary>The page of the Sky Arena or the showdown to open. These screens don't read it yet.</summary>
    private const int _arenaPage = 1;

    // Values that several entries of _kinds share. In their names, "Role" means the heroes, and "Battle" the raids.
    private static readonly StepKind OpenRolePanel = Opens(Feature.Heroes);
    private static readonly StepKind OpenBattlePanel = Opens(Feature.Raids, cannotLeaveText: SharedTexts.NotWhileFollowing);
    private static readonly StepKind OpenQuestPanel_DayQuestTab = Opens(Feature.DailyQuests);
    private static readonly StepKind OpenDrawPanel = Opens(Feature.CardDraw);

    // Some steps are impossible while the player's island follows the captain of a team. The texts that end in WhileFollowing say so.
    private static readonly Dictionary<Goal, StepKind> _kinds = new()
    {
        [Goal.Talk] = new(static quest => quest.GotoWorldMapPos(), SharedTexts.CantSailWhileFollowing),
        [Goal.Monsters] = new(static quest => quest.ChaseMonsters(), SharedTexts.CantSailWhileFollowing),
        [Goal.Collect] = new(static quest => quest.GotoWorldMapPos(), SharedTexts.CantSailWhileFollowing),
        [Goal.ExpeditionStage] = Opens(Feature.Expedition, cannotLeaveText: SharedTexts.NotWhileFollowing),
        [Goal.BuildingLevelShownOnIsland] = new(static quest => quest.LookAtHighestBuilding()),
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
        [Goal.ResourcesOnIsland] = new(static _ => QuestDecomposer_Base.GoHome()),
        [Goal.WorldMapMonstersBeaten] = new(static quest => quest.MoveToWorldMapEnter(), SharedTexts.CantSailWhileFollowing, Function: Feature.WorldMap),
        [Goal.HeroLevelsRaised] = OpenRolePanel,
        [Goal.ExpeditionRewards] = Opens(Feature.Expedition),
        [Goal.Soldiers] = new(static _ => QuestDecomposer_Base.OpenSoliderPanel()),
        [Goal.SoldiersOnGuard] = new(static _ => QuestDecomposer_Base.OpenSoliderGarrisonPanel()),
        [Goal.DailyRaids] = OpenBattlePanel,
        [Goal.UnusedDailyQuests] = OpenQuestPanel_DayQuestTab,
        [Goal.Draws] = OpenDrawPanel,
        [Goal.HeroesOfQuality] = OpenDrawPanel,
        [Goal.HeroStarsRaised] = OpenRolePanel,
        [Goal.BuildingUpgrades] = new(static _ => QuestDecomposer_Base.LookAtUpgradableBuildingOrOpenList()),
        [Goal.Showdowns] = Opens(Feature.Showdown, _arenaPage),
        [Goal.SpecialTalk] = new(static quest => quest.StartSpecialConversation(), SharedTexts.CantSailWhileFollowing),
        [Goal.SiegeScore] = Opens(Feature.MonsterSiege),
        [Goal.ArenaTier] = Opens(Feature.SkyArena, _arenaPage),
        [Goal.ArenaWins] = Opens(Feature.SkyArena, _arenaPage),
        [Goal.TreasureMaps] = Opens(Feature.Bag),
        [Goal.MysticShop] = new(static quest => quest.MoveToWorldMapEnter(), SharedTexts.CantSailWhileFollowing, Function: Feature.WorldMap),
        [Goal.Harvests] = new(static _ => QuestDecomposer_Base.LookAtHarvest()),
        [Goal.AchievementPoints] = Opens(Feature.Achievements),
        [Goal.Achievements] = Opens(Feature.Achievements),
        [Goal.BuildingLevel] = new(static quest => quest.OpenBuildingPage()),
        [Goal.StagesWon] = Opens(Feature.Expedition),
        [Goal.QuickRewards] = Opens(Feature.Expedition),
        [Goal.OrdersDone] = Opens(Feature.MainQuests, QuestTabs.Orders) with { ClosesQuests = false },
        [Goal.Guild] = Opens(Feature.Guild),
        [Goal.Divinations] = Opens(Feature.Guild) with { NeedsGuild = true },
        [Goal.PeakArenaWins] = Opens(Feature.PeakArena),
        [Goal.DailyQuests] = OpenQuestPanel_DayQuestTab with { ClosesQuests = false },
        [Goal.WeeklyQuests] = Opens(Feature.MainQuests, QuestTabs.Weekly) with { ClosesQuests = false },
        [Goal.LookAtResonance] = Opens(Feature.ResonanceCrystal),
        [Goal.PeakArenaBattles] = Opens(Feature.PeakArena),
        [Goal.OrdersSent] = Opens(Feature.MainQuests, QuestTabs.Orders) with { ClosesQuests = false },
        [Goal.LookAtRankings] = Opens(Feature.Rankings),
        [Goal.LookAtGuild] = Opens(Feature.Guild),
        [Goal.LookAtWeeklyQuests] = Opens(Feature.MainQuests, QuestTabs.Weekly) with { ClosesQuests = false },
        [Goal.FollowLink] = Opens(Feature.Profile, AccountSettingPanel.Settings),
        [Goal.FollowForumLink] = Opens(Feature.Profile, AccountSettingPanel.Settings),
        [Goal.Treasures] = new(static quest => quest.MoveToWorldMapEnter(), SharedTexts.CantSailWhileFollowing, Function: Feature.WorldMap),
        [Goal.FeatsGrade] = Opens(Feature.Feats),
        [Goal.HandbookExperience] = Opens(Feature.HeroHandbook),
        [Goal.HomelandDefenceRounds] = Opens(Feature.HomelandDefence),
        [Goal.HomelandDefencesWon] = Opens(Feature.HomelandDefence),
        [Goal.Friends] = Opens(Feature.Friends),
        [Goal.BossStage] = Opens(Feature.BossRush),
        [Goal.SiegeMonsters] = Opens(Feature.MonsterSiege),
        [Goal.ResourceOfBuilding] = new(static quest => quest.LookAtLatestBuilding()),
        [Goal.GuildShop] = Opens(Feature.Shops, MallPanel_Shop.Guild) with { NeedsGuild = true },
        [Goal.HeroesWithRune] = OpenRolePanel,
        [Goal.ArenaShop] = Opens(Feature.ArenaShop),
        [Goal.BossStagesWon] = Opens(Feature.BossRush),
        [Goal.SendChatMessage] = Opens(Feature.Chat),
        [Goal.FriendGifts] = Opens(Feature.Friends),
        [Goal.FriendShop] = Opens(Feature.FriendshipShop),
    };

    private static readonly StepKind _leadsNowhere = new(static _ => { });

    /// <summary>How the game leads the player to where a kind of quest step is done.</summary>
    /// <param name="LeadPlayer">Leads the player to where the step is done.</param>
    /// <param name="CannotLeaveText">
    /// Number of the text to show instead while the player's island follows the captain of a team; 0 if the player can go there all the same.
    /// </param>
    /// <param name="NeedsGuild">Whether the step needs a guild. Players without one are told so.</param>
    /// <param name="ClosesQuests">Whether the quest panel closes first.</param>
    /// <param name="Function">The feature that the player must have unlocked for the step; null for none.</param>
    internal sealed record StepKind(Action<QuestDecomposer_Base> LeadPlayer, int CannotLeaveText = 0, bool NeedsGuild = false, bool ClosesQuests = true, FunctionOpenType? Function = null);

    public QuestDecomposer_Base GetQuestDecomposer(int QuestId, QuestStepInfo aInfo) => new(QuestId, aInfo, _kinds.GetValueOrDefault((Goal)aInfo.SubType, _leadsNowhere));

    /// <param name="tab">The tab or shop to open within the feature; null for the usual one.</param>
    private static StepKind Opens(FunctionOpenType feature, int? tab = null, int cannotLeaveText = 0) =>
        new(_ => QuestDecomposer_Base.OpenFunction(feature, tab), cannotLeaveText, Function: feature);
}
