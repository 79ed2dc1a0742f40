using System.Collections;
using Vantor.Game.Building;
using Vantor.Game.Role;
using Vantor.Sys.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <summary>
/// Base class for the views of a layout, of another player's island, or of the guild's territory. A layout is a plan of where the island's buildings stand.
/// </summary>
public abstract class LayoutGridView : Component
{
    /// <summary>Tells <see cref="HeroController"/> to use the grid of layouts and visits.</summary>
    private const string _layoutGrid = "MapLayout";

    /// <summary>Position of a hero on a building, as the argument "offset" of <see cref="HeroController.AddHero"/>.</summary>
    private static readonly Vector2 _heroOffset = Vector2.One;

    protected static readonly Vector3 CameraAngles = new(45, 45, 0);

    protected readonly MapData _mapData = MapData.GetInstance();

    /// <summary>Parent of all buildings.</summary>
    protected SceneObject? mapObj;

    /// <summary>The ground under the buildings.</summary>
    protected SceneObject SkinObject = null!;
    protected Camera mainCamera = null!;
    protected CameraMove cameraMoveClass = null!;

    /// <summary>The canvas with the screens, in whose coordinates the positions of buttons and tips are given.</summary>
    protected Canvas can = null!;

    protected static BuildingInfoMgr Table => SchemeMgr.singleton.GetBuildingInfoMgr();

    /// <summary>The selected building, whose buttons or tip are shown; null for none.</summary>
    protected abstract SceneObject? SelectedBuilding { get; }

    /// <summary>The colours of the trees; null for the usual colours.</summary>
    protected virtual Color[]? TreeColors => null;

    /// <summary>The grid that contains the buildings.</summary>
    internal virtual BaseGrid Grid => _mapData.mapLayoutGrid;

    /// <summary>The controller that creates and removes the objects of the buildings.</summary>
    internal virtual MapLayoutBuilding Buildings => MapLayoutBuilding.GetInstance();

    /// <summary>Returns the table row for a kind of building, or null.</summary>
    internal BuildingBaseInfo? InfoOf(int buildingID) => Buildings.InfoOf(buildingID);

    /// <summary>Returns the screen position for the buttons of the selected building.</summary>
    /// <param name="ServerId">Not used.</param>
    /// <param name="direction">True for a position below the building, false for one above it.</param>
    public virtual Vector2 GetPositionUI(int ServerId, bool direction) => mapObj == null ? Vector2.Zero : BuildingUIController.GetInstance()
        .GetPositionUI(ServerId: -1, mapObj.Transform, Grid.Cells, mainCamera, can, SelectedBuilding, direction, specialBuilding: false); // -1: the selected one

    /// <summary>Returns the screen position above a building's roof, where its tips are shown.</summary>
    public virtual Vector2 GetVerticesUI(int ServerId) => mapObj == null ? Vector2.Zero : BuildingUIController.GetInstance()
        .GetVerticesUI(ServerId, mapObj.Transform, Grid.Cells, mainCamera, can, type: 1); // 1: not the player's own island

    /// <summary>Adds a building.</summary>
    /// <param name="pos">Not used.</param>
    public virtual void AddBuilding(SM_AddBuilding building, int pos) => PlaceBuilding(building);

    /// <summary>Adds buildings. Small ones come last, because they stand on others.</summary>
    /// <param name="pos">Not used.</param>
    public void AddBuilding(SM_AddBuilding[] buildings, int pos)
    {
        foreach (var building in buildings.OrderBy(building => Construction.IsSmallBuilding(InfoOf(building.BuildingID))))
        {
            PlaceBuilding(building);
        }
        if (mapObj != null)
        {
            UpdatePlants();
        }
    }

    /// <summary>Stations a hero in a building, and returns the building's id.</summary>
    /// <param name="PosX">Not used.</param>
    /// <param name="PosY">Not used.</param>
    public virtual int AddHero(int ServerId, int HeroId, short PosX, short PosY)
    {
        PutDownHeldBuilding();
        var firstCell = _mapData.MapLayoutshowBuildingDic(ServerId); // as text, "x,y"
        if (mapObj != null && GridName.TryRead(firstCell, out var x, out var y))
        {
            _mapData.CloseMapLayoutHeroInfo((short)x, (short)y); // removes the former hero
            foreach (var figureId in HeroController.GetFigureIds(HeroId))
            {
                AddHero1(ServerId, figureId, x, y);
            }
        }
        return ServerId;
    }

    /// <summary>Adds a hero to the building whose first cell is (x, y). Other heroes stay there. Returns the building's id.</summary>
    public int AddHero1(int ServerId, int HeroId, int x, int y)
    {
        HeroController.GetInstance().AddHero(ServerId, HeroId, x, y, _heroOffset, mapObj!, _layoutGrid);
        return ServerId;
    }

    /// <summary>Removes the heroes from a building, given by its id.</summary>
    public void DelHero(int ServerId)
    {
        PutDownHeldBuilding();
        if (mapObj != null)
        {
            HeroController.GetInstance().DelHero(ServerId, mapObj, _layoutGrid);
        }
    }

