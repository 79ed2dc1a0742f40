namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the scenes of dungeons that several players enter together.</summary>
public sealed class DungeonSceneInfoMgr
{
    public DungeonSceneInfoList aDungeonSceneInfoList = SchemeTable.CreateEmpty<DungeonSceneInfoList>();

    public DungeonSceneInfo? GetDungeonSceneInfo(int Id) => aDungeonSceneInfoList.List.GetValueOrDefault(Id);
}
