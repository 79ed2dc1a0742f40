namespace Vantor.Game.Map;

/// <content>
/// The part about the edge of the island: how far the player can build, the flags, and the mark of the front. The front is the side that meets
/// the enemy when the player attacks.
/// </content>
public sealed partial class MapView
{
    private const float _cellSize = BaseGrid.CellSize;

    // Asset numbers.
    private const int _frontMarkModel = 3103;
    private const int _flagModel = 2134;

    /// <summary>Distance between the front mark and the flags. Leaves room for the arrow that is shown while a building is placed.</summary>
    private const float _frontMarkDistance = 7;

    private HomeLand Land => SkinObject!.GetComponent<HomeLand>()!;

    /// <summary>Adapts the usable part of the grid, the land and the camera to the core's level.</summary>
    public void SetMapSize()
    {
        if (!IsOpen)
        {
            return;
        }
        var core = _mapData.GetHomeCenter();
        var side = _mapData.GetMapSize(core?.level ?? 0);
        _mapData.SetGridSize(side);
        var cameraArea = core == null ? side : BuildingTable.GetCameraArea(core.buildingID, core.level, side);
        var hasNewSize = cameraArea != cameraMoveClass.GetMapSize();
        cameraMoveClass.SetMapSize(cameraArea);
        if (core == null)
        {
            AllowSavedPosition(side);
        }
        cameraMoveClass.SetLimit(CameraRules.OverIsland.minY, cameraMoveClass.MaxHeight);
        if (hasNewSize && !cameraMoveClass.HasSavedPosition)
        {
            _homeCamera.MoveToUsualPosition();
        }
        Land.Show(side);
        IslandGround.SetLineLen(moveScopeObj!, side); // moveScopeObj is only visible while a building is placed or moved
        ArrowAdd();
        IslandGround.SetmapGrid(moveScopeObj!); // draws the cells
    }

    /// <summary>
    /// Sets the area over which the camera can move until the core is loaded, which determines the island's size. With a saved camera position, this is the
    /// area of the largest island, so that the position stays valid.
    /// </summary>
    /// <param name="smallest">Side length of the smallest island, in cells. Used if no camera position is saved.</param>
    private void AllowSavedPosition(int smallest)
    {
        var largest = BaseGrid.mapSize[^1];
        cameraMoveClass.SetMapSize(largest);
        if (!cameraMoveClass.HasSavedPosition) // also false if the saved position is outside of this area
        {
            cameraMoveClass.SetMapSize(smallest);
        }
    }

    /// <summary>Adds an arrow that tells the player that the island grows with the core. Only visible while a building is placed or moved.</summary>
    public void ArrowAdd()
    {
        if (moveScopeObj != null)
        {
            IslandGround.ArrowAdd(moveScopeObj, _mapData.GetHomeCenter()?.level ?? 0);
        }
    }

    /// <summary>Moves the flags and the mark of the front after buildings have changed, and hides the plants below buildings.</summary>
    public void SetMapFlag()
    {
        if (IsOpen)
        {
            FlagAdd();
            UpdatePlants();
        }
    }

    /// <summary>Puts the flags and the mark of the front beside the buildings.</summary>
    public void FlagAdd()
    {
        _mapData.GetHomeSizeBorder(); // updates the values of GetHomeBorder
        var border = _mapData.GetHomeBorder();
        var (minY, maxX, maxY) = (border[1], border[2], border[3]);
        var x = _cellSize * (maxX + 5); // a few cells away from the buildings
        Flag("right", new Vector3(x, 0, _cellSize * (minY - 7)));
        Flag("left", new Vector3(x, 0, _cellSize * (maxY + 5)));
        IslandGround.GetOrCreateChild(mapObj!, "FrontMark", _frontMarkModel).Transform.Position = new Vector3(x + _frontMarkDistance, 0, _cellSize * BaseGrid.Middle);

        void Flag(string name, Vector3 position)
        {
            // Unlike moveScopeObj, moveScopeObj2 is hidden while a building is placed or moved.
            var flag = IslandGround.GetOrCreateChild(moveScopeObj2!, name, _flagModel);
            flag.Transform.Position = position;
            flag.Transform.EulerAngles = new Vector3(0, 180, 0);
        }
    }

    /// <summary>Hides the plants below buildings, also below a lifted one, and shows all others.</summary>
    internal void UpdatePlants() => Land.UpdateForBuildings(_mapData.GetInteriorGrid(), _buildingMove.LiftedArea);
}
