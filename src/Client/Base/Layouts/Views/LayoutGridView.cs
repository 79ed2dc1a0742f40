using System.Collections;
using Vantor.Game.Building;
using Vantor.Game.Role;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <summary>
/// A base that isn't the player's own as it stands: a layout that he arranges, the base of somebody else, or his guild's territory. None
/// of them lives on his own grid, which stays as it is.
/// </summary>
public abstract class LayoutGridView : Component
{
    private const string _figures = "MapLayout";

    protected static readonly Vector3 Gaze = new(45, 45, 0);

    protected readonly MapData _mapData = MapData.GetInstance();

    /// <summary>Holds all buildings.</summary>
    protected SceneObject? mapObj;
    protected SceneObject SkinObject = null!;
    protected Camera mainCamera = null!;
    protected CameraMove cameraMoveClass = null!;
    protected Canvas can = null!;

    protected static BuildingInfoMgr Table => SchemeMgr.singleton.GetBuildingInfoMgr();

    /// <summary>The building whose buttons or tip are shown.</summary>
    protected abstract SceneObject? Chosen { get; }

    /// <summary>The season, as the island's land knows it; null for the home's own.</summary>
    protected virtual Color[]? Trees => null;

    /// <summary>Where the buildings are entered.</summary>
    internal virtual BaseGrid Ground => _mapData.mapLayoutGrid;

    /// <summary>Makes the buildings' objects.</summary>
    internal virtual MapLayoutBuilding Buildings => MapLayoutBuilding.GetInstance();

    /// <summary>What the tables know of a kind of building. Null for none.</summary>
    internal BuildingBaseInfo? InfoOf(int buildingID) => Buildings.InfoOf(buildingID);

    /// <summary>Where the buttons of the chosen building go.</summary>
    public Vector2 GetPositionUI(int ServerId, bool direction) => mapObj == null ? Vector2.Zero : BuildingUIController.GetInstance()
        .GetPositionUI(-1, mapObj.Transform, Ground.Cells, mainCamera, can, Chosen, direction, false);

    /// <summary>Where the tips of a building go.</summary>
    public virtual Vector2 GetVerticesUI(int ServerId) => mapObj == null ? Vector2.Zero : BuildingUIController.GetInstance()
        .GetVerticesUI(ServerId, mapObj.Transform, Ground.Cells, mainCamera, can, 1);

    public virtual void AddBuilding(SM_AddBuilding building, int pos) => Put(building);

    /// <summary>Small buildings come last, so that those on which they stand are there.</summary>
    public void AddBuilding(SM_AddBuilding[] buildings, int pos)
    {
        foreach (var building in buildings.OrderBy(building => InfoOf(building.BuildingID)?.SubType == BuildingParts.OnOtherType))
        {
            Put(building);
        }
        if (mapObj != null)
        {
            ClearLand();
        }
    }

    /// <summary>A hero, or the company of which he consists, on the building that he guards.</summary>
    public virtual int AddHero(int ServerId, int HeroId, short PosX, short PosY)
    {
        PutDown();
        if (mapObj != null && GridName.TryRead(_mapData.MapLayoutshowBuildingDic(ServerId), out var x, out var y))
        {
            _mapData.CloseMapLayoutHeroInfo((short)x, (short)y);
            foreach (var member in HeroController.MembersOf(HeroId))
            {
                AddHero1(ServerId, member, x, y);
            }
        }
        return ServerId;
    }

    /// <summary>One figure more.</summary>
    public int AddHero1(int ServerId, int HeroId, int x, int y)
    {
        HeroController.GetInstance().AddHero(ServerId, HeroId, x, y, Vector2.One, mapObj!, _figures);
        return ServerId;
    }

    public void DelHero(int ServerId)
    {
        PutDown();
        if (mapObj != null)
        {
            HeroController.GetInstance().DelHero(ServerId, mapObj, _figures);
        }
    }

