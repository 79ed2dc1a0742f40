namespace Vantor.UI.Build;

/// <summary>Sorts buildings for a list. Kinds that the player owns come first.</summary>
public class BuildingListSortMgr
{
    // Where the sort key begins: for kinds that the player owns, for other kinds, and for races that aren't selected.
    private const long _ownedKey = 6000;
    private const long _missingKey = 1000;
    private const long _otherRaceKey = -9999;

    /// <summary>The order of the list, and the selected race.</summary>
    public SortBuildingType SortType { get; } = new();

    /// <summary>Call this when the buildings have changed.</summary>
    public virtual void Refresh()
    {
    }

    /// <summary>Returns the sorted list. Derived classes have one; this class returns null.</summary>
    public virtual List<SortBuildingData>? GetBuildingData() => null;

    /// <summary>Returns the key by which a building is sorted. Higher keys come first.</summary>
    public long GetSortId(SortBuildingData data)
    {
        if (data.HasSortId)
        {
            return data.SortId;
        }
        var key = data.CardLevel < 0 ? _missingKey : _ownedKey;
        for (var i = 0; i < SortType.FunctionList.Count; i++)
        {
            // The first value is the most important one, so each further value is added three digits below.
            key = (i == 0 ? key : key * 1000) + SortType.FunctionList[i](data);
        }
        if (SortType.Race >= 1)
        {
            key = data.aInfo.Race == SortType.Race ? key + 1 : _otherRaceKey;
        }
        return key + data.aInfo.Id;
    }

    /// <summary>Compares two entries, to sort a list.</summary>
    public int SortBuildingDataList(SortBuildingData a, SortBuildingData b) =>
        (GetSortId(b), b.aInfo.Id).CompareTo((GetSortId(a), a.aInfo.Id));
}
