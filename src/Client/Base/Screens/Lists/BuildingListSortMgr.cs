namespace Vantor.UI.Build;

/// <summary>Sorts buildings for a list. Kinds that the player owns come first.</summary>
public class BuildingListSortMgr
{
    // The numbers from which sort keys are computed: for kinds that the player owns, for other kinds, and for kinds of races that aren't selected.
    private const long _ownedKey = 6000;
    private const long _missingKey = 1000;
    private const long _otherRaceKey = -9999;

    /// <summary>The order of the list, and the selected race.</summary>
    public SortBuildingType SortType { get; } = new();

    /// <summary>Updates the list after the buildings have changed. Does nothing here, because only derived classes have a list.</summary>
    public virtual void Refresh()
    {
    }

    /// <summary>Returns the sorted list. Returns null here, because only derived classes have a list.</summary>
    public virtual List<SortBuildingData>? GetBuildingData() => null;

    /// <summary>Returns the key by which a building is sorted. Higher keys come first.</summary>
    public long GetSortId(SortBuildingData data)
    {
        if (data.HasSortId) // a fixed key
        {
            return data.SortId;
        }
        var key = data.CardLevel < 0 ? _missingKey : _ownedKey; // the level is -1 if the player doesn't own the kind
        for (var i = 0; i < SortType.FunctionList.Count; i++)
        {
            // The functions return the values by which the list is sorted, the most important first. Each further value gets three more digits.
            key = (i == 0 ? key : key * 1000) + SortType.FunctionList[i](data);
        }
        if (SortType.Race >= 1)
        {
            key = data.aInfo.Race == SortType.Race ? key + 1 : _otherRaceKey; // all buildings of the race get the 1, so their order stays
        }
        return key + data.aInfo.Id; // higher ids come first, even if the last value is a little lower
    }

    /// <summary>Compares two entries, to sort a list.</summary>
    public int SortBuildingDataList(SortBuildingData a, SortBuildingData b) =>
        (GetSortId(b), b.aInfo.Id).CompareTo((GetSortId(a), a.aInfo.Id));
}
