namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the Homeland Defence: its stages, which consist of rounds.</summary>
[Table("ClimbingTower.txt")]
public sealed class HomeLandDefenseInfoList
{
    /// <summary>Keyed by stage, starting at 1, without gaps.</summary>
    public Dictionary<int, TowerRoundInfoList> _HomeLandDefenseInfoList;
}

/// <summary>The rounds of a stage of the Homeland Defence.</summary>
public sealed class TowerRoundInfoList
{
    /// <summary>Keyed by round, starting at 1, without gaps.</summary>
    public Dictionary<int, TowerRoundInfo> _TowerRoundInfoList;
}

/// <summary>A round of the Homeland Defence, with its battle and its reward.</summary>
public sealed class TowerRoundInfo
{
    [Unread] public int Id;
    [TextId] public int NameId;
    /// <summary>Number of the round within its stage, from 1.</summary>
    [RowId] public int RoundId;
    /// <summary>
    /// The attackers of the round, as "side,dungeon;side,dungeon". The id of a dungeon stands for its island and heroes. The sides are 2 left, 3 up,
    /// 4 right and 5 down.
    /// </summary>
    public string DungeonId;
    public List<QuestReward> AwardList;
}
