namespace Vantor.Data.Scheme.Info;

/// <summary>The guild hunt: when it takes place, its scenes, and the rewards by rank.</summary>
[Table("GuildHunt.txt")]
public sealed class GuildHuntInfoList
{
    public GuildHuntInfo _GuildHuntInfo;
    /// <summary>By scene.</summary>
    public Dictionary<int, GuildHuntSceneInfo> _List;
}

public sealed class GuildHuntInfo
{
    public HuntingTime Bookingtime;
    public List<HuntingTime> HuntingTimeList;
    public int During;
    public int GuildLv;
    public int PlayerTimeLimit;
    public int HuntNum;
    public List<SiegeReward> ShowRewardList;
    public List<MonsterScore> MonsterScoreList;
}

public sealed class HuntingTime
{
    /// <summary>1 for Monday to 7 for Sunday.</summary>
    public int Weekday;
    public int StartHour;
    public int EndHour;
    public int DuringTime;
}

public sealed class MonsterScore
{
    /// <summary>The name of the monster.</summary>
    [TextId] public int TextId;
    public int Score;
}

public sealed class GuildHuntSceneInfo
{
    public int SceneLv;
    public int UpPoint;
    public int DownPoint;
    public int RankPoint;
    /// <summary>By rank, from 1.</summary>
    public Dictionary<int, GuildHuntRankInfo> RankDic;
}

public sealed class GuildHuntRankInfo
{
    [RowId] public int Rank;
    public List<SiegeReward> RewardList;
}
