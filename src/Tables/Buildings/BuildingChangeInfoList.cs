namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the prices for changing a building into another one with the same change type. Nothing uses it yet.</summary>
[Table("BuildingChange.txt")]
public sealed class BuildingChangeInfoList
{
    /// <summary>Keyed by change type.</summary>
    public Dictionary<int, BuildingChangeInfo> _List;
}

/// <summary>The price for changing a building into another one.</summary>
public sealed class BuildingChangeInfo
{
    /// <summary>The <see cref="BuildingBaseInfo.ChangeType"/> of the buildings.</summary>
    [RowId] public short Id;
    /// <summary>What the player pays for the change. Despite its name, <see cref="QuestReward"/> is also used for prices.</summary>
    public List<QuestReward> ChangeConsume;
}
