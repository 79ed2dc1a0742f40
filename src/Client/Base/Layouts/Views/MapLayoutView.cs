using Vantor.Game.Building;
using Vantor.Sys.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <summary>The view in which the player arranges a layout. It is a component of the main camera.</summary>
public partial class MapLayoutView : LayoutGridView
{
    // Buildings, heroes and flags to add after the core, whose level determines how far the player can build.
    private readonly List<SM_AddBuilding> listBuildingInfo = [];
    private readonly List<(int ServerId, int HeroId)> listHeroInfo = [];
    private readonly Dictionary<int, int> _flagStates = []; // by building id: 0 for a lowered flag, otherwise raised; only matters for hero camps

    /// <summary>The value of <see cref="IsCoreMissing"/>: true until the core determines the look of the ground, the "plot skin".</summary>
    private bool isPlotSkin;

    private MapLayoutBuildingMove _mapLayoutBuildingMove = null!;

    /// <summary>Shows how far the player can build. It is visible while a building is lifted.</summary>
    private SceneObject moveScopeObj = null!;

    /// <summary>Whether the core hasn't been added yet. Until then, all other buildings and heroes are only stored.</summary>
    private bool IsCoreMissing => isPlotSkin;

    /// <summary>Whether the player can arrange buildings here.</summary>
    protected bool ScriptCollections { get; private set; } = true;

    protected override SceneObject? SelectedBuilding => _mapLayoutBuildingMove.selectGo;

    /// <summary>Whether the view shows a layout of the player's island. False for the guild's territory.</summary>
    protected virtual bool IsOwnIsland => true;

    public static MapLayoutView GetInstance() => Camera.Main!.Owner.GetOrAddComponent<MapLayoutView>();

    /// <summary>Opens the view. Its buildings are added afterwards.</summary>
    /// <param name="MapID">Id of the landscape around the island, in MapRes.json.</param>
    public void MapInit(int MapID)
    {
        if (!Open(MapID, "MapLayoutBuildsing", CameraMove.GetInstance().GetCameraPosi())) // false if the assets have no ground
        {
            return;
        }
        RequireCoreFirst();
        isBuildingFlag = false;
        moveScopeObj = new SceneObject("moveScope", new Transform(), mapObj!.Transform);
        moveScopeObj.SetActive(false);
        _mapLayoutBuildingMove = CreateBuildingMove(moveScopeObj);
        _mapLayoutBuildingMove.Init(SkinObject.Transform.Find("gridRed")!.Owner, SkinObject.Transform.Find("gridGreen")!.Owner, mainCamera, cameraMoveClass, mapObj);
    }

    /// <summary>Closes the view, and saves the camera's position for the player's island.</summary>
    public void CloseMap()
    {
        if (mapObj != null)
        {
            _mapLayoutBuildingMove.DownMove(); // puts down a held building
            if (IsOwnIsland)
            {
                cameraMoveClass.SetCameraHeight(Transform.Position); // saves the whole position, not only the height
                MapView.GetInstance().DropPicture(); // otherwise the picture of the layout could be shown as that of the island
            }
        }
        Close();
    }

    /// <summary>Adds a building. If its position is missing, finds a free place. Until the core is there, only stores the building.</summary>
    /// <param name="pos">Not used.</param>
    public override void AddBuilding(SM_AddBuilding building, int pos)
    {
        if (IsCoreMissing && !IsCore(building.BuildingID))
        {
            listBuildingInfo.Add(building);
            return;
        }
        if (HasNoPosition(building) && !FindLargePlace(building))
        {
            return;
        }
        PlaceBuilding(building);
        // When the core has just been added, IsCoreMissing is still true. AddStored changes it.
        if (IsCoreMissing)
        {
            AddStored();
        }
    }

    /// <summary>Stations a hero in a building, and returns the building's id. Until the core is there, only stores the hero.</summary>
    public override int AddHero(int ServerId, int HeroId, short PosX, short PosY)
    {
        if (IsCoreMissing)
        {
            listHeroInfo.Add((ServerId, HeroId));
            return ServerId;
        }
        return base.AddHero(ServerId, HeroId, PosX, PosY);
    }

