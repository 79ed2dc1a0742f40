using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <summary>Finds the screen positions for the buttons, countdowns and tips of buildings.</summary>
public sealed class BuildingUIController : Sys_Singleton<BuildingUIController>
{
    /// <summary>Returns the screen position for the buttons of a building.</summary>
    /// <param name="ServerId">Id of the building on its island; -1 for the object in <paramref name="newGridbuildingCreate"/>.</param>
    /// <param name="mapObj">Parent of all buildings.</param>
    /// <param name="glLs">The cells of the ground.</param>
    /// <param name="can">The canvas in whose units the position is.</param>
    /// <param name="newGridbuildingCreate">The selected object, such as a building that is being placed; null for none.</param>
    /// <param name="direction">True for a position below the building, false for one above it.</param>
    /// <param name="specialBuilding">Whether the selected object isn't a building, but for example the shop. The buttons then appear at its own position.</param>
    public Vector2 GetPositionUI(
        int ServerId, Transform mapObj, MapGridData[,] glLs, Camera mainCamera, Canvas can, SceneObject? newGridbuildingCreate, bool direction, bool specialBuilding)
    {
        var building = newGridbuildingCreate == null ? null : newGridbuildingCreate.Transform;
        if (ServerId != -1)
        {
            building = FindBuilding(mapObj, ServerId);
            if (building == null && FindCell(glLs, ServerId) != null)
            {
                Log.Error("未找到相关建筑"); // "The building wasn't found."
            }
        }
        var anchor = building;
        if (building != null && !(specialBuilding && ServerId == -1))
        {
            anchor = building.Find(direction ? BuildingParts.PointBelow : BuildingParts.PointAbove);
        }
        return ToCanvas(anchor == null ? Vector2.Zero : ToScreen(anchor.Position, mainCamera), can);
    }

    /// <summary>Returns the screen position for the countdowns and tips of a building; (0, 0) if the building or its model isn't there.</summary>
    /// <param name="ServerId">Id of the building on its island; -1 if <paramref name="mapObj"/> is the object itself.</param>
    /// <param name="glLs">Not used.</param>
    /// <param name="type">0 for the player's island, 1 for a layout or a visited island. With other values, no building is found.</param>
    public Vector2 GetVerticesUI(int ServerId, Transform mapObj, MapGridData[,] glLs, Camera mainCamera, Canvas can, int type)
    {
        var tipPoint = type is 0 or 1 || ServerId == -1 ? FindTipPoint(ServerId, mapObj) : null;
        return tipPoint == null ? Vector2.Zero : GetScreenPosition(tipPoint, mainCamera, can);
    }

    /// <summary>Returns the screen position for the tips of a guild's building.</summary>
    public Vector2 GetVerticesUIGuild(int ServerId, Transform mapObj, BaseGrid ground, Camera mainCamera, Canvas can)
    {
        var building = ServerId == -1 ? null : FindBuilding(mapObj, ServerId);
        var model = building == null ? null : building.Find(BuildingParts.Model);
        if (model == null)
        {
            return Vector2.Zero;
        }
        // A lifted building isn't in the grid: its record comes from GetCreateBuildingInfo.
        var cell = ground.Find(ServerId) is { } firstCell && firstCell.SeverID == ServerId ? firstCell : MapData.GetInstance().GetCreateBuildingInfo();
        return ToCanvas(ToScreen(model.Position + new Vector3(0, GetTipHeight(model, cell.buildingID), 0), mainCamera), can);
    }

    /// <summary>Returns 8.5% of the height of a model's mesh; 0 without a mesh. The tips of a guild's building are raised by this.</summary>
    public static float ShowVertex(SceneObject go)
    {
        const float heightFactor = 0.085f;
        return go.TryGetComponent<MeshRenderer>(out var shape) && shape.Mesh != null ? shape.Mesh.Bounds.Size.Y * heightFactor : 0;
    }

    /// <summary>Returns how high above the foot of a guild's building its tips are shown, in the units of the model.</summary>
    internal static float GetTipHeight(Transform model, int buildingID)
    {
        var rise = ShowVertex(model.Owner);
        for (var i = 0; i < model.ChildCount; i++)
        {
            rise = MathF.Max(rise, ShowVertex(model.Child(i).Owner));
        }
        const int tableUnit = 2; // a height of 1 in the table is 2 in the units of the model
        var byTable = rise + (tableUnit * (SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(buildingID)?.Height ?? 0));
        return MathF.Max(byTable, model.InverseTransformPoint(GetTipPoint(model).Position).Y);
    }

    /// <summary>Returns the point above a building at which its countdowns and tips are shown, or null.</summary>
    /// <param name="serverId">Id of the building on its island; -1 if <paramref name="mapObj"/> is the object itself.</param>
    internal Transform? FindTipPoint(int serverId, Transform mapObj)
    {
        if (serverId == -1)
        {
            return mapObj.Find(BuildingParts.TipPoint);
        }
        var building = FindBuilding(mapObj, serverId);
        var model = building == null ? null : building.Find(BuildingParts.Model);
        return model == null ? null : GetTipPoint(model);
    }

    /// <summary>Returns an object's position on the screen, in the canvas's coordinates.</summary>
    internal static Vector2 GetScreenPosition(Transform thing, Camera camera, Canvas canvas) => ToCanvas(ToScreen(thing.Position, camera), canvas);

    private static Transform? FindBuilding(Transform mapObj, int serverId)
    {
        var building = BuildingIdentity.Find(mapObj, serverId);
        return building == null ? null : building.Transform;
    }

    /// <summary>Returns the point above a model's roof at which countdowns and tips are shown; the model itself if it has no such point.</summary>
    internal static Transform GetTipPoint(Transform model)
    {
        var tipPoint = FindLastTipPoint(model);
        return tipPoint == null ? model : tipPoint;
    }

    /// <summary>Returns the last point for countdowns and tips in a part of a model, or null. Called every frame while a tip is shown, so it must be fast.</summary>
    private static Transform? FindLastTipPoint(Transform part)
    {
        for (var i = part.ChildCount - 1; i >= 0; i--)
        {
            var tipPoint = FindLastTipPoint(part.Child(i));
            if (tipPoint != null)
            {
                return tipPoint;
            }
        }
        return part.Owner.Name == BuildingParts.TipPoint ? part : null;
    }

    private static MapGridData? FindCell(MapGridData[,] grid, int serverId)
    {
        foreach (var cell in grid)
        {
            if (cell.SeverID == serverId)
            {
                return cell;
            }
        }
        return null;
    }

    private static Vector2 ToScreen(Vector3 point, Camera camera)
    {
        var screen = camera.WorldToScreenPoint(point);
        return new Vector2(screen.X, screen.Y);
    }

    private static Vector2 ToCanvas(Vector2 screen, Canvas canvas) => canvas.RectTransform.FromScreen(screen);
}
