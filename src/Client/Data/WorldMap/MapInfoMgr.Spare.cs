namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MapInfoMgr
{
    public MapInfo? GetMapInfo(int Id) => aMapInfoList._List.GetValueOrDefault(Id);
}
