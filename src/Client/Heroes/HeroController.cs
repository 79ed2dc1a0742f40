using Vantor.Game.Building;
using Vantor.Game.GameResources;
using Vantor.Game.Map;

namespace Vantor.Game.Role;

/// <summary>
/// Adds and removes guards. These are the hero or the soldiers who are stationed at a building. While a building has guards, <c>ArmySeverID</c> of its
/// first cell is the building's id; otherwise it is -1 or 0.
/// </summary>
public sealed class HeroController : Sys_Singleton<HeroController>
{
    private const string _layoutView = "MapLayout";
    private const string _figureNamePrefix = "Hero";
    private const float _heightAboveGround = 0.04f;

    /// <summary>Adds a guard to a building: a figure and an entry in the grid. Returns the parent of the figure, or null.</summary>
    /// <param name="serverId">Id of the building, here and in the other methods.</param>
    /// <param name="heroId">Id of the hero or soldier.</param>
    /// <param name="x">Column of the building's first cell.</param>
    /// <param name="y">Row of the building's first cell.</param>
    /// <param name="offset">Position of the figure, in cells from the point (x + 1, y + 1).</param>
    /// <param name="layout">"MapView" for the player's island, "MapLayout" for layouts and visits.</param>
    public Transform? AddHero(int serverId, int heroId, int x, int y, Vector2 offset, SceneObject root, string layout)
    {
        var building = BuildingIdentity.Find(root.Transform, serverId);
        var modelParent = building == null ? null : building.Transform.Find(BuildingParts.ModelParent);
        if (modelParent != null)
        {
            var innerCorner = new Vector2(x + 1, y + 1);
            AddFigure(heroId, innerCorner + offset, modelParent);
        }
        if (layout == _layoutView)
        {
            RecordInLayout(serverId, heroId);
        }
        else
        {
            RecordOnOwnIsland(serverId, heroId, x, y);
        }
        return modelParent;
    }

    /// <summary>Removes a building's guards: all figures and the entry in the grid.</summary>
    /// <param name="layout">"MapView" for the player's island, "MapLayout" for layouts and visits.</param>
    public void DelHero(int serverId, SceneObject root, string layout)
    {
        var firstCell = layout == _layoutView ? FindGuarded(MapData.GetInstance().GetMapLayoutGrid(), serverId) : FindOnOwnIsland(serverId);
        if (firstCell == null)
        {
            return;
        }
        if (BuildingIdentity.Find(root.Transform, serverId) is var building && building != null)
        {
            RemoveFigures(building);
        }
        firstCell.ArmySeverID = -1;
    }

    // The next two methods are for the player's island while it isn't shown. They only change its grid.

    /// <summary>Records a guard in the grid of the player's island, without showing a figure. Returns the grid.</summary>
    public MapGridData[,] AddHeroNoGameObject(int serverId, int heroId, int x, int y) =>
        MapData.GetInstance().SetGlLsHeroInfo((short)x, (short)y, serverId, heroId);

    /// <summary>Removes a building's guards from the grid of the player's island. Doesn't change the figures.</summary>
    public void DelHeroNoGameObject(int serverId)
    {
        if (FindGuarded(MapData.GetInstance().GetInteriorGrid(), serverId) is { } firstCell)
        {
            firstCell.ArmySeverID = -1;
        }
    }

    /// <summary>Records a guard in the grid of layouts and visits.</summary>
    private static void RecordInLayout(int serverId, int heroId)
    {
        var data = MapData.GetInstance();
        var (x, y) = ReadCell(data.MapLayoutshowBuildingDic(serverId));
        data.SetMapLayoutGlLsHeroInfo((short)x, (short)y, serverId, heroId);
    }

    /// <summary>Records a guard in the grid of the player's island.</summary>
    private static void RecordOnOwnIsland(int serverId, int heroId, int x, int y)
    {
        var data = MapData.GetInstance();
        var cellName = data.GetInteriorGrid()[x, y].buildingName; // a position such as "12,7"; empty while the player holds the building
        var (firstX, firstY) = ReadCell(cellName);
        data.SetGlLsHeroInfo((short)firstX, (short)firstY, serverId, heroId);
    }

