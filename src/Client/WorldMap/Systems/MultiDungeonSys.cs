using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>Dungeons for teams. So far nobody gets there.</summary>
public sealed class MultiDungeonSys : Sys_Singleton<MultiDungeonSys>, IMapSys<MultiDungeonMap>
{
    public MultiDungeonMap? map { get; private set; }

    /// <summary>The dungeon whose map is held; -1 for none.</summary>
    public int dungeonId { get; private set; } = -1;

    public bool hasSelfUser { get; set; }

    public void SetMap(MultiDungeonMap? newMap) => map = newMap;
}
