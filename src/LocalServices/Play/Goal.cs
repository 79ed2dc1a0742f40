namespace Vantor.LocalServices;

/// <summary>What a quest step counts. The numbers are those of the table. Those in the second group are noted where they are done.</summary>
internal enum Goal
{
    ExpeditionStage = 4,
    LevelOfBuilding = 7,
    BuildingsOfType = 8,
    HeroLevel = 9,
    HeroesOfLevel = 10,
    HeroStar = 11,
    HeroesOfStar = 12,
    PlayerLevel = 13,
    HeroesOnGuard = 17,
    HeroesOfQuality = 27,
    Harvests = 56,
    AchievementPoints = 57,
    BuildingLevel = 60,
    Guild = 64,
    HandbookExperience = 79,
    Friends = 82,
    HeroesWithRune = 87,

    RaidsWon = 15,
    HeroLevelsRaised = 20,
    ExpeditionRewards = 21,
    Draws = 26,
    HeroStarsRaised = 28,
    BuildingsRaised = 29,
    StagesWon = 61,
    QuickRewards = 62,
    OrdersDone = 63,
    Divinations = 65,
    DailyQuests = 67,
    WeeklyQuests = 68,
    OrdersSent = 71,
    FriendGifts = 91,

    // Only the client can see these.
    LookAtResonance = 69,
    LookAtRankings = 72,
    LookAtGuild = 73,
    LookAtWeek = 74,
    FollowLink = 75,
    FollowOtherLink = 76,
    SaySomething = 90,
}
