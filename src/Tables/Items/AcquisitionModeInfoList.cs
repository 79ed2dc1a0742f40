namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the ways in which a player can get each item.</summary>
[Table("AcquisitionModeInfoList.txt")]
public sealed class AcquisitionModeInfoList
{
    /// <summary>The keys are item ids. A negative id stands for a resource, such as -1 for gold.</summary>
    public Dictionary<int, AcquisitionModeInfo> _List;
}

/// <summary>The ways in which a player can get one item.</summary>
public sealed class AcquisitionModeInfo
{
    public List<AcquisitionModeTypeInfo> _TypeList;
}

/// <summary>A way to get an item.</summary>
public sealed class AcquisitionModeTypeInfo
{
    /// <summary>The way to get the item: 1 use another item, 2 pay gems, 3 use a feature of the game, 4 collect it from buildings.</summary>
    public byte AccessType;
    /// <summary>
    /// For <see cref="AccessType"/> 1, the item to use; for 3, the feature (<see cref="FunctionOpenType"/>); for 4, the resource to collect.
    /// Unused for 2.
    /// </summary>
    public int AccessValue;
}
