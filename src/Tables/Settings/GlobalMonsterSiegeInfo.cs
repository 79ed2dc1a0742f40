namespace Vantor.Data.Scheme.Info;

/// <summary>Settings of the monster siege, a daily event in which monsters attack NPCs on the world map.</summary>
public static partial class GlobalMonsterSiegeInfo
{
    /// <summary>The second of the day at which the siege begins.</summary>
    public const int TimeValue1 = 21600;
    /// <summary>Items that any defeated monster can bring, as "item,chance;item,chance". The chances are out of 10000.</summary>
    public const string ExtraReward = "1202,500;1201,500";
    /// <summary>The phases of the siege, separated by ";". Each phase has two numbers: the first has no effect, the second is its length in seconds.</summary>
    public const string PhaseValue = "1,85800";
    /// <summary>Times at which players can be told about the siege, in seconds before it begins. The local server only uses the last one.</summary>
    public const string TimeValue2 = "86400,3600,300";
    /// <summary>Number of ranks in the ranking of players.</summary>
    public const int PersonalRank = 50;
    /// <summary>Number of ranks in the ranking of guilds.</summary>
    public const int GuildRank = 100;
    /// <summary>Number of defeated elites (strong monsters) per day for which a player gets rewards.</summary>
    public const int BossRewardNum = 3;
    /// <summary>Number of defeated lords (the strongest monsters, with guards) per day for which a player gets rewards.</summary>
    public const int LordRewardNum = 1;
    /// <summary>Number of defeated common monsters per day for which a player gets rewards.</summary>
    public const int MobRewardNum = 5;
}
