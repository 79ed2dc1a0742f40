namespace Vantor.Game.WorldMap;

/// <content>
/// The part that converts positions, and moves the camera to them. A client position is a point in the scene. A server position is a pair of whole
/// numbers, whose axes are turned by 45 degrees. The map is also divided into cells (in names also "HomePos" or "TruePos"). Each cell contains many
/// server positions. The mini-map has other coordinates ("UIFakePos"), whose axes aren't turned. Their unit is <c>hCellSize</c>.
/// </content>
public abstract partial class MapBase
{
    private DiamondLayoutGridData Grid => data.diamondLayoutGridData;

    /// <summary>Returns the server position of a point in the scene.</summary>
    public Vector2Int GetServerWorldPosByClientWorldPos(Vector3 point) => Grid.GetServerWorldPosByClientWorldPos(point);

    /// <summary>Returns the point in the scene at a server position.</summary>
    public Vector3 GetClientWorldPosByServerWorldPos(Vector2Int position) => Grid.GetClientWorldPosByServerWorldPos(position.x, position.y);

    /// <summary>Returns the cell at a point in the scene.</summary>
    public Vector2Int GetCellPosByClientWorldPos(Vector3 point) => Grid.GetCellPosByClientWorldPos(point);

    /// <summary>Returns the cell that contains a server position.</summary>
    public Vector2Int GetCellPosByServerWorldPos(Vector2Int position) => Grid.GetCellPosByServerWorldPos(position.x, position.y);

    /// <summary>Returns the server position of a cell's middle.</summary>
    public Vector2Int GetServerWorldPosByHomePos(Vector2Int cell) => Grid.GetServerWorldPosByHomePos(cell.x, cell.y);

    /// <summary>Returns the point in the scene at the middle of a cell.</summary>
    public Vector3 GetCellCenterClientWorldPosByCellPos(Vector2Int cell) => Grid.GetCenterWorldPosByCellPos(cell.x, cell.y);

    /// <summary>Converts a point in the scene to the coordinates that the mini-map shows.</summary>
    public Vector2Int GetUIFakePosByClientWorldPos(Vector3 point) => new((int)(point.X / data.hCellSize), (int)(point.Z / data.hCellSize));

    /// <summary>Converts a server position to the coordinates that the mini-map shows.</summary>
    public Vector2Int GetUIFakePosByServerWorldPos(Vector2Int position) => GetUIFakePosByClientWorldPos(GetClientWorldPosByServerWorldPos(position));

    /// <summary>Returns the cell at which the camera looks.</summary>
    public Vector2Int GetCellPosByCurretnViewPos() => GetCellPosByClientWorldPos(WorldMapCameraImpl.GetInstance().currentTargetPosition);

    /// <summary>Returns where the camera looks, in the coordinates that the mini-map shows.</summary>
    public Vector2Int GetUIFakePosByCurretnViewPos() => GetUIFakePosByClientWorldPos(WorldMapCameraImpl.GetInstance().currentTargetPosition);

    /// <inheritdoc cref="WorldMapLogic.LockCameraLookAtTarget"/>
    public void LockCameraLookAtTarget(EUnitType unitType, ulong unitId) => logic.LockCameraLookAtTarget(unitType, unitId);

    /// <summary>Makes the camera stop following a unit.</summary>
    public void UnlockCameraLookAtTarget() => logic.UnLockCameraLookAtTarget();

    /// <summary>Moves the camera to a point. The camera stops following a unit.</summary>
    public void LocatePosByClientPos(Vector3 point)
    {
        UnlockCameraLookAtTarget();
        WorldMapCameraImpl.GetInstance().SetFollowTarget(point);
    }

    /// <summary>Moves the camera to the middle of a cell.</summary>
    public void LocateHomePosByTruePos(Vector2Int cell) => LocatePosByClientPos(GetCellCenterClientWorldPosByCellPos(cell));

    /// <summary>Moves the camera to a server position. The camera stops following a unit.</summary>
    public void LocatePosByServerPos(Vector2Int position) => LocatePosByClientPos(GetClientWorldPosByServerWorldPos(position));
}
