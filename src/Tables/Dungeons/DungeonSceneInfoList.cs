namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the maps of team dungeons and of the monsters in their areas.</summary>
[Table("DungeonScene.txt")]
public sealed class DungeonSceneInfoList
{
    public Dictionary<int, DungeonSceneInfo> List;
}

public sealed class DungeonSceneInfo
{
    [RowId] public int Id;
    public int DungeonType;
    public int Reset;
    [RowOf(typeof(NPCInfoList))] public int EnterNpc;
    [TextId] public int Name;
    /// <summary>Name of the map file, without ".txt".</summary>
    public string Scene;
    /// <summary>Id of an asset in <see cref="Vantor.Game.GameResources.Data.WorldMapRes"/>.</summary>
    public int Background;
    public string EnterEvent;
    public int BlockAreaId;
    public int BornAreaId;
    [RowOf(typeof(NPCInfoList))] public List<int> ShowList;
    public Dictionary<int, DungeonSceneMonsterInfoList> AreaInfo;
}

public sealed class DungeonSceneMonsterInfoList
{
    public List<DungeonSceneMonsterInfo> MonsterInfos;
}

public sealed class DungeonSceneMonsterInfo
{
    [RowOf(typeof(NPCInfoList))] public int MonsterId;
    public int LandSize;
    public int Number;
}
