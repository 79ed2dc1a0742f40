namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the maps of team dungeons, which several players enter together.</summary>
public sealed class DungeonSceneInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public DungeonSceneInfoList aDungeonSceneInfoList = SchemeTable.CreateEmpty<DungeonSceneInfoList>();

    public DungeonSceneInfo? GetDungeonSceneInfo(int Id) => aDungeonSceneInfoList.List.GetValueOrDefault(Id);
}