    /// <summary>Reads a cell's position, such as "12,7". If the text is something else, returns the position of the lifted building.</summary>
    private static (int X, int Y) ReadCell(string cellName)
    {
        if (GridName.TryRead(cellName, out var x, out var y))
        {
            return (x, y);
        }
        var liftedBuilding = MapData.GetInstance().GetCreateBuildingInfo();
        return (liftedBuilding.posX, liftedBuilding.posY);
    }

    /// <summary>Returns the first cell of a building on the player's own island; null if there is no such building.</summary>
    private static MapGridData? FindOnOwnIsland(int serverId)
    {
        var cell = MapData.GetInstance().FindBuilding(serverId);
        var isLifted = cell is { SeverID: -1 }; // the former cell of a lifted building is empty
        return isLifted ? MapData.GetInstance().GetCreateBuildingInfo() : cell;
    }

    /// <summary>Returns the first cell of a building; null if the building has no guard.</summary>
    private static MapGridData? FindGuarded(MapGridData[,] grid, int serverId)
    {
        foreach (var cell in grid)
        {
            if (cell.ArmySeverID == serverId)
            {
                return cell;
            }
        }
        return null;
    }

    /// <summary>Returns the ids of the figures that stand for a hero. So far, each hero has one figure, with the same id.</summary>
    internal static IEnumerable<int> GetFigureIds(int heroId)
    {
        // "hero|count;hero|count"; empty for a single hero.
        var team = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(heroId, Star: 1)?.aHeroBaseInfo.Team;
        return string.IsNullOrEmpty(team)
            ? [heroId]
            : team.Split(';')
                .Select(static member => member.Split('|'))
                .SelectMany(static member => Enumerable.Repeat(int.Parse(member[0]), int.Parse(member[1])));
    }

    /// <summary>Removes all figures from a building.</summary>
    internal static void RemoveFigures(SceneObject building)
    {
        var modelParent = building.Transform.Find(BuildingParts.ModelParent);
        for (var i = modelParent == null ? -1 : modelParent.ChildCount - 1; i >= 0; i--)
        {
            var figure = modelParent!.Child(i).Owner;
            if (!figure.Name.StartsWith(_figureNamePrefix, StringComparison.Ordinal))
            {
                continue;
            }
            if (figure.GetComponent<HeroMove>() is var walk && walk != null)
            {
                walk.Stop();
                walk.Enabled = false;
            }
            ResourcesManager.Instance.Destroy(figure);
        }
    }

    /// <param name="position">Position on the ground, in cells.</param>
    private static void AddFigure(int heroId, Vector2 position, Transform parent)
    {
        var asset = ResourcesMgr.GetInstance().GetHeroAssetInfo(heroId);
        var figure = asset == null ? null : ResourcesManager.Instance.Instantiate(asset);
        if (figure == null)
        {
            return;
        }
        var cellSize = MapView.GetInstance().GetGridSize();
        figure.Name = $"{_figureNamePrefix}{heroId}";
        figure.Tag = BuildingParts.ModelName;
        figure.Transform.Position = new Vector3(position.X * cellSize.X, 0, position.Y * cellSize.Y);
        figure.Transform.EulerAngles = new Vector3(0, 180, 0);
        figure.Transform.SetParent(parent);
        figure.Transform.LocalPosition = figure.Transform.LocalPosition with { Y = _heightAboveGround };
        figure.SetLayerRecursively(parent.Owner.Layer);
        if (SceneController.IsIslandLive)
        {
            StartWalking(figure);
        }
    }

    private static void StartWalking(SceneObject figure)
    {
        if (figure.GetComponent<HeroMove>() is var walk && walk != null)
        {
            walk.Enabled = true;
            walk.SetInfo();
            return;
        }
        figure.AddComponent<HeroMove>();
    }
}
