namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the steps of the training camp.</summary>
[Table("TrainingCamp.txt")]
public sealed class TrainingCampInfoList
{
    /// <summary>The steps, keyed by their number.</summary>
    public Dictionary<int, TrainingCampInfo> _List;
}

/// <summary>A step of the training camp: a battle and its reward.</summary>
public sealed class TrainingCampInfo
{
    [RowOf(typeof(DungeonInfoList))] public int Dungeon;
    [RowOf(typeof(DropListInfo))] public int Drop;
}
