namespace Vantor.Game.WorldMap;

/// <content>
/// Ready for use, called by nothing yet. A position called "UIFakePos" is a cell of the mini-map, whose side length in the scene is <c>hCellSize</c>.
/// </content>
public abstract partial class MapBase
{
    public WorldMapView view => logic.view;

    /// <summary>Returns the point of the scene at which a cell begins: its corner with the smallest coordinates on the grid.</summary>
    public Vector3 GetCellBeginClientWorldPosByCellPos(Vector2Int cell) => Grid.GetCellBeginWorldPosByCellPos(cell.x, cell.y);

    /// <summary>Returns the middle of a mini-map cell, as a position in the scene.</summary>
    public Vector3 GetClientWorldPosByUIFakePos(Vector2Int position) => new Vector3(position.x + 0.5f, 0, position.y + 0.5f) * data.hCellSize;

    /// <summary>Moves the camera to the middle of a mini-map cell.</summary>
    public void LocateHomePosByFakeUIPos(Vector2Int position) => LocatePosByClientPos(GetClientWorldPosByUIFakePos(position));
}
