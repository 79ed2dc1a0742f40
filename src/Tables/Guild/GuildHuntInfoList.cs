namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the guild hunt: its times, its scenes, and the rewards by rank.</summary>
[Table("GuildHunt.txt")]
public sealed class GuildHuntInfoList
{
    public GuildHuntInfo _GuildHuntInfo;
    /// <summary>Keyed by scene.</summary>
    public Dictionary<int, GuildHuntSceneInfo> _List;
}

public sealed class GuildHuntInfo
{
    public HuntingTime Bookingtime;
    public List<HuntingTime> HuntingTimeList;
    /// <summary>Duration of a hunt in seconds.</summary>
    public int During;
    /// <summary>The guild level required.</summary>
    public int GuildLv;
    public int PlayerTimeLimit;
    /// <summary>Number of attacks that each member has in a hunt.</summary>
    public int HuntNum;
    public List<SiegeReward> ShowRewardList;
    public List<MonsterScore> MonsterScoreList;
}

public sealed class HuntingTime
{
    /// <summary>Day of the week, from 1 for Monday to 7 for Sunday.</summary>
    public int Weekday;
    public int StartHour;
    public int EndHour;
    public int DuringTime;
}

public sealed class MonsterScore
{
    /// <summary>Text id of the monster's name.</summary>
    [TextId] public int TextId;
    public int Score;
}

public sealed class GuildHuntSceneInfo
{
    public int SceneLv;
    /// <summary>Number of points with which a guild rises to the next scene.</summary>
    public int UpPoint;
    public int DownPoint;
    public int RankPoint;
    /// <summary>Keyed by rank, starting at 1.</summary>
    public Dictionary<int, GuildHuntRankInfo> RankDic;
}

public sealed class GuildHuntRankInfo
{
    [RowId] public int Rank;
    public List<SiegeReward> RewardList;
}
