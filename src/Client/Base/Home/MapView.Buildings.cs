using Vantor.Controller.Sound;
using Vantor.Game.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <content>
/// The part about the objects of the buildings. Each building in the grid has one, whose name contains the building's first cell. While the player holds a
/// building, it isn't in the grid: <see cref="MapData.GetHeldBuilding"/> returns its data. Small buildings have no cells of their own, but are listed at the
/// building below them.
/// </content>
public sealed partial class MapView
{
    /// <summary>The state of a building that is under construction or being upgraded. It has scaffolding.</summary>
    private const short _underWork = 1;

    /// <summary>Number of the sound when a building is put down or work on it begins.</summary>
    private const int _placedSound = 378;

    /// <summary>The delayed sound of <see cref="LoadingAudio"/>; null before the first one.</summary>
    private Routine? _delayedSound;

    private static BuildingInfoMgr BuildingTable => SchemeMgr.singleton.GetBuildingInfoMgr();

    /// <summary>Replaces all buildings of the island. The core is added first, and small buildings last.</summary>
    /// <param name="pos">Not used.</param>
    public void AddBuilding(SM_AddBuilding[] buildings, int pos)
    {
        EmptyInteriorGrid(); // removes the present buildings
        var ordered = SortForPlacing(buildings);
        BeginLoading(ordered.Length);
        foreach (var building in ordered)
        {
            Set_glLs(building);
            var model = CreateObject(building);
            if (building.statue == _underWork && model != null && !IsSmall(building.BuildingID))
            {
                _buildings.addMoveEffect2(model); // puts up the scaffolding
            }
        }
        SetMapSize();
        SetMapFlag(); // moves the flags at the edge of the area with buildings
        if (IsOpen && !cameraMoveClass.HasSavedPosition)
        {
            _homeCamera.MoveToUsualPosition(); // now there are buildings to show
        }
    }

    /// <summary>Creates the objects of all buildings in the grid.</summary>
    public void GridAddBuilding()
    {
        var cells = _mapData.GetInteriorGrid().Cast<MapGridData>().Where(static cell => cell.SeverID != -1).ToArray();
        var children = cells.SelectMany(static cell => cell.childBuilding).ToArray();
        if (cells.Length > 0)
        {
            const int usualRace = 1; // has the usual ground
            var core = BuildingTable.GetBuildingBaseInfo(_mapData.GetInteriorGrid()[BaseGrid.CenterCell, BaseGrid.CenterCell].buildingID);
            _mapData.SetPlotSkin(core?.Race ?? usualRace);
        }
        BeginLoading(cells.Length + children.Length);
        foreach (var cell in cells)
        {
            CreateObjectAndState(cell);
        }
        foreach (var child in children)
        {
            CreateObject(child.ToMessage());
        }
    }

    /// <summary>Moves a building to where it is on the server.</summary>
    public void EditBuilding(SM_AddBuilding building)
    {
        Log.Info("EditBuilding");
        if (_mapData.FindBuilding(building.SeverID) is not { } old || BuildingTable.GetBuildingBaseInfo(building.BuildingID) is not { } info)
        {
            return;
        }
        _buildingMove.DownMove(isClick: true, Down: false); // puts a held building back to where it was, without sending a message
        if (IsSmall(building.BuildingID))
        {
            var child = new ChildBuilding(building.SeverID, building.BuildingID, building.posX, building.posY, building.statue, building.Level);
            _mapData.interiorGrid.RemoveSmallBuilding(building.SeverID);
            _mapData.interiorGrid.AddSmallBuilding(child);
        }
        else
        {
            var moved = old.Copy();
            GridReset(old);
            moved.posX = building.posX;
            moved.posY = building.posY;
            _mapData.SetBuildingInfo(moved);
            _mapData.ResetBuildingGrid();
        }
        if (FindObject(building.SeverID) is var model && model != null)
        {
            _buildings.SetPosition(model, new Vector2(building.posX, building.posY), new Vector2(info.Width, info.Height));
            AttachToHost(model, info);
        }
        SetMapFlag();
    }

