namespace Vantor.Game.WorldMap;

/// <summary>
/// The names of a place. A client position is a point of the scene; server positions and cells (also called home positions)
/// count along the turned grid; the mini-map counts the upright cells of the map file.
/// </summary>
public abstract partial class MapBase
{
    private DiamondLayoutGridData Grid => data.diamondLayoutGridData;

    public Vector2Int GetServerWorldPosByClientWorldPos(Vector3 point) => Grid.GetServerWorldPosByClientWorldPos(point);

    public Vector3 GetClientWorldPosByServerWorldPos(Vector2Int place) => Grid.GetClientWorldPosByServerWorldPos(place.x, place.y);

    public Vector2Int GetCellPosByClientWorldPos(Vector3 point) => Grid.GetCellPosByClientWorldPos(point);

    public Vector2Int GetCellPosByServerWorldPos(Vector2Int place) => Grid.GetCellPosByServerWorldPos(place.x, place.y);

    /// <summary>The middle of the cell.</summary>
    public Vector2Int GetServerWorldPosByHomePos(Vector2Int cell) => Grid.GetServerWorldPosByHomePos(cell.x, cell.y);

    public Vector3 GetCellCenterClientWorldPosByCellPos(Vector2Int cell) => Grid.GetCenterWorldPosByCellPos(cell.x, cell.y);

    public Vector3 GetCellBeginClientWorldPosByCellPos(Vector2Int cell) => Grid.GetCellBeginWorldPosByCellPos(cell.x, cell.y);

    public Vector2Int GetUIFakePosByClientWorldPos(Vector3 point) => new((int)(point.X / data.hCellSize), (int)(point.Z / data.hCellSize));

    public Vector2Int GetUIFakePosByServerWorldPos(Vector2Int place) => GetUIFakePosByClientWorldPos(GetClientWorldPosByServerWorldPos(place));

    public Vector3 GetClientWorldPosByUIFakePos(Vector2Int place) => new Vector3(place.x + 0.5f, 0, place.y + 0.5f) * data.hCellSize;

    /// <summary>Where the camera looks.</summary>
    public Vector2Int GetCellPosByCurretnViewPos() => GetCellPosByClientWorldPos(WorldMapCameraImpl.GetInstance().currentTargetPosition);

    public Vector2Int GetUIFakePosByCurretnViewPos() => GetUIFakePosByClientWorldPos(WorldMapCameraImpl.GetInstance().currentTargetPosition);

    /// <summary>The camera follows a unit.</summary>
    public void LockCameraLookAtTarget(EUnitType unitType, ulong unitId) => logic.LockCameraLookAtTarget(unitType, unitId);

    public void UnlockCameraLookAtTarget() => logic.UnLockCameraLookAtTarget();

    /// <summary>Looks at a place. The camera then follows nobody any more.</summary>
    public void LocatePosByClientPos(Vector3 point)
    {
        UnlockCameraLookAtTarget();
        WorldMapCameraImpl.GetInstance().SetFollowTarget(point);
    }

    public void LocateHomePosByTruePos(Vector2Int cell) => LocatePosByClientPos(GetCellCenterClientWorldPosByCellPos(cell));

    public void LocatePosByServerPos(Vector2Int place) => LocatePosByClientPos(GetClientWorldPosByServerWorldPos(place));

    public void LocateHomePosByFakeUIPos(Vector2Int place) => LocatePosByClientPos(GetClientWorldPosByUIFakePos(place));
}
