namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the maps of team dungeons and of the monsters in their areas.</summary>
[Table("DungeonScene.txt")]
public sealed class DungeonSceneInfoList
{
    public Dictionary<int, DungeonSceneInfo> List;
}

/// <summary>The map of a team dungeon.</summary>
public sealed class DungeonSceneInfo
{
    [RowId] public int Id;
    [Unread] public int DungeonType;
    [Unread] public int Reset;
    [Unread][RowOf(typeof(NPCInfoList))] public int EnterNpc;
    /// <summary>Text id of the dungeon's name.</summary>
    [TextId] public int Name;
    /// <summary>Name of the map file, without ".txt".</summary>
    public string Scene;
    /// <summary>Id of an asset in <see cref="Vantor.Game.GameResources.Data.WorldMapRes"/>.</summary>
    public int Background;
    [Unread] public string EnterEvent;
    [Unread] public int BlockAreaId;
    /// <summary>Id of the area in which players arrive.</summary>
    public int BornAreaId;
    /// <summary>The NPCs and monsters that the mini-map marks.</summary>
    [RowOf(typeof(NPCInfoList))] public List<int> ShowList;
    /// <summary>The monsters, keyed by id of the area.</summary>
    public Dictionary<int, DungeonSceneMonsterInfoList> AreaInfo;
}

/// <summary>The monsters in one area of a team dungeon.</summary>
public sealed class DungeonSceneMonsterInfoList
{
    public List<DungeonSceneMonsterInfo> MonsterInfos;
}

/// <summary>A kind of monster in an area of a team dungeon.</summary>
public sealed class DungeonSceneMonsterInfo
{
    /// <summary>Id of the monster in <see cref="NPCInfoList"/>.</summary>
    [RowOf(typeof(NPCInfoList))] public int MonsterId;
    [Unread] public int LandSize;
    /// <summary>Number of monsters of this kind.</summary>
    public int Number;
}
