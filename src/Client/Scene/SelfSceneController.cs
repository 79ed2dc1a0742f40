using LoginMsg;
using Vantor.Game.Map;
using Vantor.Sys.Activity.OperatingActivities;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Hero;
using Vantor.Sys.LayoutManager;
using Vantor.Sys.Solider;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Controller.Scene;

/// <summary>The player's own island. Connects the systems that store its buildings and heroes with the view that shows them.</summary>
public sealed partial class SelfSceneController : Sys_Singleton<SelfSceneController>, ISceneController
{
    // What is ready. Buildings appear when the scene and their data are there; heroes and soldiers need the buildings and their own data.
    private bool SceneInited;
    private bool BuildingInited;
    private bool HeroInited;
    private bool SoliderInited;

    /// <summary>The view of the island. Created at the first visit, and then kept.</summary>
    private MapView? _MapView;

    public SelfSceneController()
    {
        Hear<SM_AddBuilding?>(SysMessageTypes.SMT_CreateMoveBuilding, On_SMT_CreateMoveBuilding);
        Hear<SM_AddBuilding>(SysMessageTypes.SMT_MoveBuilding, On_SMT_MoveBuilding);
    }

    /// <summary>Id of the island's surroundings in MapRes.json.</summary>
    public int HomeMapId { get; private set; }

    /// <param name="MapId">Id of the island's surroundings in MapRes.json.</param>
    public void OpenScene(short MapId)
    {
        _MapView = MapView.GetInstance();
        MapData.GetInstance().SetDisplayTimeLimitShop(OperatingActivitiesSys.GetInstance().HasActivites()); // the shop of limited-time events
        _MapView.MapInit(MapId);
        if (SceneInited)
        {
            return;
        }
        HomeMapId = MapId;
        SceneInited = true;
        _ShowBuilding();
        _ShowHero();
    }

    /// <summary>Closes the island. When it is opened again, the view restores the buildings and heroes itself.</summary>
    /// <param name="closeGame">Whether the player leaves the game. Then nothing is kept.</param>
    public void CloseScene(bool closeGame)
    {
        SceneInited = false;
        BuildingInited = false;
        HeroInited = false;
        SoliderInited = false;
        CanCreateBuilding = true;
        _MapView.IfThere(view => view.CloseMap(closeGame));
    }

    /// <summary>Called when the buildings have been received after a login.</summary>
    public void ShowBuilding()
    {
        BuildingInited = true;
        _ShowBuilding();
        _ShowHero();
    }

    /// <summary>Called when the heroes have been received after a login.</summary>
    public void ShowHero()
    {
        HeroInited = true;
        _ShowHero();
    }

    /// <summary>Called when the soldiers have been received after a login.</summary>
    public void ShowSolider()
    {
        SoliderInited = true;
        _ShowSolider();
    }

    /// <summary>Moves all buildings to their places in the layout that is now in use.</summary>
    public void UpdateCurLayout()
    {
        if (_MapView == null)
        {
            return;
        }
        var buildings = new List<SM_AddBuilding>();
        var layout = LayoutManagerSys.GetInstance().GetLayout(LayoutManagerSys.GetInstance().CurLayoutId);
        foreach (var entry in layout?.Data ?? [])
        {
            if (GetBuildingData((int)entry.IndexID) is { } building)
            {
                building.PosX = (ushort)entry.PosX;
                building.PosY = (ushort)entry.PosY;
                buildings.Add(GetSM_AddBuilding(building));
            }
        }
        if (buildings.Count == 0)
        {
            return; // the layout is unknown, so no building is moved
        }
        Post(SysMessageTypes.SMT_Builidng_CloseResourceTip);
        _MapView.EmptyInteriorGrid();
        _MapView.AddBuilding([.. buildings], pos: 0); // pos isn't used
        _MapView.StationHeroesWithoutArrivalEffect(_ShowHero2); // the heroes return to their buildings
        // The buildings have new models, so the flags on hero camps must be raised again.
        foreach (var camp in buildings.Where(static building => BuildingSys.GetInstance().GetHeroBaseStatus(building.SeverID) != 0))
        {
            SetBuildingFlag((uint)camp.SeverID, (uint)BuildingSys.GetInstance().GetHeroBaseStatus(camp.SeverID));
        }
        ResourceBuildingSys.GetInstance().ReportBuildingStoreInfo(); // shows the tips over buildings with resources to collect
        Post(SysMessageTypes.SMT_Hero_Refresh);
        BuildingSys.GetInstance().CheckBuildingUpdate(notifiesScreens: true); // marks the buildings that can be upgraded
    }

