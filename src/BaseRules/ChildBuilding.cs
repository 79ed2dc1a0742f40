namespace Vantor.Game.Map;

/// <summary>A small building. It covers no cells of its own, but stands on another building.</summary>
public readonly record struct ChildBuilding(int SeverID, int BuildingID, short posX, short posY, short statue, short Level);
