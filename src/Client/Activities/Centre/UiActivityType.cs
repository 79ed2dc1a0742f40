namespace Vantor.UI.Activity;

/// <summary>The tabs of the activity centre.</summary>
public enum UiActivityType
{
    SevenQuest = 0,
    Checkin7Days = 1,
    NoobRank = 2,
    CircularCheckin = 3,
    FirstCharge = 4,
    MonsterSiege = 5,
    Bulletin = 6,
    HeroSummon = 7,
    DiamondLegend = 8,
    IslandFund = 9,

    /// <summary>Only the newcomer ranking, opened from the expedition. Closing the panel leads back there.</summary>
    NoobRankOnly = 1000,
}
