namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MapInfoMgr
{
    /// <summary>Returns the row with the size of a map; null for an unknown id.</summary>
    public MapInfo? GetMapInfo(int Id) => aMapInfoList._List.GetValueOrDefault(Id);
}
