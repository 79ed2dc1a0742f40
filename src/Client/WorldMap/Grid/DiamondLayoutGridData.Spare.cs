namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class DiamondLayoutGridData
{
    /// <summary>Returns the scene position of a cell's corner with the smallest coordinates on the grid.</summary>
    public Vector3 GetCellBeginWorldPosByCellPos(int x, int y) => PointAt(x * cellSize, y * cellSize);
}
