using Vantor.Game.Building;
using Vantor.Game.GameResources;
using Vantor.Game.Map;

namespace Vantor.Game.Role;

/// <summary>Puts figures of heroes and soldiers on the buildings of an island, and records in its grid which hero guards which building.</summary>
public sealed class HeroController : Sys_Singleton<HeroController>
{
    private const string _layoutView = "MapLayout";
    private const string _figureNamePrefix = "Hero";
    private const float _heightAboveGround = 0.04f;

    /// <summary>
    /// Puts a figure on a building, and records it in the grid. Returns the parent of the figure; null if the building has no object.
    /// </summary>
    /// <param name="serverId">Server id of the building.</param>
    /// <param name="x">Column of the building's first cell.</param>
    /// <param name="y">Row of the building's first cell.</param>
    /// <param name="offset">Where the figure stands, in cells from the first cell. One more cell is added along both axes.</param>
    /// <param name="layout">"MapView" for the player's island, "MapLayout" for layouts and visits.</param>
    public Transform? AddHero(int serverId, int heroId, int x, int y, Vector2 offset, SceneObject root, string layout)
    {
        var data = MapData.GetInstance();
        var (buildingX, buildingY) = GetBuildingCorner(serverId, x, y, layout);
        var building = StandingBuilding.Find(root.Transform, serverId);
        var lift = building == null ? null : building.Transform.Find(BuildingParts.Lift); // the parent of the building's visible parts
        var asset = lift == null ? null : ResourcesMgr.GetInstance().GetHeroAssetInfo(heroId);
        var figure = asset == null ? null : ResourcesManager.Instance.Instantiate(asset);
        if (lift != null && figure != null)
        {
            var cell = MapView.GetInstance().GetGridSize();
            figure.Name = $"{_figureNamePrefix}{heroId}";
            figure.Tag = BuildingParts.ModelName;
            figure.Transform.Position = new Vector3((x + offset.X + 1) * cell.X, 0, (y + offset.Y + 1) * cell.Y);
            figure.Transform.EulerAngles = new Vector3(0, 180, 0);
            figure.Transform.SetParent(lift);
            figure.Transform.LocalPosition = figure.Transform.LocalPosition with { Y = _heightAboveGround };
            figure.SetLayerRecursively(lift.Owner.Layer);
            if (SceneController.IsBaseLive)
            {
                StartWalking(figure);
            }
        }
        // Both methods record in their grid that the hero guards the building.
        if (layout == _layoutView)
        {
            data.SetMapLayoutGlLsHeroInfo(buildingX, buildingY, serverId, heroId);
        }
        else
        {
            data.SetGlLsHeroInfo(buildingX, buildingY, serverId, heroId);
        }
        return lift;
    }

    /// <summary>Records in the grid that a hero guards a building, without showing a figure. Returns the grid.</summary>
    public MapGridData[,] AddHeroNoGameObject(int serverId, int heroId, int x, int y) =>
        MapData.GetInstance().SetGlLsHeroInfo((short)x, (short)y, serverId, heroId);

    /// <summary>Removes all figures from a building, and its guard from the grid.</summary>
    /// <param name="serverId">Server id of the building.</param>
    /// <param name="layout">"MapView" for the player's island, "MapLayout" for layouts and visits.</param>
    public void DelHero(int serverId, SceneObject root, string layout)
    {
        var data = MapData.GetInstance();
        var isLayout = layout == _layoutView;
        var building = isLayout ? FindGuarded(data.GetMapLayoutGrid(), serverId) : data.FindBuilding(serverId);
        if (!isLayout && building is { SeverID: -1 }) // the building isn't in the grid while the player moves it
        {
            building = data.GetCreateBuildingInfo(); // the record of the building that is being moved
        }
        if (building == null)
        {
            return;
        }
        if (StandingBuilding.Find(root.Transform, serverId) is var model && model != null)
        {
            RemoveFigures(model);
        }
        building.ArmySeverID = -1; // no guard
    }

    /// <summary>Removes a building's guard from the grid. Doesn't change the figures.</summary>
    public void DelHeroNoGameObject(int serverId)
    {
        if (FindGuarded(MapData.GetInstance().GetInteriorGrid(), serverId) is { } building)
        {
            building.ArmySeverID = -1; // no guard
        }
    }

    /// <summary>Returns the ids of the figures that represent a hero: usually only the hero, but some heroes are a whole team.</summary>
    internal static IEnumerable<int> MembersOf(int heroId)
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
        var lift = building.Transform.Find(BuildingParts.Lift);
        for (var i = lift == null ? -1 : lift.ChildCount - 1; i >= 0; i--)
        {
            var figure = lift!.Child(i).Owner;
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

    /// <summary>Returns the position of a building's first cell, which also records the guard.</summary>
    private static (short X, short Y) GetBuildingCorner(int serverId, int x, int y, string layout)
    {
        var data = MapData.GetInstance();
        if (layout == _layoutView)
        {
            if (GridName.TryRead(data.MapLayoutshowBuildingDic(serverId), out var layoutX, out var layoutY))
            {
                return ((short)layoutX, (short)layoutY);
            }
        }
        else if (GridName.TryRead(data.GetInteriorGrid()[x, y].buildingName, out var buildingX, out var buildingY))
        {
            return ((short)buildingX, (short)buildingY);
        }
        var held = data.GetCreateBuildingInfo(); // the grid doesn't contain a building while the player places or moves it
        return (held.posX, held.posY);
    }

    /// <summary>Returns the first cell of a building that has a guard; null if it has none.</summary>
    private static MapGridData? FindGuarded(MapGridData[,] grid, int serverId)
    {
        foreach (var cell in grid)
        {
            if (cell.ArmySeverID == serverId) // a guard is recorded with the id of its building
            {
                return cell;
            }
        }
        return null;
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