    /// <summary>Opens the view. Returns false if the assets don't contain the island's ground.</summary>
    /// <param name="MapID">Id of the landscape around the island, in MapRes.json.</param>
    /// <param name="root">Name for the parent of all buildings.</param>
    protected bool Open(int MapID, string root, Vector3 cameraPosition)
    {
        cameraMoveClass = CameraMove.GetInstance();
        var ground = IslandGround.Show(MapID);
        if (ground == null)
        {
            return false;
        }
        SkinObject = ground;
        mainCamera = GetComponent<Camera>()!;
        can = BaseCanvas.Find();
        mapObj = new SceneObject(root);
        Grid.Clear();
        IslandGround.ShowSky(mainCamera, isShown: true);
        Buildings.SetGridSize(new Vector2(BaseGrid.CellSize));
        SceneController.Open(this, CameraRules.OverIsland with { minY = 60, maxY = cameraMoveClass.MaxHeight });
        cameraMoveClass.setCameraPosition(cameraPosition, CameraAngles);
        cameraMoveClass.cameraSetLen(); // updates the camera's limits
        StartRoutine(LoadCamera()); // updates them again when the new position has taken effect
        return true;
    }

    /// <summary>Closes the view and removes its component.</summary>
    protected void Close()
    {
        if (mapObj != null)
        {
            Buildings.DelDic(); // destroys the effects on buildings
            Destroy(mapObj);
            mapObj = null;
            IslandGround.HideUnlessUsed(this);
            SceneController.Close(this);
        }
        Destroy(this);
    }

    /// <summary>Enters a building into the grid and creates its object. Returns null if the kind or position is invalid.</summary>
    protected SceneObject? PlaceBuilding(SM_AddBuilding building)
    {
        if (mapObj == null || InfoOf(building.BuildingID) is not { } info || !IsInside(building, info))
        {
            return null;
        }
        SetGlLs(building, info);
        if (IsCore(building.BuildingID))
        {
            ShowIsland(info.Race, building.Level);
            cameraMoveClass.SetMapSize(Table.GetCameraArea(building.BuildingID, building.Level, GetSideLength(building.Level)));
        }
        return Buildings.AddBuilding(mapObj.Transform, building, info);
    }

    /// <summary>Enters a building into the cells of the grid, which the code calls "GlLs".</summary>
    protected virtual void SetGlLs(SM_AddBuilding building, BuildingBaseInfo info)
    {
        if (Construction.IsSmallBuilding(info))
        {
            _mapData.AddMapLayoutGridSubType(building.SeverID, building.BuildingID, building.posX, building.posY, building.statue, building.Level);
            return;
        }
        var size = new Vector2(info.Width, info.Height);
        _mapData.SetMapLayoutGlLs(building.SeverID, building.BuildingID, building.posX, building.posY, building.statue, building.Level, size, info.NoBlock);
    }

    protected sealed override void Frame()
    {
        if (SceneController.Live == this && !Input.IsWheelTurning)
        {
            FollowTouches();
        }
    }

    /// <summary>Handles the touches. Called every frame while this view is live, unless the player turns the mouse wheel.</summary>
    protected abstract void FollowTouches();

    /// <summary>Puts down the building that the player holds. Until then, it isn't in the grid, so its heroes can't be changed.</summary>
    protected virtual void PutDownHeldBuilding()
    {
    }

    protected virtual bool IsCore(int buildingID) => Table.IsCenterBuilding(buildingID);

    /// <summary>Returns the island's side length in cells, for a level of the core.</summary>
    protected virtual int GetSideLength(int coreLevel) => _mapData.GetMapSize(coreLevel);

    /// <summary>Sets the island's size and look, which depend on the core.</summary>
    protected virtual void ShowIsland(int race, int level)
    {
        _mapData.SetPlotSkin(race);
        Buildings.SetCloudBG(mainCamera, _mapData.MapObj[MapData.SurroundingsObject], _mapData.GetPlotSkin()); // adapts the sky and the clouds to the ground
        SkinObject.GetComponent<HomeLand>()!.Show(GetSideLength(level), TreeColors);
    }

    /// <summary>Returns a copy of a building's record in the grid, or null.</summary>
    protected MapGridData? GetBuildingCopy(SceneObject building) => Grid.GetBuildingCopy(BuildingIdentity.GetId(building));

    /// <summary>Hides the plants below buildings, and shows all other plants.</summary>
    /// <param name="lifted">The cells under a lifted building, whose plants are hidden; empty if there is none.</param>
    internal void UpdatePlants(Rect lifted = default) => SkinObject.GetComponent<HomeLand>()!.UpdateForBuildings(Grid.Cells, lifted);

    /// <summary>Whether a building is within the grid, and covers none of the outermost cells.</summary>
    private bool IsInside(SM_AddBuilding building, BuildingBaseInfo info) =>
        building.posX > 0 && building.posY > 0 && building.posX + info.Width <= Grid.Width && building.posY + info.Height <= Grid.Height;

    /// <summary>Updates the camera's limits once more, after its new position has taken effect.</summary>
    private IEnumerator LoadCamera()
    {
        yield return Wait.FixedStep;
        cameraMoveClass.cameraSetLen();
    }
}
