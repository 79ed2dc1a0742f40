namespace Vantor.UI.Build;

/// <summary>Sorts the kinds of buildings in a list. Those that the player has unlocked come first.</summary>
public class BuildingListSortMgr
{
    // Start values of the sort keys. Unlocked kinds come first, because their keys are higher.
    private const long _unlockedKey = 6000;
    private const long _lockedKey = 1000;

    /// <summary>The sort key of all kinds that don't belong to the selected race.</summary>
    private const long _otherRaceKey = -9999;

    /// <summary>The order of the list, and the selected race.</summary>
    public SortBuildingType SortType { get; } = new();

    /// <summary>Updates the list after the buildings have changed. Only derived classes have a list.</summary>
    public virtual void Refresh()
    {
    }

    /// <summary>Returns the sorted list. Returns null here, because only derived classes have a list.</summary>
    public virtual List<SortBuildingData>? GetBuildingData() => null;

    /// <summary>Returns the sort key of a kind of building. Higher keys come first.</summary>
    public long GetSortId(SortBuildingData data)
    {
        if (data.HasSortId) // a fixed key, which no entry has yet
        {
            return data.SortId;
        }
        var key = JoinSortValues(data);
        if (SortType.Race >= 1) // a race is selected
        {
            key = data.aInfo.Race == SortType.Race ? key + 1 : _otherRaceKey; // the 1 changes nothing, because all kinds of the race get it
        }
        return key + data.aInfo.Id; // a high id can outweigh a difference in the least important criterion
    }

    /// <summary>Joins a kind's values for all criteria to one number, the most important value first. Each value has three digits.</summary>
    private long JoinSortValues(SortBuildingData data)
    {
        var isUnlocked = data.CardLevel >= 0;
        var key = isUnlocked ? _unlockedKey : _lockedKey;
        for (var i = 0; i < SortType.FunctionList.Count; i++)
        {
            key = (i == 0 ? key : key * 1000) + SortType.FunctionList[i](data);
        }
        return key;
    }

    /// <summary>Compares two entries, to sort a list.</summary>
    public int SortBuildingDataList(SortBuildingData a, SortBuildingData b) =>
        (GetSortId(b), b.aInfo.Id).CompareTo((GetSortId(a), a.aInfo.Id));
}
