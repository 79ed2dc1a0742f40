namespace Vantor.Data.Scheme.Info;

/// <summary>What it costs to change a building into another of its change type.</summary>
[Table("BuildingChange.txt")]
public sealed class BuildingChangeInfoList
{
    /// <summary>By change type.</summary>
    public Dictionary<int, BuildingChangeInfo> _List;
}

public sealed class BuildingChangeInfo
{
    [RowId] public short Id;
    public List<QuestReward> ChangeConsume;
}