    /// <summary>Adds a building and lifts it. Returns false if there is no free place.</summary>
    public bool CreateBuilding(SM_AddBuilding building)
    {
        _mapLayoutBuildingMove.DownMove();
        var hasPlace = InfoOf(building.BuildingID) is { } info
            && FindPlace(building, new Vector2(info.Width, info.Height), Construction.IsSmallBuilding(info));
        var created = hasPlace ? PlaceBuilding(building) : null;
        if (created == null)
        {
            return false;
        }
        _mapLayoutBuildingMove.buildingErrorMove(GetBuildingCopy(created)!, green: true); // lifts the building
        return true;
    }

    /// <summary>Whether a building may stand there: small buildings on others, all others on free cells.</summary>
    internal virtual bool CanPlace(Vector2 position, Vector2 size, bool isSmall)
    {
        const bool staysConnected = true; // assumed here, because buildings only have to be connected when the layout is saved
        return isSmall
            ? MapVerify.GetInstance().IsCreatebuildingLayoutType5(position, size, staysConnected)
            : MapVerify.GetInstance().IsCreatebuildingLayoutNo(position, size, staysConnected);
    }

    /// <summary>Removes a building, with everything that stands on it.</summary>
    public void DelBuilding(int ServerId)
    {
        _mapLayoutBuildingMove.DownMove(skipsMessage: true);
        var building = FindBuilding(ServerId);
        if (building == null || GetBuildingCopy(building) is not { } record)
        {
            return;
        }
        _mapLayoutBuildingMove.GridReset(record); // removes the building from the grid
        Grid.buildingPositionDic.Remove(ServerId);
        Buildings.DelBuildingObj(building);
        Destroy(building);
        UpdatePlants(); // shows the plants again where the building stood
    }

    /// <summary>Puts down the held building. Removes it if <paramref name="create"/> is false.</summary>
    public virtual void ConfirmBuilding(bool create)
    {
        var building = _mapLayoutBuildingMove.selectGo;
        _mapLayoutBuildingMove.DownMove();
        if (!create && building != null)
        {
            DelBuilding(BuildingIdentity.GetId(building));
        }
    }

    /// <summary>Removes all buildings.</summary>
    public virtual void EmptyBuilding()
    {
        RemoveObjects();
        Grid.Clear();
        RequireCoreFirst();
    }

    /// <summary>Returns the ids of the small buildings on a building, or null.</summary>
    public int[]? SelectAnnex(int ServerId)
    {
        _mapLayoutBuildingMove.DownMove(skipsMessage: true); // a held building isn't in the grid
        var firstCell = _mapData.MapLayoutshowBuildingDic(ServerId); // as text, "x,y"
        if (!GridName.TryRead(firstCell, out var x, out var y))
        {
            return null;
        }
        var cell = _mapData.GetMapLayoutGrid()[x, y];
        var hasSmallBuildings = cell.SeverID == ServerId && cell.childBuilding.Length > 0;
        return hasSmallBuildings ? [.. cell.childBuilding.Select(static child => child.SeverID)] : null;
    }

    /// <summary>Attaches the small buildings to those on which they stand. Call it once all buildings are there.</summary>
    public void MineReset()
    {
        UpdatePlants(); // hides the plants below the buildings
        _mapData.MapLayoutGridMineReset();
        for (var i = mapObj!.Transform.ChildCount - 1; i >= 0; i--)
        {
            if (mapObj.Transform.Child(i).Owner is var building && building.Transform.Find(BuildingParts.SmallBuildingMark) != null)
            {
                BuildingIdentity.AttachToBuildingBelow(building, mapObj.Transform, _mapData.mapLayoutGrid);
            }
        }
    }

    /// <summary>Raises or lowers the flag of a hero camp. While it is raised, the selected camp shows its range.</summary>
    /// <param name="form">0 to lower the flag, any other value to raise it.</param>
    public void SetFlagForm(int ServerId, int form)
    {
        if (IsCoreMissing)
        {
            _flagStates[ServerId] = form;
            return;
        }
        var building = FindBuilding(ServerId);
        if (building != null && GetBuildingCopy(building) is { buildingID: Construction.HeroCamp } record)
        {
            _mapData.SetMapLayoutForm(record.posX, record.posY, form);
            Buildings.ShowForm(building, record.buildingID, record.level, form);
        }
    }

    /// <summary>Sets whether the player can arrange the buildings, or only look at them.</summary>
    public void SetCreateAndMoveControl(bool control) => ScriptCollections = control;

