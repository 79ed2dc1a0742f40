namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class DiamondLayoutGridData
{
    /// <summary>Returns the corner of a cell with the smallest coordinates on the grid, as a position in the scene.</summary>
    public Vector3 GetCellBeginWorldPosByCellPos(int x, int y) => PointAt(x * cellSize, y * cellSize);
}
