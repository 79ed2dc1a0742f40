namespace Vantor.Data.Scheme.Mgr;

/// <summary>The sizes of maps.</summary>
public sealed partial class MapInfoMgr
{
    public MapInfoList aMapInfoList = SchemeTable.Empty<MapInfoList>();
}