    /// <summary>Enters a building into the grid.</summary>
    protected override void SetGlLs(SM_AddBuilding building, BuildingBaseInfo info)
    {
        base.SetGlLs(building, info);
        if (IsOwnIsland && building.BuildingID == Construction.HeroCamp && _mapData.interiorGrid.Find(building.SeverID) is { } camp)
        {
            // At first, the camp has the garrison that it has on the player's island. AddHero replaces it.
            var firstCell = _mapData.mapLayoutGrid.Cells[building.posX, building.posY];
            (firstCell.heroID, firstCell.ArmySeverID) = (camp.heroID, camp.ArmySeverID);
        }
    }

    protected override void PutDownHeldBuilding() => _mapLayoutBuildingMove.DownMove();

    protected override void FollowTouches()
    {
        if (ScriptCollections) // whether the player can arrange buildings
        {
            _mapLayoutBuildingMove.FollowTouches();
        }
    }

    protected override void ShowIsland(int race, int level)
    {
        base.ShowIsland(race, level);
        var side = GetSideLength(level);
        Grid.SetUsableSize(side);
        IslandGround.SetLineLen(moveScopeObj, side); // shows how far the player can build
        IslandGround.SetmapGrid(moveScopeObj); // draws the cells
        if (IsOwnIsland)
        {
            IslandGround.ArrowAdd(moveScopeObj, level); // shows where the island will grow next
        }
    }

    /// <param name="buildAreaMarks">The marks that show how far the player can build. Visible while a building is lifted.</param>
    private protected virtual MapLayoutBuildingMove CreateBuildingMove(SceneObject buildAreaMarks) => new(this, buildAreaMarks);

    /// <summary>Finds a place where a building may stand, and stores it in the building's record. Returns false if there is none.</summary>
    private protected bool FindPlace(SM_AddBuilding building, Vector2 size, bool isSmall)
    {
        var cell = MapVerify.GetInstance().CameraCenter(size, mainCamera, new Vector2(BaseGrid.CellSize), GetSearchType(isSmall));
        if (!CanPlace(cell, size, isSmall))
        {
            return false;
        }
        (building.posX, building.posY) = ((short)cell.X, (short)cell.Y);
        return true;
    }

    /// <summary>Returns the number that tells <see cref="MapVerify.CameraCenter"/> which kind of place to find.</summary>
    protected virtual int GetSearchType(bool isSmall) => Buildings.GetPlaceType(isSmall);

    /// <summary>Notes that the core is missing, except on the guild's territory. See <see cref="IsCoreMissing"/>.</summary>
    private void RequireCoreFirst()
    {
        isPlotSkin = IsOwnIsland;
        ClearStored();
    }

    /// <summary>Adds the buildings and heroes that were stored before the core was there.</summary>
    private void AddStored()
    {
        isPlotSkin = false; // the core is there now
        var byMissingPosition = listBuildingInfo.ToLookup(HasNoPosition);
        AddBuilding([.. byMissingPosition[false]], pos: 0);
        foreach (var building in byMissingPosition[true]) // these need a free place, so they come last
        {
            AddBuilding(building, pos: 0);
        }
        foreach (var (building, form) in _flagStates)
        {
            SetFlagForm(building, form);
        }
        foreach (var (building, hero) in listHeroInfo)
        {
            AddHero(building, hero, PosX: 0, PosY: 0); // the position isn't used
        }
        ClearStored();
    }

    private void ClearStored()
    {
        listBuildingInfo.Clear();
        listHeroInfo.Clear();
        _flagStates.Clear();
    }

    private static bool HasNoPosition(SM_AddBuilding building) => building is { posX: -1, posY: -1 };

    /// <summary>Finds a place for a building, with room beside it. Returns false if there is no such place.</summary>
    private bool FindLargePlace(SM_AddBuilding building) =>
        InfoOf(building.BuildingID) is { } info && FindPlace(building, new Vector2(info.Width, info.Height) * 2, isSmall: false);

    private void RemoveObjects()
    {
        _mapLayoutBuildingMove.DownMove();
        for (var i = mapObj!.Transform.ChildCount - 1; i >= 0; i--)
        {
            if (mapObj.Transform.Child(i).Owner is var building && BuildingIdentity.GetId(building) != BuildingIdentity.None)
            {
                Buildings.DelBuildingObj(building);
                Destroy(building);
            }
        }
    }

    private SceneObject? FindBuilding(int serverId) => BuildingIdentity.Find(mapObj == null ? null : mapObj.Transform, serverId);
}
