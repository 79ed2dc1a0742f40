namespace Vantor.UI.Build;

/// <summary>Sorts buildings for a list. Kinds that the player owns come first.</summary>
public class BuildingListSortMgr
{
    // The numbers with which sort keys begin, for kinds that the player owns, and for other kinds.
    private const long _ownedKey = 6000;
    private const long _missingKey = 1000;

    // If a race is selected: what is added to the keys of its kinds, and the key of all other kinds, which come last.
    private const long _selectedRaceBonus = 1;
    private const long _otherRaceKey = -9999;

    /// <summary>The order of the list, and the selected race.</summary>
    public SortBuildingType SortType { get; } = new();

    /// <summary>Updates the list after the buildings have changed. Does nothing here, because only derived classes have a list.</summary>
    public virtual void Refresh()
    {
    }

    /// <summary>Returns the sorted list. Returns null here, because only derived classes have a list.</summary>
    public virtual List<SortBuildingData>? GetBuildingData() => null;

    /// <summary>
    /// Returns the key by which a building is sorted. Higher keys come first. For example, 6007 995 042 is the key of an owned kind (6000) with the values
    /// 7, 995 and 2, and the id 40.
    /// </summary>
    public long GetSortId(SortBuildingData data)
    {
        if (data.HasSortId) // a fixed key
        {
            return data.SortId;
        }
        var key = data.CardLevel < 0 ? _missingKey : _ownedKey; // the level is -1 if the player doesn't own the kind
        for (var i = 0; i < SortType.FunctionList.Count; i++)
        {
            // The functions return the values by which the list is sorted, the most important first. Each further value gets three digits of its own.
            key = (i == 0 ? key : key * 1000) + SortType.FunctionList[i](data);
        }
        if (SortType.Race >= 1)
        {
            key = data.aInfo.Race == SortType.Race ? key + _selectedRaceBonus : _otherRaceKey;
        }
        return key + data.aInfo.Id; // the id is added to the digits of the last value, and can count for more than this value
    }

    /// <summary>Compares two entries, to sort a list.</summary>
    public int SortBuildingDataList(SortBuildingData a, SortBuildingData b) =>
        (GetSortId(b), b.aInfo.Id).CompareTo((GetSortId(a), a.aInfo.Id));
}
