namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MiniMapInfoMgr
{
    /// <summary>Returns the rows of all mini-maps, by the id of their map.</summary>
    public Dictionary<int, MiniMapInfo> GetAll() => aMiniMapInfoList._List;
}
