namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the prices for changing a building into another one with the same change type.</summary>
[Table("BuildingChange.txt")]
public sealed class BuildingChangeInfoList
{
    /// <summary>Keyed by change type.</summary>
    public Dictionary<int, BuildingChangeInfo> _List;
}

public sealed class BuildingChangeInfo
{
    [RowId] public short Id;
    public List<QuestReward> ChangeConsume;
}