    /// <returns>False when there is no ground in the assets.</returns>
    protected bool Open(int MapID, string root, Vector3 cameraPlace)
    {
        cameraMoveClass = CameraMove.GetInstance();
        var ground = BaseGround.Open(MapID);
        if (ground == null)
        {
            return false;
        }
        SkinObject = ground;
        mainCamera = GetComponent<Camera>()!;
        can = BaseCanvas.Find();
        mapObj = new SceneObject(root);
        Ground.Clear();
        BaseGround.ShowSky(mainCamera, true);
        Buildings.SetGridSize(new Vector2(BaseGrid.CellSize));
        SceneController.Open(this, CameraRules.OverBase with { minY = 60, maxY = cameraMoveClass.Farthest });
        cameraMoveClass.setCameraPosition(cameraPlace, Gaze);
        cameraMoveClass.cameraSetLen();
        StartRoutine(LoadCamera());
        return true;
    }

    protected void Close()
    {
        if (mapObj != null)
        {
            Buildings.DelDic();
            Destroy(mapObj);
            mapObj = null;
            BaseGround.Leave(this);
            SceneController.Close(this);
        }
        Destroy(this);
    }

    /// <summary>Enters a building into the grid, and makes its object. Null where it can't be.</summary>
    protected SceneObject? Put(SM_AddBuilding building)
    {
        if (mapObj == null || InfoOf(building.BuildingID) is not { } info || !IsInside(building, info))
        {
            return null;
        }
        SetGlLs(building, info);
        if (IsCore(building.BuildingID))
        {
            ShowIsland(info.Race, building.Level);
        }
        return Buildings.AddBuilding(mapObj.Transform, building, info);
    }

    /// <summary>Enters a building into the grid.</summary>
    protected virtual void SetGlLs(SM_AddBuilding building, BuildingBaseInfo info)
    {
        if (info.SubType == BuildingParts.OnOtherType)
        {
            _mapData.AddMapLayoutGridSubType(building.SeverID, building.BuildingID, building.posX, building.posY, building.statue, building.Level);
            return;
        }
        _mapData.SetMapLayoutGlLs(building.SeverID, building.BuildingID, building.posX, building.posY, building.statue, building.Level, new Vector2(info.Width, info.Height), info.NoBlock);
    }

    protected sealed override void Frame()
    {
        if (SceneController.Live == this)
        {
            FollowTouches();
        }
    }

    protected abstract void FollowTouches();

    /// <summary>What is in the player's hand stands on no cells, and nobody moves in or out there.</summary>
    protected virtual void PutDown()
    {
    }

    protected virtual bool IsCore(int buildingID) => Table.IsCenterBuilding(buildingID);

    /// <summary>Cells along a side of the island.</summary>
    protected virtual int SideAt(int coreLevel) => _mapData.GetMapSize(coreLevel);

    /// <summary>The core decides how large the island is, and what it looks like.</summary>
    protected virtual void ShowIsland(int race, int level)
    {
        _mapData.SetPlotSkin(race);
        Buildings.SetCloudBG(mainCamera, _mapData.MapObj[2], _mapData.GetPlotSkin());
        var side = SideAt(level);
        cameraMoveClass.SetMapSize(side);
        SkinObject.GetComponent<HomeLand>()!.Show(side, Trees);
    }

    /// <summary>What the grid knows of a building, as a record of its own.</summary>
    protected MapGridData? RecordOf(SceneObject building) => Ground.RecordOf(StandingBuilding.IdOf(building));

    /// <summary>Nothing grows where something stands, or is held.</summary>
    internal void ClearLand(Rect held = default) => SkinObject.GetComponent<HomeLand>()!.Clear(Ground.Cells, held);

    private bool IsInside(SM_AddBuilding building, BuildingBaseInfo info) =>
        building.posX > 0 && building.posY > 0 && building.posX + info.Width <= Ground.Width && building.posY + info.Height <= Ground.Height;

    private IEnumerator LoadCamera()
    {
        yield return Wait.FixedStep;
        cameraMoveClass.cameraSetLen();
    }
}