    /// <summary>Changes a building into another kind. If it is the core, the whole island gets a new look. Small buildings can't be changed.</summary>
    public void ChangeBuilding(int severId, int buildingId, short level)
    {
        PutDownWithoutList(); // without opening the list of new buildings; the building is lifted again below
        if (_mapData.FindBuilding(severId) is not { } cell || BuildingTable.GetBuildingBaseInfo(buildingId) is not { } info)
        {
            return;
        }
        cell.buildingID = buildingId;
        cell.level = level;
        if (severId == BaseGrid.CoreId)
        {
            EditPlotSkin(info.Race);
        }
        else if (FindObject(severId) is var model && model != null)
        {
            _buildings.ChangeBuilding(model, buildingId, level);
        }
        if (IsOpen)
        {
            _buildingMove.buildingErrorMove(cell, lian: true); // selects and lifts the building
        }
    }

    public void DelBuilding(int severId)
    {
        _buildingMove.DownMove(isClick: false, Down: false); // puts a held building back to where it was, and sends a message about that
        _buildings.ResetDic(); // detaches the frame around the building: all buildings share it, so it must not be destroyed
        if (_mapData.FindBuilding(severId) is not { } cell)
        {
            return;
        }
        if (!_mapData.interiorGrid.RemoveSmallBuilding(severId))
        {
            GridReset(cell);
        }
        _mapData.GetCreateBuildInfo().SeverID = 0; // forgets the held building, which may be this one
        _mapData.RemoveBuildingDic(severId);
        Log.Info("DelBuilding");
        DestroyModel(FindObject(severId));
        isPhto = true; // the saved picture of the island is out of date
        SetMapFlag();
    }

    /// <summary>Rebuilds the island on ground with another look.</summary>
    public void EditPlotSkin(int race)
    {
        _mapData.SetPlotSkin(race);
        RemoveBuildings();
        if (IsOpen)
        {
            GridAddBuilding();
            _buildings.SetCloudBG(mainCamera, _mapData.MapObj[MapData.SurroundingsObject], _mapData.GetPlotSkin()); // adapts the sky and the clouds to the ground
        }
    }

    /// <summary>Removes all buildings.</summary>
    public void EmptyInteriorGrid()
    {
        _buildingMove.DownMove(isClick: true, Down: false); // puts a held building back, without sending a message
        RemoveBuildings();
        _mapData.EmptyInteriorGrid();
    }

    /// <summary>Shows or hides the mark of a building that can be upgraded.</summary>
    public void SetLevelUI(int severID, bool showBool)
    {
        if (_mapData.FindBuilding(severID) is not { } cell)
        {
            return;
        }
        var hasCells = cell.SeverID == severID;
        if (hasCells)
        {
            _mapData.SetLevelUp(cell.posX, cell.posY, showBool);
        }
        else if (_mapData.GetHeldBuilding(severID) is { } held)
        {
            held.levelUpStatue = showBool;
        }
        if (FindObject(severID) is var model && model != null)
        {
            _buildings.SetLevelUpMark(model, showBool);
        }
    }

    /// <summary>Raises or lowers the flag of a hero camp. While it is raised, the camp's range is shown.</summary>
    /// <param name="form">0 to lower the flag, any other value to raise it.</param>
    public void SetFlagForm(int serverId, int form)
    {
        if (IsOpen)
        {
            UnFightDistancent(); // hides the range of a selected building
            _buildings.SetFlagForm(serverId, form, mapObj!);
        }
        else if (_mapData.FindBuilding(serverId) is { } cell)
        {
            _mapData.SetForm(cell.posX, cell.posY, form);
        }
    }

    /// <summary>Plays the sound of a building that was put down, after a short delay in which <see cref="SetPlayAudio"/> can cancel it.</summary>
    public void LoadingAudio(int buildingID)
    {
        _delayedSound = StartRoutine(Play());

        System.Collections.IEnumerator Play()
        {
            yield return Wait.FixedStep;
            SoundController.singleton.PlaceBuilding(buildingID);
        }
    }

    /// <summary>Cancels the delayed sound of <see cref="LoadingAudio"/> if the argument is false.</summary>
    public void SetPlayAudio(bool isHeard)
    {
        if (!isHeard)
        {
            _delayedSound?.Stop();
        }
    }

    /// <summary>Stations a hero in a building, in place of its former hero or soldiers. Returns the building's id.</summary>
    /// <param name="ServerId">Id of the building.</param>
    /// <param name="PosX">Not used.</param>
    /// <param name="PosY">Not used.</param>
    public int AddHero(int ServerId, int HeroId, short PosX, short PosY)
    {
        _figures.AddHero(ServerId, HeroId);
        return ServerId;
    }

