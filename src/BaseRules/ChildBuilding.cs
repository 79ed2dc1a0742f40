namespace Vantor.Game.Map;

/// <summary>A small building. It stands on another building, to which its cells belong.</summary>
/// <param name="SeverID">Id of this one building, see <see cref="MapGridData.SeverID"/>.</param>
/// <param name="BuildingID">The kind of building: its id in the building table.</param>
/// <param name="posX">Column of the building's first cell on the island.</param>
/// <param name="posY">Row of the building's first cell on the island.</param>
/// <param name="statue">1 while the building is under construction or being upgraded, otherwise 0.</param>
/// <param name="Level">The level, counted from 0; -1 during the first construction.</param>
public readonly record struct ChildBuilding(int SeverID, int BuildingID, short posX, short posY, short statue, short Level);
