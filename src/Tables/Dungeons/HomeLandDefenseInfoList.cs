namespace Vantor.Data.Scheme.Info;

/// <summary>Homeland defence: stages made of rounds, each with its battle and rewards.</summary>
[Table("ClimbingTower.txt")]
public sealed class HomeLandDefenseInfoList
{
    /// <summary>By stage, from 1 without gaps.</summary>
    public Dictionary<int, TowerRoundInfoList> _HomeLandDefenseInfoList;
}

public sealed class TowerRoundInfoList
{
    /// <summary>By round, from 1 without gaps.</summary>
    public Dictionary<int, TowerRoundInfo> _TowerRoundInfoList;
}

public sealed class TowerRoundInfo
{
    public int Id;
    [TextId] public int NameId;
    [RowId] public int RoundId;
    /// <summary>The battles of the round: "side,dungeon;side,dungeon", sides from 2 to 5.</summary>
    public string DungeonId;
    public List<QuestReward> AwardList;
}
