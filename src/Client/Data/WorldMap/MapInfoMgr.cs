namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the sizes of maps.</summary>
public sealed partial class MapInfoMgr
{
    public MapInfoList aMapInfoList = SchemeTable.CreateEmpty<MapInfoList>();
}