    /// <summary>Shows another hero at a building, without removing those who stand there. Returns the building's id.</summary>
    /// <param name="x">Column of the building's first cell.</param>
    /// <param name="y">Row of the building's first cell.</param>
    public int AddHero1(int ServerId, int HeroId, int x, int y)
    {
        _figures.Add(ServerId, HeroId, _mapData.GetInteriorGrid()[x, y], Vector2.One);
        return ServerId;
    }

    /// <summary>Stations soldiers in a building, in place of its former hero or soldiers. With a number of 0, only removes those.</summary>
    /// <param name="PosX">Not used.</param>
    /// <param name="PosY">Not used.</param>
    public void AddSoldier(int ServerId, int SoldierId, short PosX, short PosY, int num) => _figures.AddSoldiers(ServerId, SoldierId, num);

    /// <summary>Removes the hero or the soldiers from a building, given by its id.</summary>
    public void DelHero(int ServerId) => _figures.Remove(ServerId);

    /// <summary>Returns the object of a building; null if there is none.</summary>
    private SceneObject? FindObject(int severId) => StandingBuilding.Find(mapObj == null ? null : mapObj.Transform, severId);

    /// <summary>Returns the known buildings in the order in which they can be placed: the core first, small buildings last.</summary>
    private static SM_AddBuilding[] SortForPlacing(SM_AddBuilding[] buildings) =>
        [.. buildings.Where(static building => BuildingTable.GetBuildingBaseInfo(building.BuildingID) != null)
            .OrderByDescending(static building => BuildingTable.IsCenterBuilding(building.BuildingID))
            .ThenBy(static building => IsSmall(building.BuildingID))];

    /// <summary>Whether buildings of this kind stand on other buildings.</summary>
    private static bool IsSmall(int buildingID) => BuildingTable.GetBuildingBaseInfo(buildingID)?.SubType == BuildingParts.SmallBuildingType;

    private void On_SMT_RefreshBuildingInfo(BuildingData? data)
    {
        if (data is { } building && _mapData.FindBuilding(building.IndexId) is { } cell)
        {
            RefreshBuilding(cell, building.IndexId, building.BuildingId, building.Level, building.EndTime > 0);
        }
    }

    /// <summary>Updates a building after work on it has begun or ended.</summary>
    private void RefreshBuilding(MapGridData cell, int severId, int buildingId, short level, bool isAtWork)
    {
        TipPosDicClera(); // the tips of the buildings may move
        var model = IsOpen ? FindObject(severId) : null;
        if (IsSmall(buildingId))
        {
            UpdateSmallRecord(cell, severId, level);
        }
        else
        {
            UpdateRecord(cell, severId, level, isAtWork);
        }
        if (isAtWork)
        {
            if (model != null && !IsSmall(buildingId))
            {
                _buildings.addMoveEffect2(model);
                SoundController.singleton.PlaySound(_placedSound, model);
            }
            return;
        }
        if (severId == BaseGrid.CoreId)
        {
            SetMapSize();
        }
        if (model != null)
        {
            _buildings.EndWork(model, buildingId);
            _buildings.contrastBuilding(model, buildingId, level); // shows the look of the new level
        }
    }

    /// <summary>Stores the new level of a small building.</summary>
    private void UpdateSmallRecord(MapGridData cell, int severId, short level)
    {
        if (_mapData.GetTypebuildingInfo(cell.posX, cell.posY) is { } small && small.SeverID == severId)
        {
            _mapData.interiorGrid.RemoveSmallBuilding(severId);
            _mapData.interiorGrid.AddSmallBuilding(small with { Level = level });
        }
        else if (_mapData.GetCreateBuildInfo() is var held && held.SeverID == severId) // while the player holds it, it doesn't stand on another building
        {
            held.level = level;
        }
    }

    /// <summary>Stores the level of a building in the grid, and whether it is being worked on.</summary>
    private void UpdateRecord(MapGridData cell, int severId, short level, bool isAtWork)
    {
        var state = isAtWork ? _underWork : (short)0;
        _mapData.SetState(cell.posX, cell.posY, state);
        if (_mapData.GetHeldBuilding(severId) is { } held)
        {
            held.statue = state;
        }
        if (!isAtWork)
        {
            _mapData.SetBuildingLevel(severId, cell.posX, cell.posY, level);
        }
    }

