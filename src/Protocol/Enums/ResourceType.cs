namespace Vantor.Net.Msg;

/// <summary>The player's resources.</summary>
public enum ResourceType
{
    RT_None = 0,
    RT_Gold = 1,
    RT_Gem = 2,
    RT_Crystal = 3,
    RT_BindGem = 4,
    RT_GuildMoney = 5,
    RT_Exp = 6,
    RT_GuildContribution = 7,
    RT_DailyRank = 8,
    RT_Arena = 9,
    RT_AccountExp = 10,
    RT_WeeklyRank = 11,
    RT_GreenStone = 12,
    RT_FriendshipPoint = 13,
    RT_Max = 14,
    RT_AchievementPoint = 9999,
}
