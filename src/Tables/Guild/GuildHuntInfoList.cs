namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the guild hunt: its times, the levels of the hunting ground, and the rewards by rank.</summary>
[Table("GuildHunt.txt")]
public sealed class GuildHuntInfoList
{
    public GuildHuntInfo _GuildHuntInfo;
    /// <summary>Keyed by the level of the hunting ground.</summary>
    public Dictionary<int, GuildHuntSceneInfo> _List;
}

/// <summary>The rules of the hunt.</summary>
public sealed class GuildHuntInfo
{
    /// <summary>When guilds can choose the time of their hunt.</summary>
    public HuntingTime Bookingtime;
    /// <summary>The times at which guilds can hunt.</summary>
    public List<HuntingTime> HuntingTimeList;
    /// <summary>Duration of a hunt in seconds.</summary>
    public int During;
    /// <summary>The guild level required.</summary>
    public int GuildLv;
    [Unread] public int PlayerTimeLimit;
    /// <summary>Number of attacks that each member has in a hunt.</summary>
    public int HuntNum;
    /// <summary>The rewards that the guild hunt's page shows as examples.</summary>
    public List<SiegeReward> ShowRewardList;
    /// <summary>The points that the guild gets for each kind of monster.</summary>
    public List<MonsterScore> MonsterScoreList;
}

/// <summary>A span of hours on one day of the week.</summary>
public sealed class HuntingTime
{
    /// <summary>Day of the week, from 1 for Monday to 7 for Sunday.</summary>
    public int Weekday;
    public int StartHour;
    public int EndHour;
    [Unread] public int DuringTime;
}

/// <summary>The points for beating a kind of monster.</summary>
public sealed class MonsterScore
{
    /// <summary>Text id of the monster's name.</summary>
    [TextId] public int TextId;
    public int Score;
}

/// <summary>A level of the hunting ground, with its rewards.</summary>
public sealed class GuildHuntSceneInfo
{
    [Unread] public int SceneLv;
    /// <summary>Number of points with which a guild rises to the next level.</summary>
    public int UpPoint;
    [Unread] public int DownPoint;
    [Unread] public int RankPoint;
    /// <summary>Keyed by rank, starting at 1.</summary>
    public Dictionary<int, GuildHuntRankInfo> RankDic;
}

/// <summary>The rewards for a guild's rank in the hunt.</summary>
public sealed class GuildHuntRankInfo
{
    [RowId] public int Rank;
    public List<SiegeReward> RewardList;
}
