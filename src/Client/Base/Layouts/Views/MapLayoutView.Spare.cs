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
            Array.ForEach(heroes, hero => AddHero1(cell.SeverID, hero, cell.posX, cell.posY)); // for a hero who consists of several figures, each has an entry
        }
    }

    /// <summary>
    /// Handles the server's answer about a new building or an upgrade. The guild's territory would call this for a refused upgrade, but nothing reports
    /// one yet.
    /// </summary>
    /// <param name="IsCreate">Whether the server has agreed.</param>
    /// <param name="building">The building; null if a new one was refused. New buildings have the level 0.</param>
    public virtual void SeverConfirmBuilding(bool IsCreate, SM_AddBuilding? building)
    {
        if (IsCreate && building != null && InfoOf(building.BuildingID) is { } info)
        {
            building.Level = 0;
            SetGlLs(building, info); // enters the building into the grid
        }
        else if (!IsCreate && building is { Level: > 0 }) // an upgrade was refused
        {
            Log.Info("多次点击升级"); // "Upgrade clicked several times"
            _mapLayoutBuildingMove.DownMove();
        }
        else // a new building was refused
        {
            ConfirmBuilding(create: false); // removes it
        }
    }
}
