namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class DiamondLayoutGridData
{
    /// <summary>Returns the point of the scene at which a cell begins: its corner with the smallest coordinates on the grid.</summary>
    public Vector3 GetCellBeginWorldPosByCellPos(int x, int y) => PointAt(x * cellSize, y * cellSize);
}
