namespace Vantor.UI.Build;

/// <summary>Sorts buildings for a list. Kinds that the player owns come first.</summary>
public class BuildingListSortMgr
{
    private const long _ownedKey = 6000;
    private const long _missingKey = 1000;
    private const long _otherRaceKey = -9999;

    public SortBuildingType SortType { get; } = new();

    /// <summary>Call this when the buildings have changed.</summary>
    public virtual void Refresh()
    {
    }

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
            key = (i == 0 ? key : key * 1000) + SortType.FunctionList[i](data);
        }
        if (SortType.Race >= 1)
        {
            key = data.aInfo.Race == SortType.Race ? key + 1 : _otherRaceKey;
        }
        return key + data.aInfo.Id;
    }

    public int SortBuildingDataList(SortBuildingData a, SortBuildingData b) =>
        (GetSortId(b), b.aInfo.Id).CompareTo((GetSortId(a), a.aInfo.Id));
}