    /// <summary>Stations a hero in a building.</summary>
    /// <param name="BaseId">The building's id on the island.</param>
    public void AddHero(int BaseId, int HeroId) => _MapView.IfThere(view => view.AddHero(BaseId, HeroId, PosX: 2, PosY: 4)); // the position isn't used

    /// <summary>Removes the hero from a building.</summary>
    /// <param name="ServerId">The building's id on the island.</param>
    public void RemoveHero(int ServerId) => _MapView.IfThere(view => view.DelHero(ServerId));

    /// <summary>Stations soldiers in a building. Their number depends on their level.</summary>
    /// <param name="BaseId">The building's id on the island.</param>
    /// <param name="StarId">The soldiers' level.</param>
    public void AddSolider(int BaseId, int SoldierId, ushort StarId)
    {
        if (SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(SoldierId, StarId)?.aHeroStarInfo is { } star)
        {
            _MapView.IfThere(view => view.AddSoldier(BaseId, SoldierId, PosX: 2, PosY: 4, num: star.Consumption)); // the position isn't used
        }
    }

    /// <summary>Removes the soldiers from a building.</summary>
    /// <param name="BaseId">The building's id on the island.</param>
    public void RemoveSolider(int BaseId, int SoldierId) => _MapView.IfThere(view => view.AddSoldier(BaseId, SoldierId, PosX: 2, PosY: 4, num: 0));

    /// <summary>Describes a building for the view.</summary>
    private static SM_AddBuilding GetSM_AddBuilding(BuildingData building) => new()
    {
        BuildingID = building.BuildingId,
        SeverID = building.IndexId,
        Level = building.Level,
        posX = (short)building.PosX,
        posY = (short)building.PosY,
        statue = (short)(building.EndTime > 0 ? 1 : 0), // 1 while it is being built or upgraded
    };

    /// <summary>Adds the buildings to the island, if the scene and their data are ready.</summary>
    private void _ShowBuilding()
    {
        if (!SceneInited || !BuildingInited)
        {
            return;
        }
        Send(new MSG_REQUEST_CLIENTINITOVER()); // the server now leads the player back into an interrupted battle
        var buildings = BuildingSys.GetInstance().GetCityBuildingInfoList().ToArray(); // a copy, because reading EndTime can sort the list
        if (buildings.Length > 0)
        {
            _MapView!.AddBuilding([.. buildings.Select(GetSM_AddBuilding)], pos: 0);
        }
        BuildingSys.GetInstance().CheckBuildingUpdate(notifiesScreens: true);
    }

    /// <summary>Stations soldiers and heroes in their buildings, if the island and their data are ready.</summary>
    private void _ShowHero()
    {
        _ShowSolider();
        if (SceneInited && HeroInited && BuildingInited)
        {
            _ShowHero2();
        }
    }

    /// <summary>Stations the heroes in their buildings. Only <see cref="_ShowHero"/> checks whether the island and the data are ready.</summary>
    private void _ShowHero2()
    {
        foreach (var hero in HeroSys.GetInstance().GetHeroList())
        {
            if (hero.BaseId > 0)
            {
                AddHero(hero.BaseId, hero.HeroId);
            }
        }
    }

    /// <summary>Stations the soldiers in their buildings, if everything is ready.</summary>
    private void _ShowSolider()
    {
        if (!SceneInited || !SoliderInited || !BuildingInited)
        {
            return;
        }
        foreach (var soldier in SoliderSys.GetInstance().GetSoliderList())
        {
            try
            {
                if (soldier.BaseId > 0)
                {
                    AddSolider(soldier.BaseId, soldier.HeroId, soldier.Star);
                }
            }
            catch (Exception error)
            {
                Log.Error(error, $"soldier {soldier.HeroId} at building {soldier.BaseId}");
            }
        }
    }
}
