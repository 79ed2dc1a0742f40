namespace Vantor.Data.Scheme.Info;

/// <summary>What the player has to do in a step of a quest. The values are those of the quest table and the protocol.</summary>
public enum Goal
{
    // What the player has, or has done so far. What was done before the quest began also counts, except in daily and weekly quests.
    /// <summary>A stage of the expedition that the player has won.</summary>
    ExpeditionStage = 4,
    /// <summary>A building with a certain level. A click on the quest shows the building on the island.</summary>
    BuildingLevelShownOnIsland = 7,
    /// <summary>A number of buildings of one category (BuildingType), such as defence.</summary>
    BuildingsOfType = 8,
    /// <summary>One hero with a certain level.</summary>
    HeroLevel = 9,
    /// <summary>A number of heroes with a certain level.</summary>
    HeroesOfLevel = 10,
    /// <summary>One hero with a certain number of stars.</summary>
    HeroStar = 11,
    /// <summary>A number of heroes with a certain number of stars.</summary>
    HeroesOfStar = 12,
    PlayerLevel = 13,
    /// <summary>A number of heroes who guard buildings.</summary>
    HeroesOnGuard = 17,
    /// <summary>A number of heroes of a certain quality or a higher one.</summary>
    HeroesOfQuality = 27,
    /// <summary>How many times the player has collected resources from buildings.</summary>
    Harvests = 56,
    AchievementPoints = 57,
    /// <summary>
    /// A building with a certain level, like <see cref="BuildingLevelShownOnIsland"/>. A click on the quest opens the page of this kind of building.
    /// </summary>
    BuildingLevel = 60,
    /// <summary>Membership in a guild.</summary>
    Guild = 64,
    /// <summary>Experience of the hero handbook.</summary>
    HandbookExperience = 79,
    /// <summary>A number of friends.</summary>
    Friends = 82,
    /// <summary>A number of heroes with a rune.</summary>
    HeroesWithRune = 87,

    // Actions that the local servers count when they happen. Those before the quest began also count, except in daily and weekly quests.
    /// <summary>Beaten monsters of one kind on the world map. Only those that appear for the quest count.</summary>
    Monsters = 2,
    RaidsWon = 15,
    /// <summary>How many times the player has raised a hero's level.</summary>
    HeroLevelsRaised = 20,
    /// <summary>How many times the player has claimed the idle rewards of the expedition.</summary>
    ExpeditionRewards = 21,
    /// <summary>Drawn hero cards.</summary>
    Draws = 26,
    /// <summary>How many times the player has raised a hero's number of stars.</summary>
    HeroStarsRaised = 28,
    BuildingUpgrades = 29,
    /// <summary>Won battles for stages of the expedition.</summary>
    StagesWon = 61,
    /// <summary>Claimed quick rewards of the expedition.</summary>
    QuickRewards = 62,
    /// <summary>Kingdom orders whose rewards the player has claimed.</summary>
    OrdersDone = 63,
    /// <summary>Divinations in the guild.</summary>
    Divinations = 65,
    /// <summary>Daily quests whose rewards the player has claimed.</summary>
    DailyQuests = 67,
    /// <summary>Weekly quests whose rewards the player has claimed.</summary>
    WeeklyQuests = 68,
    /// <summary>Kingdom orders on which heroes have been sent.</summary>
    OrdersSent = 71,
    /// <summary>Gifts that the player has sent to friends.</summary>
    FriendGifts = 91,

    // Actions that the client reports.
    /// <summary>A conversation with an NPC on the world map.</summary>
    Talk = 1,
    /// <summary>A conversation on the player's island.</summary>
    TalkAtHome = 16,
    /// <summary>Like <see cref="Talk"/>, but a click on the quest already completes the step.</summary>
    SpecialTalk = 31,
    /// <summary>A look at the resonance crystal, where heroes can share a level.</summary>
    LookAtResonance = 69,
    LookAtRankings = 72,
    LookAtGuild = 73,
    LookAtWeeklyQuests = 74,
    /// <summary>A click on the link to the game's news page, in the settings.</summary>
    FollowLink = 75,
    FollowForumLink = 76,
    SendChatMessage = 90,

    // Quests can't have these goals yet, because the local servers don't count them. [Unread] makes the build refuse such quests.
    /// <summary>Things collected on the world map.</summary>
    [Unread] Collect = 3,
    /// <summary>Resources won in raids.</summary>
    [Unread] PlunderedResources = 14,
    /// <summary>Resources on the player's island.</summary>
    [Unread] ResourcesOnIsland = 18,
    /// <summary>Beaten monsters on the world map, except those that appear for a quest.</summary>
    [Unread] WorldMapMonstersBeaten = 19,
    [Unread] Soldiers = 22,
    [Unread] SoldiersOnGuard = 23,
    /// <summary>Raids on one day.</summary>
    [Unread] DailyRaids = 24,
    /// <summary>Not used. For daily quests, use <see cref="DailyQuests"/>.</summary>
    [Unread] UnusedDailyQuests = 25,
    /// <summary>Battles in the showdown arena.</summary>
    [Unread] Showdowns = 30,
    /// <summary>Points in a single monster siege.</summary>
    [Unread] SiegeScore = 33,
    /// <summary>A certain tier in the Sky Arena, the screen for raids and the Peak Arena.</summary>
    [Unread] ArenaTier = 37,
    /// <summary>Victories in the Sky Arena, the screen for raids and the Peak Arena.</summary>
    [Unread] ArenaWins = 38,
    /// <summary>Treasure maps. A click on the quest opens the bag, where the player can use them.</summary>
    [Unread] TreasureMaps = 45,
    /// <summary>Purchases in the town shop, which belongs to an NPC on the world map.</summary>
    [Unread] MysticShop = 55,
    [Unread] Achievements = 58,
    [Unread] PeakArenaWins = 66,
    [Unread] PeakArenaBattles = 70,
    /// <summary>Treasure maps, like <see cref="TreasureMaps"/>. A click on the quest opens the world map.</summary>
    [Unread] Treasures = 77,
    /// <summary>A certain grade in the feats, such as "Captain 3". See <see cref="FeatsInfoList"/>.</summary>
    [Unread] FeatsGrade = 78,
    [Unread] HomelandDefenceRounds = 80,
    [Unread] HomelandDefencesWon = 81,
    /// <summary>A certain stage of the Boss Rush.</summary>
    [Unread] BossStage = 83,
    [Unread] SiegeMonsters = 84,
    /// <summary>Resources collected from buildings of one kind, such as gold mines.</summary>
    [Unread] ResourceOfBuilding = 85,
    /// <summary>Purchases in the guild shop.</summary>
    [Unread] GuildShop = 86,
    /// <summary>Purchases in the arena shop.</summary>
    [Unread] ArenaShop = 88,
    /// <summary>A number of won stages of the Boss Rush.</summary>
    [Unread] BossStagesWon = 89,
    /// <summary>Purchases in the friendship shop.</summary>
    [Unread] FriendShop = 94,
}
