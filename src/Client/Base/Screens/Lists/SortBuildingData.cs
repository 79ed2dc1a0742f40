namespace Vantor.UI.Build;

/// <summary>An entry for a kind of building in a sorted list.</summary>
public sealed partial class SortBuildingData
{
    private const long _noFixedKey = long.MaxValue;

    /// <summary>Level of the kind, counted from 0; -1 while the kind is locked. Players unlock and upgrade most kinds with building cards.</summary>
    public int CardLevel;

    /// <summary>The kind's row in the building table.</summary>
    public required BuildingBaseInfo aInfo;

    /// <summary>A fixed sort key. If there is none, the key is computed.</summary>
    public long SortId = _noFixedKey;

    public bool HasSortId => SortId != _noFixedKey;
}
