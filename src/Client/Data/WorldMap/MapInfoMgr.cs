namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the sizes of maps. Nothing uses it yet.</summary>
public sealed partial class MapInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public MapInfoList aMapInfoList = SchemeTable.CreateEmpty<MapInfoList>();
}
