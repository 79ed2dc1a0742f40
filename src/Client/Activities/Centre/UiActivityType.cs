namespace Vantor.UI.Activity;

/// <summary>The tabs of the event centre.</summary>
public enum UiActivityType
{
    /// <summary>The quests of a newcomer's first week.</summary>
    SevenQuest = 0,

    /// <summary>The check-in for new players, with seven rewards.</summary>
    Checkin7Days = 1,

    /// <summary>The ranking of newcomers in the expedition.</summary>
    NoobRank = 2,

    /// <summary>The monthly check-in.</summary>
    CircularCheckin = 3,

    /// <summary>The gifts for the first top-up.</summary>
    FirstCharge = 4,

    /// <summary>The siege on the world map, in which monsters attack NPCs.</summary>
    MonsterSiege = 5,

    /// <summary>The notices of the publisher.</summary>
    Bulletin = 6,

    /// <summary>The gifts for drawing heroes.</summary>
    HeroSummon = 7,

    /// <summary>The legends event: the player visits a race (a people of the game). Then a hero offers to join.</summary>
    DiamondLegend = 8,

    /// <summary>The funds, which the player buys for gems and which pay back gems every day.</summary>
    IslandFund = 9,

    /// <summary>Only the newcomer ranking, opened from the expedition. Closing the panel leads back there.</summary>
    NoobRankOnly = 1000,
}
