using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class MapLayoutView
{
    /// <summary>Moves a building to another place. Removes the heroes and small buildings that stand on the building.</summary>
    public virtual void EditBuilding(SM_AddBuilding building)
    {
        DelBuilding(building.SeverID);
        PlaceBuilding(building);
        UpdatePlants(); // hides the plants below the building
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
            Array.ForEach(heroes, hero => AddHero1(cell.SeverID, hero, cell.posX, cell.posY));
        }
    }

    /// <summary>
    /// Handles the server's answer about a new building, or its refusal of an upgrade. Meant for the guild's territory, because building in a layout needs
    /// no answer.
    /// </summary>
    /// <param name="IsCreate">Whether the server has accepted the new building.</param>
    /// <param name="building">The building; can be null if a new building was refused.</param>
    public virtual void SeverConfirmBuilding(bool IsCreate, SM_AddBuilding? building)
    {
        var isUpgradeRefused = !IsCreate && building is { Level: > 0 };
        if (IsCreate && building != null && InfoOf(building.BuildingID) is { } info)
        {
            building.Level = 0;
            SetGlLs(building, info); // enters the new building into the grid
        }
        else if (isUpgradeRefused)
        {
            Log.Info("多次点击升级"); // "Upgrade clicked several times"
            _mapLayoutBuildingMove.DownMove(); // puts down a held building
        }
        else
        {
            ConfirmBuilding(create: false); // removes the new building
        }
    }
}