    /// <summary>Resets the loading of the models, before this many buildings are created.</summary>
    private void BeginLoading(int count)
    {
        _buildings.SetbuildingNum(count);
        _buildings.SetLoadingOver(count == 0);
    }

    /// <summary>Enters a building into the grid. The core also determines the look of the ground.</summary>
    private void Set_glLs(SM_AddBuilding building)
    {
        var info = BuildingTable.GetBuildingBaseInfo(building.BuildingID)!;
        if (info.SubType == BuildingParts.SmallBuildingType)
        {
            _mapData.AddSubType(building.SeverID, building.BuildingID, building.posX, building.posY, building.statue, building.Level);
            return;
        }
        var size = new Vector2(info.Width, info.Height);
        _mapData.SetGlLs(building.SeverID, building.BuildingID, building.posX, building.posY, building.statue, building.Level, size, info.NoBlock);
        if (!BuildingTable.IsCenterBuilding(building.BuildingID))
        {
            return;
        }
        var before = _mapData.GetPlotSkin();
        _mapData.SetPlotSkin(info.Race);
        if (IsOpen && before != _mapData.GetPlotSkin())
        {
            _buildings.SetCloudBG(mainCamera, _mapData.MapObj[MapData.SurroundingsObject], _mapData.GetPlotSkin());
        }
    }

    /// <summary>Creates the object of a building. Returns null if the island is closed, or the kind unknown.</summary>
    private SceneObject? CreateObject(SM_AddBuilding building)
    {
        if (!IsOpen || BuildingTable.GetBuildingBaseInfo(building.BuildingID) is not { } info)
        {
            return null;
        }
        var size = new Vector2(info.Width, info.Height);
        var cell = new Vector2(building.posX, building.posY);
        var created = _buildings.AddBuilding(mapObj!.Transform, size, cell, building.BuildingID, building.Level, info.NoBlock);
        FinishBuilding(created, building.SeverID);
        AttachToHost(created, info);
        return created;
    }

    /// <summary>Turns a new building towards the camera, and stores its id in its object.</summary>
    private static void FinishBuilding(SceneObject building, int severID)
    {
        building.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        building.GetComponent<StandingBuilding>()!.SeverID = severID;
    }

    /// <summary>Attaches a small building to the one on which it stands, so that they move together.</summary>
    private void AttachToHost(SceneObject building, BuildingBaseInfo info)
    {
        if (info.SubType == BuildingParts.SmallBuildingType)
        {
            StandingBuilding.AttachToHost(building, mapObj!.Transform, _mapData.interiorGrid);
        }
    }

    /// <summary>Creates the object of a building with its hero or soldiers, its scaffolding and its flag.</summary>
    private void CreateObjectAndState(MapGridData cell)
    {
        var rebuilt = CreateObject(cell.ToMessage());
        if (rebuilt == null)
        {
            return;
        }
        if (cell.ArmySeverID != -1)
        {
            _figures.Show(cell);
        }
        if (cell.statue == _underWork)
        {
            _buildings.addMoveEffect2(rebuilt);
        }
        if (cell.form != 0)
        {
            _buildings.SetFlagForm(cell.SeverID, cell.form, mapObj!);
        }
    }

    /// <summary>Removes a building from its cells.</summary>
    private void GridReset(MapGridData anchor)
    {
        if (BuildingTable.GetBuildingBaseInfo(anchor.buildingID) is { } info)
        {
            _mapData.BuildingReset(anchor.posX, anchor.posY, new Vector2(info.Width, info.Height));
        }
    }

    /// <summary>Removes the objects of all buildings, except for a new one that the player is still placing.</summary>
    private void RemoveBuildings()
    {
        _buildings.ResetDic(); // detaches the frame around the selected building: all buildings share it, so it must not be destroyed
        for (var i = mapObj == null ? -1 : mapObj.Transform.ChildCount - 1; i >= 0; i--)
        {
            var child = mapObj!.Transform.Child(i).Owner;
            if (child != newGridbuildingCreate && child.GetComponent<StandingBuilding>() != null)
            {
                DestroyModel(child);
            }
        }
    }

    /// <summary>Destroys a building's object. It exists until the end of the frame, but can't be found any more.</summary>
    private void DestroyModel(SceneObject? model)
    {
        if (model != null)
        {
            _buildings.DelBuildingObj(model);
            model.Name += "del";
            ResourcesManager.Instance.Destroy(model);
        }
    }
}
