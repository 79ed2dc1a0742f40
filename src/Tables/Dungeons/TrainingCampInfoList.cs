namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the training: the battles that new players win before their first raid.</summary>
[Table("TrainingCamp.txt")]
public sealed class TrainingCampInfoList
{
    /// <summary>The steps of the training, keyed by their number.</summary>
    public Dictionary<int, TrainingCampInfo> _List;
}

/// <summary>A step of the training: a battle and its reward.</summary>
public sealed class TrainingCampInfo
{
    [RowOf(typeof(DungeonInfoList))] public int Dungeon;
    /// <summary>The reward: its id in <see cref="DropListInfo"/>.</summary>
    [RowOf(typeof(DropListInfo))] public int Drop;
}
