namespace Vantor.UI.Build;

/// <summary>A kind of building in a list.</summary>
public sealed partial class SortBuildingData
{
    private const long _notComputed = long.MaxValue;

    /// <summary>The level of the player's card from 0 on, or -1 when he has none; for the core its own level.</summary>
    public int CardLevel;

    public required BuildingBaseInfo aInfo;

    /// <summary>A sort key that is known beforehand.</summary>
    public long SortId = _notComputed;

    public bool HasSortId => SortId != _notComputed;
}
