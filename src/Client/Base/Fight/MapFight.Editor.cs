using Vantor.Game.Building;
using Vantor.Game.GameResources;
using Vantor.Sys.Building;

namespace Vantor.Game.Map;

/// <content>The part for the dungeon editor, a developer tool that can put heroes and buildings anywhere.</content>
public sealed partial class MapFight
{
    /// <summary>Puts a hero or a building on the field. Returns null for an unknown hero or building.</summary>
    /// <param name="markID">Id for the new building. Not used for a hero.</param>
    /// <param name="plot">Width of the plot under a hero, in cells; 0 for none. With a negative width, the plot is invisible.</param>
    /// <param name="existing">An object to use instead of creating a new hero.</param>
    public SceneObject? addUnit(ulong userId, int markID, int tableId, short x, short y, short level, E_Entity kind, E_PlotSize plot, SceneObject? existing) =>
        kind switch
        {
            E_Entity.Hero => AddHero(tableId, x, y, plot, existing),
            E_Entity.Build => AddBuilding(userId, markID, tableId, x, y, level),
            _ => null,
        };

    private SceneObject? AddHero(int heroId, short x, short y, E_PlotSize plot, SceneObject? hero)
    {
        const int groveGround = 1; // the look of the ground on islands of the grove race
        if (hero == null)
        {
            hero = ResourcesMgr.GetInstance().GetHeroAssetInfo(heroId) is { } asset ? ResourcesManager.Instance.Instantiate(asset) : null;
        }
        if (hero == null)
        {
            return null;
        }
        hero.Name = "Hero" + GridName.Of(x, y);
        hero.Tag = BuildingParts.ModelName;
        hero.Transform.Position = new Vector3(x * gridSize.X, 0, y * gridSize.Y);
        hero.Transform.EulerAngles = new Vector3(0, 180, 0);
        if (plot != E_PlotSize.E_None)
        {
            var ground = new SceneObject(hero.Name, new Transform()) { Tag = hero.Tag };
            ground.Transform.Position = hero.Transform.Position;
            hero.Transform.SetParent(ground.Transform);
            _buildings.OpenGridPlotNoAsync(ground, new Vector2((int)plot), EmptyPlot: plot < E_PlotSize.E_None, look: groveGround, heroId);
        }
        return hero;
    }

    private SceneObject? AddBuilding(ulong userId, int markID, int tableId, short x, short y, short level)
    {
        if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(tableId) is not { } info)
        {
            return null;
        }
        var size = new Vector2(info.Width, info.Height);
        // Adds the building to the grid of the player's island. If its position is outside of this grid, uses the larger grid of battles.
        if (x < mapData.mapWidth && y < mapData.mapHeight)
        {
            mapData.SetGlLs(markID, tableId, x, y, statue: 0, level, size, info.NoBlock);
        }
        else if (!Construction.IsSmallBuilding(info))
        {
            mapData.SetGlLsFight(markID, tableId, x, y, statue: 0, level, info.NoBlock, size, userId);
        }
        var building = _buildings.AddBuilding(mapData.MapObj[MapData.BuildingsObject]!.Transform, size, new Vector2(x, y), tableId, level, info.NoBlock);
        building.Name = markID.ToString();
        building.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        if (userId == battleData?.ownerUID && !Construction.IsSmallBuilding(info))
        {
            // In a battle, marks on the buildings show where heroes can't land. The marks of the player's own buildings are invisible.
            _buildings.AddColorPlace(building, size, isMyPlot: true);
            _landingMarks.CollectMark(building.Transform, markID);
        }
        return building;
    }
}
