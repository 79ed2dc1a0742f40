namespace Vantor.Game.WorldMap;

/// <content>
/// These members are ready for use, but nothing calls them yet. In names, "UIFakePos" stands for the coordinates that the mini-map shows.
/// </content>
public abstract partial class MapBase
{
    public WorldMapView view => logic.view;

    /// <summary>Returns the point of the scene at which a cell begins: its corner with the smallest coordinates on the grid.</summary>
    public Vector3 GetCellBeginClientWorldPosByCellPos(Vector2Int cell) => Grid.GetCellBeginWorldPosByCellPos(cell.x, cell.y);

    /// <summary>Converts coordinates that the mini-map shows to a point in the scene.</summary>
    public Vector3 GetClientWorldPosByUIFakePos(Vector2Int position) => new Vector3(position.x + 0.5f, 0, position.y + 0.5f) * data.hCellSize;

    /// <summary>Moves the camera to coordinates that the mini-map shows.</summary>
    public void LocateHomePosByFakeUIPos(Vector2Int position) => LocatePosByClientPos(GetClientWorldPosByUIFakePos(position));
}
