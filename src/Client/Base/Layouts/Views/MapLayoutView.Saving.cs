using Vantor.Sys.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <content>Looks at what is being arranged: a building, a place that is wrong, and the whole for a picture.</content>
public partial class MapLayoutView
{
    private const float _cell = BaseGrid.CellSize;
    private const float _flight = 0.5f;
    private const float _lowest = 60;

    /// <summary>The way on the ground by which the middle of the picture shifts when the camera sinks by one.</summary>
    private const float _shift = 0.72f;

    /// <summary>Where the picture of the layout is kept. The other one shows the player's own base.</summary>
    private const int _picture = 1;

    /// <summary>A building was moved: the next layout in one piece has its picture taken.</summary>
    private bool isPhto;

    public void SetIsPhto(bool hasChanged) => isPhto = hasChanged;

    /// <summary>All that stands, each building followed by those on it. Null when something isn't connected with the core; the player sees what.</summary>
    public SM_AddBuilding[]? IsBuildingConnection()
    {
        _mapLayoutBuildingMove.DownMove();
        if (!MapVerify.GetInstance().IsMapLayoutBuildingConnection())
        {
            var wrong = MapVerify.GetInstance().GetErrorGrid()!;
            FlyTo(wrong.posX, wrong.posY, Vector2.Zero, 0);
            _mapLayoutBuildingMove.buildingErrorMove(wrong, false);
            return null;
        }
        if (isPhto)
        {
            CaptrueCamera1();
        }
        return Placed();
    }

    /// <summary>The server has answered for a building in the player's hand: it is entered as a new one, or given up.</summary>
    public virtual void SeverConfirmBuilding(bool IsCreate, SM_AddBuilding? building)
    {
        if (IsCreate && building != null && InfoOf(building.BuildingID) is { } info)
        {
            building.Level = 0;
            SetGlLs(building, info);
        }
        else if (!IsCreate && building is { Level: > 0 })
        {
            Log.Info("多次点击升级");
            _mapLayoutBuildingMove.DownMove();
        }
        else
        {
            ConfirmBuilding(create: false);
        }
    }

    private SM_AddBuilding[] Placed()
    {
        var placed = new List<SM_AddBuilding>();
        foreach (var cell in Ground.Cells)
        {
            if (cell.SeverID != -1)
            {
                placed.Add(cell.ToMessage());
                placed.AddRange(cell.childBuilding.Select(static child => child.ToMessage()));
            }
        }
        return [.. placed];
    }

    /// <summary>A picture of the layout from above.</summary>
    public Sprite? GetUserMap()
    {
        CaptrueCamera1();
        return _mapData.GetTexture(_picture)!.ToSprite(pivot: Vector2.Zero);
    }

    /// <summary>Takes the picture that goes with the layout.</summary>
    private void CaptrueCamera1()
    {
        _mapLayoutBuildingMove.HideRange();
        _mapData.SetTexture(BasePicture.CaptrueCamera(cameraMoveClass), _picture);
    }

    /// <summary>Moves the camera to a building and shows how far it reaches.</summary>
    /// <param name="gridPosi">How many cells beside it the camera looks.</param>
    public void GetCameraToBuilding(int ServerId, Vector2 gridPosi)
    {
        _mapLayoutBuildingMove.DownMove();
        var building = Find(ServerId);
        if (building == null || RecordOf(building) is not { } cell)
        {
            return;
        }
        if (cell.buildingID == Construction.HeroCamp)
        {
            isBuildingFlag = true;
            cameraMoveClass.SetCameraHeight(Transform.Position);
        }
        FlyTo(cell.posX, cell.posY, gridPosi, MathF.Max(Transform.Position.Y - _lowest, 0));
        _mapLayoutBuildingMove.ShowRange(building, cell);
    }

    /// <summary>Nothing is chosen any more: from a hero's camp, the camera goes back to where it was.</summary>
    public virtual void UnCheckShader()
    {
        if (isBuildingFlag)
        {
            isBuildingFlag = false;
            Transform.TweenPosition(cameraMoveClass.GetCameraPosi(), _flight);
        }
    }

    /// <param name="fall">By how much the camera comes down.</param>
    private void FlyTo(int x, int y, Vector2 offset, float fall)
    {
        var sight = mainCamera.ScreenToRay(Screen.Size / 2);
        if (sight.Meets(new Plane(Vector3.UnitY, 0), out var distance))
        {
            var seen = sight.At(distance) - (new Vector3(_shift, 0, _shift) * fall);
            var way = new Vector3((x + offset.X) * _cell, 0, (y + offset.Y) * _cell) - seen;
            Transform.TweenPosition(Transform.Position + (way with { Y = -fall }), _flight);
        }
    }
}
