using System.Diagnostics.CodeAnalysis;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The islands that players attack. The layout editor adds and removes some, in memory only.</summary>
public sealed class DungeonInfoMgr
{
    public DungeonInfoList aDungeonInfoList = new();

    public DungeonInfo? GetDungeonInfo(int Id) => aDungeonInfoList._List.GetValueOrDefault(Id);

    public bool EnsureDungeonInfo(int Id, [NotNullWhen(true)] out DungeonInfo? info) => aDungeonInfoList._List.TryGetValue(Id, out info);

    public DungeonInfoList GetDungeonInfos() => aDungeonInfoList;

    /// <summary>The number must be free.</summary>
    public void AddNewDungeonInfo(int Id, DungeonInfo info) => aDungeonInfoList._List.Add(Id, info);

    public void RemoveDungeronInfo(int Id) => aDungeonInfoList._List.Remove(Id);
}
