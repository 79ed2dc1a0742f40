using Vantor.Game.Building;

namespace Vantor.Game.Map;

/// <summary>Finds what the first finger points at on an island.</summary>
internal static class Fingertip
{
    private const float _cellSize = BaseGrid.CellSize;

    /// <summary>The layer mask of lifted buildings. They are drawn over all others, so a touch hits them first.</summary>
    private const int _liftedMask = 1 << BuildingParts.LiftedLayer;

    /// <summary>The screen point of the first finger.</summary>
    public static Vector2 Position
    {
        get
        {
            var point = UserInput.GetInstance().mousePostion(0);
            return new Vector2(point.X, point.Y);
        }
    }

    /// <summary>Returns the building under the finger, or null.</summary>
    public static SceneObject? FindBuilding(Camera camera) => FindBuilding(camera, out _);

    /// <summary>Returns the building whose model or cells are under the finger, or null.</summary>
    /// <param name="hit">The object that was touched, even if it isn't a building; null if there is none.</param>
    public static SceneObject? FindBuilding(Camera camera, out SceneObject? hit)
    {
        var ray = camera.ScreenToRay(Position);
        hit = Picking.Raycast(ray, out var found, layerMask: _liftedMask) || Picking.Raycast(ray, out found) ? found.Owner : null;
        for (var ancestor = hit == null ? null : hit.Transform; ancestor != null; ancestor = ancestor.Parent)
        {
            if (BuildingIdentity.GetId(ancestor.Owner) != BuildingIdentity.None)
            {
                return ancestor.Owner;
            }
        }
        return null;
    }

    /// <summary>
    /// Returns the cell under the finger, rounded to odd coordinates, because buildings can only begin there. Null if the finger points at the sky, or
    /// beyond the corner (0, 0) of the grid.
    /// </summary>
    public static Vector2? FindCell(Camera camera)
    {
        return camera.ScreenToGround(Position) is { } point && (point.X > 0 || point.Z > 0)
            ? new Vector2(ToOddCell(point.X), ToOddCell(point.Z))
            : null;

        // Subtracts half a cell, then rounds down to an odd number of cells. So coordinates from 3.5 to 5.5 cells become 3.
        static float ToOddCell(float coordinate) => (2 * MathF.Floor((MathF.Floor((coordinate / _cellSize) - 0.5f) - 1) / 2)) + 1;
    }
}
