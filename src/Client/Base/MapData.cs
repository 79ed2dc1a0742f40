using Vantor.Sys;

namespace Vantor.Game.Map;

/// <summary>The grid of the player's base. So far it is empty.</summary>
public sealed class MapData : Sys_Singleton<MapData>
{
    public MapGridData[,] GetInteriorGrid() => new MapGridData[0, 0];
}
