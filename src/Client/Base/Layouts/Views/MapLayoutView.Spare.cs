using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <content>Ready for use, called by nothing yet.</content>
public partial class MapLayoutView
{
    /// <summary>Moves a building to another place.</summary>
    public virtual void EditBuilding(SM_AddBuilding building)
    {
        DelBuilding(building.SeverID);
        PlaceBuilding(building);
        ClearLand(); // hides the plants below the building
    }

    /// <summary>Changes the island's ground to that of another race of heroes, and rebuilds all buildings and their heroes on it.</summary>
    public void EditPlotSkin(int race)
    {
        RemoveObjects();
        ShowIsland(race, _mapData.GetMapLayoutCenter()?.level ?? 1);
        foreach (var building in GetPlacedBuildings())
        {
            Buildings.AddBuilding(mapObj!.Transform, building, InfoOf(building.BuildingID)!);
        }
        foreach (var cell in _mapData.GetMapLayoutGrid().Cast<MapGridData>().Where(static cell => cell.heroID.Length > 0).ToArray())
        {
            var heroes = cell.heroID;
            _mapData.CloseMapLayoutHeroInfo(cell.posX, cell.posY); // removes the heroes, so that they can be added again
            Array.ForEach(heroes, hero => AddHero1(cell.SeverID, hero, cell.posX, cell.posY)); // adds one figure; some heroes consist of several
        }
    }
}
