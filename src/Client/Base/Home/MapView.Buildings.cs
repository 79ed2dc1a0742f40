using Vantor.Game.Building;
using Vantor.Sys.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <content>The part that adds, moves, replaces and removes buildings.</content>
public sealed partial class MapView
{
    private static BuildingInfoMgr BuildingTable => SchemeMgr.singleton.GetBuildingInfoMgr();

    /// <summary>Replaces all buildings of the island.</summary>
    /// <param name="pos">Not used.</param>
    public void AddBuilding(SM_AddBuilding[] buildings, int pos)
    {
        EmptyInteriorGrid(); // removes the present buildings
        DropPicture();
        var ordered = SortForPlacing(buildings);
        BeginLoading(ordered.Length);
        foreach (var building in ordered)
        {
            Set_glLs(building); // enters the building into the grid
            var model = CreateObject(building);
            if (model != null && !IsSmall(building.BuildingID))
            {
                ShowWork(model, building.statue);
            }
        }
        SetMapSize();
        SetMapFlag(); // places the flags beside the outermost buildings
        if (IsOpen && !cameraMoveClass.HasSavedPosition)
        {
            _homeCamera.MoveToUsualPosition(); // now there are buildings to show
        }
    }

    /// <summary>Creates the objects of all buildings in the grid.</summary>
    public void GridAddBuilding()
    {
        var cells = _mapData.GetInteriorGrid().Cast<MapGridData>().Where(static cell => cell.SeverID != -1).ToArray(); // the first cell of each building
        var children = cells.SelectMany(static cell => cell.childBuilding).ToArray();
        if (cells.Length > 0)
        {
            const int usualRace = 1; // for an unknown kind of core
            var core = BuildingTable.GetBuildingBaseInfo(_mapData.GetInteriorGrid()[BaseGrid.CoreFirstCell, BaseGrid.CoreFirstCell].buildingID);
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
        MoveHeldBuildingBack();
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
            _mapData.SetBuildingInfo(moved); // ResetBuildingGrid enters this record into the grid
            _mapData.ResetBuildingGrid();
        }
        if (FindObject(building.SeverID) is var model && model != null)
        {
            _buildings.SetPosition(model, new Vector2(building.posX, building.posY), new Vector2(info.Width, info.Height));
            AttachToBuildingBelow(model, info);
        }
        SetMapFlag();
    }

    /// <summary>
    /// Changes a building into another kind. The building stays selected, unless the player has ended its selection before a slow server has answered. Not for
    /// small buildings, which have no cell of their own.
    /// </summary>
    public void ChangeBuilding(int severId, int buildingId, short level)
    {
        var isSelected = BuildingIdentity.GetId(_buildingMove.GetselectGo()) == severId;
        PutDownHeldBuilding();
        if (!isSelected)
        {
            _buildingMove.Deselect(); // closes the buttons of another building, whose object may be replaced below
        }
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
        if (IsOpen && isSelected)
        {
            _buildingMove.buildingErrorMove(cell, mayLift: true); // selects the building again, and lifts it if possible
        }
    }

    /// <summary>Removes a building from the island.</summary>
    public void DelBuilding(int severId)
    {
        _buildingMove.DownMove(skipsMessage: false, Down: false); // puts a held building back to where it was, and sends a message about it
        _buildings.ResetDic(); // detaches the frame around the building: all buildings share it, so it must not be destroyed
        if (_mapData.FindBuilding(severId) is not { } cell) // for a small building, the cell belongs to the building below it
        {
            return;
        }
        if (!_mapData.interiorGrid.RemoveSmallBuilding(severId))
        {
            GridReset(cell);
        }
        _mapData.GetCreateBuildInfo().SeverID = 0; // forgets the building that was held last, because it may be this one
        _mapData.RemoveBuildingDic(severId);
        Log.Info("DelBuilding");
        DestroyObject(FindObject(severId));
        isPhto = true; // the saved picture of the island is out of date
        SetMapFlag();
    }

    /// <summary>Changes the look of the ground to that of a race, and creates the objects of all buildings again.</summary>
    public void EditPlotSkin(int race)
    {
        _mapData.SetPlotSkin(race);
        DropPicture();
        DestroyBuildingObjects();
        if (IsOpen)
        {
            GridAddBuilding();
            AdaptSky();
        }
    }

    /// <summary>Removes all buildings.</summary>
    public void EmptyInteriorGrid()
    {
        MoveHeldBuildingBack();
        DestroyBuildingObjects();
        _mapData.EmptyInteriorGrid();
    }

    /// <summary>Puts a held building back to where it was, without sending a message about it.</summary>
    private void MoveHeldBuildingBack() => _buildingMove.DownMove(skipsMessage: true, Down: false);

    /// <summary>Adapts the sky and the clouds to the look of the ground.</summary>
    private void AdaptSky() => _buildings.SetCloudBG(mainCamera, _mapData.MapObj[MapData.SurroundingsObject], _mapData.GetPlotSkin());

    /// <summary>Returns the buildings in the order in which they can be placed: the core first, small buildings last.</summary>
    private static SM_AddBuilding[] SortForPlacing(SM_AddBuilding[] buildings) =>
        [.. buildings.Where(static building => BuildingTable.GetBuildingBaseInfo(building.BuildingID) != null)
            .OrderByDescending(static building => BuildingTable.IsCenterBuilding(building.BuildingID))
            .ThenBy(static building => IsSmall(building.BuildingID))];

    /// <summary>Whether buildings of this kind stand on other buildings.</summary>
    private static bool IsSmall(int buildingID) => Construction.IsSmallBuilding(BuildingTable.GetBuildingBaseInfo(buildingID));

    /// <summary>Enters a building into the grid. The core also determines the look of the ground.</summary>
    private void Set_glLs(SM_AddBuilding building)
    {
        var info = BuildingTable.GetBuildingBaseInfo(building.BuildingID)!;
        if (Construction.IsSmallBuilding(info))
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
            AdaptSky();
        }
    }

    /// <summary>Removes a building from its cells.</summary>
    private void GridReset(MapGridData building)
    {
        if (BuildingTable.GetBuildingBaseInfo(building.buildingID) is { } info)
        {
            _mapData.BuildingReset(building.posX, building.posY, new Vector2(info.Width, info.Height));
        }
    }
}
