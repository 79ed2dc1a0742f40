namespace Vantor.Game.Map;

/// <content>How far one can build, and what stands at the edge: flags, and between them the mark of the front, which meets the enemy in every attack.</content>
public sealed partial class MapView
{
    private const float _cell = BaseGrid.CellSize;
    private const int _frontMark = 3103;

    /// <summary>So that it stands clear of the arrow that is shown while something is placed.</summary>
    private const float _beforeArrow = 7;

    private HomeLand Land => SkinObject!.GetComponent<HomeLand>()!;

    /// <summary>Opens as much of the grid as the core allows, and shows its border.</summary>
    public void SetMapSize()
    {
        if (!IsOpen)
        {
            return;
        }
        var core = _mapData.GetHomeCenter();
        var side = _mapData.GetMapSize(core?.level ?? 0);
        _mapData.SetGridSize(side);
        var isNew = side != cameraMoveClass.GetMapSize();
        // Before the buildings have come, the player may have looked from as far as over the largest island.
        cameraMoveClass.SetMapSize(core == null ? BaseGrid.mapSize[^1] : side);
        if (!cameraMoveClass.HasPlace)
        {
            cameraMoveClass.SetMapSize(side);
        }
        cameraMoveClass.SetLimit(47, cameraMoveClass.Farthest);
        if (isNew && !cameraMoveClass.HasPlace)
        {
            _homeCamera.ShowHome();
        }
        Land.Show(side);
        BaseGround.SetLineLen(moveScopeObj!, side);
        ArrowAdd();
        BaseGround.SetmapGrid(moveScopeObj!);
    }

    public void ArrowAdd()
    {
        if (moveScopeObj != null)
        {
            BaseGround.ArrowAdd(moveScopeObj, _mapData.GetHomeCenter()?.level ?? 0);
        }
    }

    public void SetMapFlag()
    {
        if (IsOpen)
        {
            FlagAdd();
            ClearLand();
        }
    }

    public void FlagAdd()
    {
        _mapData.GetHomeSizeBorder();
        var border = _mapData.GetHomeBorder();
        var x = _cell * (border[2] + 5);
        Flag("right", new Vector3(x, 0, _cell * (border[1] - 7)));
        Flag("left", new Vector3(x, 0, _cell * (border[3] + 5)));
        BaseGround.Get(mapObj!, "FrontMark", _frontMark).Transform.Position = new Vector3(x + _beforeArrow, 0, _cell * BaseGrid.Middle);

        void Flag(string name, Vector3 place)
        {
            var flag = BaseGround.Get(moveScopeObj2!, name, 2134);
            flag.Transform.Position = place;
            flag.Transform.EulerAngles = new Vector3(0, 180, 0);
        }
    }

    internal void ClearLand() => Land.Clear(_mapData.GetInteriorGrid(), _buildingMove.Held);
}
