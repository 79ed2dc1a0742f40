namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class DiamondLayoutGridData
{
    /// <summary>Returns the corner of a cell that is nearest to <see cref="beginWorldPos"/>.</summary>
    public Vector3 GetCellBeginWorldPosByCellPos(int x, int y) => PointAt(x * cellSize, y * cellSize);
}
