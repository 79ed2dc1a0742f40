using System.Diagnostics.CodeAnalysis;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of dungeons: ready-made islands for battles. The dungeon editor changes the table in memory.</summary>
public sealed class DungeonInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public DungeonInfoList aDungeonInfoList = new();

    public DungeonInfo? GetDungeonInfo(int Id) => aDungeonInfoList._List.GetValueOrDefault(Id);

    /// <summary>Looks for a dungeon. Returns false if there is none with this id.</summary>
    public bool EnsureDungeonInfo(int Id, [NotNullWhen(true)] out DungeonInfo? info) => aDungeonInfoList._List.TryGetValue(Id, out info);

    public DungeonInfoList GetDungeonInfos() => aDungeonInfoList;

    /// <summary>Adds a dungeon. Its id must not be in use.</summary>
    public void AddNewDungeonInfo(int Id, DungeonInfo info) => aDungeonInfoList._List.Add(Id, info);

    public void RemoveDungeronInfo(int Id) => aDungeonInfoList._List.Remove(Id);
}
