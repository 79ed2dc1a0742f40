namespace Vantor.Net.Msg;

/// <summary>A member's rank in the guild. E_MASTER is the leader, who has the highest rank.</summary>
public enum EM_GuildRankType
{
    E_NONE = 0,
    E_MASTER = 1,
    E_DEPUTY_MASTER = 2,
    E_OFFICIAL = 3,
    E_ELITE = 4,
    E_MEMBER = 5,
    /// <summary>Not a rank: the number of values before it.</summary>
    E_MAX = 6,
}
