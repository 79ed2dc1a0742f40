namespace Vantor.Game.Map;

/// <summary>A small building that takes no cells of its own, but stands on another one's.</summary>
public readonly record struct ChildBuilding(int SeverID, int BuildingID, short posX, short posY, short statue, short Level);
