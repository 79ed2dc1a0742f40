namespace Vantor.Net.Msg;

/// <summary>The player's resources.</summary>
public enum ResourceType
{
    RT_None = 0,
    RT_Gold = 1,
    RT_Gem = 2,
    RT_Crystal = 3,
    /// <summary>Gems that are bound to the account. Not in use yet.</summary>
    RT_BindGem = 4,
    /// <summary>The funds of the guild, which belong to all members.</summary>
    RT_GuildMoney = 5,
    /// <summary>Experience that heroes need for their levels. The player's own is <see cref="RT_AccountExp"/>.</summary>
    RT_Exp = 6,
    /// <summary>Merit, which the player earns and spends in the guild.</summary>
    RT_GuildContribution = 7,
    /// <summary>Points of today's quests, which open boxes.</summary>
    RT_DailyRank = 8,
    /// <summary>Coins for the arena shop.</summary>
    RT_Arena = 9,
    /// <summary>Experience for the player's level.</summary>
    RT_AccountExp = 10,
    /// <summary>Points of this week's quests, which open boxes.</summary>
    RT_WeeklyRank = 11,
    /// <summary>Green stones, which open slots of the resonance crystal.</summary>
    RT_GreenStone = 12,
    /// <summary>Points from friends, for the friendship shop.</summary>
    RT_FriendshipPoint = 13,
    /// <summary>Number of the values above.</summary>
    RT_Max = 14,
    /// <summary>Points for achievements. They are counted apart from the resources above.</summary>
    RT_AchievementPoint = 9999,
}
