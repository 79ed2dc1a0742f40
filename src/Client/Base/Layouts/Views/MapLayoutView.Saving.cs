using Vantor.Sys.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <content>The part that checks a layout, takes its picture, and moves the camera to its buildings.</content>
public partial class MapLayoutView
{
    private const float _cellSize = BaseGrid.CellSize;
    private const float _cameraSeconds = 0.5f;

    /// <summary>Height to which the camera descends when it moves to a building.</summary>
    private const float _lowestHeight = 60;

    /// <summary>How far the middle of the screen moves on the ground, along x and along z, when the camera descends by one unit.</summary>
    private const float _shiftPerHeight = 0.72f;

    /// <summary>Number under which <see cref="MapData"/> stores the picture. It replaces the picture of the player's island.</summary>
    private const int _pictureSlot = 1;

    /// <summary>Whether a building was moved. If so, a picture is taken when the layout has passed the check.</summary>
    private bool isPhto;

    /// <summary>Whether the camera has moved down to a hero camp, and must return.</summary>
    private bool isBuildingFlag;

    public void SetIsPhto(bool hasChanged) => isPhto = hasChanged;

    /// <summary>
    /// Returns all buildings, each followed by those on it. If buildings were moved, also takes a new picture of the layout. If a building isn't connected
    /// to the core, only shows this building and returns null.
    /// </summary>
    public SM_AddBuilding[]? IsBuildingConnection()
    {
        _mapLayoutBuildingMove.DownMove(); // puts down a held building
        if (!MapVerify.GetInstance().IsMapLayoutBuildingConnection())
        {
            var wrong = MapVerify.GetInstance().GetErrorGrid()!;
            MoveCameraTo(wrong.posX, wrong.posY, offset: Vector2.Zero, descent: 0);
            _mapLayoutBuildingMove.buildingErrorMove(wrong, green: false); // selects the building and marks it red
            return null;
        }
        if (isPhto) // a building was moved
        {
            CaptrueCamera1();
        }
        return GetPlacedBuildings();
    }

    private SM_AddBuilding[] GetPlacedBuildings()
    {
        var placed = new List<SM_AddBuilding>();
        foreach (var cell in Grid.Cells)
        {
            if (cell.SeverID != -1) // a building begins here
            {
                placed.Add(cell.ToMessage());
                placed.AddRange(cell.childBuilding.Select(static child => child.ToMessage()));
            }
        }
        return [.. placed];
    }

    /// <summary>Returns a new picture of the layout from above.</summary>
    public Sprite? GetUserMap()
    {
        CaptrueCamera1();
        return _mapData.GetTexture(_pictureSlot)!.ToSprite(pivot: Vector2.Zero);
    }

    /// <summary>Takes a picture of the layout and stores it.</summary>
    private void CaptrueCamera1()
    {
        _mapLayoutBuildingMove.HideRange();
        _mapData.SetTexture(IslandPicture.CaptrueCamera(cameraMoveClass), _pictureSlot);
    }

    /// <summary>Moves the camera to a building and shows its range. So far, this is only used for hero camps, while the player chooses their heroes.</summary>
    /// <param name="gridPosi">Offset from the building to the middle of the screen, in cells.</param>
    public void GetCameraToBuilding(int ServerId, Vector2 gridPosi)
    {
        _mapLayoutBuildingMove.DownMove();
        var building = FindBuilding(ServerId);
        if (building == null || GetBuildingCopy(building) is not { } cell)
        {
            return;
        }
        if (cell.buildingID == Construction.HeroCamp)
        {
            isBuildingFlag = true; // UnCheckShader returns the camera
            cameraMoveClass.SetCameraHeight(Transform.Position); // saves the position to which it will return
        }
        MoveCameraTo(cell.posX, cell.posY, gridPosi, MathF.Max(Transform.Position.Y - _lowestHeight, 0));
        _mapLayoutBuildingMove.ShowRange(building, cell);
    }

    /// <summary>Moves the camera back to where it was, if it has moved down to a hero camp. Called when no building is selected any more.</summary>
    public virtual void UnCheckShader()
    {
        var isAtHeroCamp = isBuildingFlag;
        if (isAtHeroCamp)
        {
            isBuildingFlag = false;
            Transform.TweenPosition(cameraMoveClass.GetCameraPosi(), _cameraSeconds);
        }
    }

    /// <summary>Moves the camera to a cell.</summary>
    /// <param name="offset">Offset from the cell to the middle of the screen, in cells.</param>
    /// <param name="descent">How far the camera descends.</param>
    private void MoveCameraTo(int x, int y, Vector2 offset, float descent)
    {
        var sight = mainCamera.ScreenToRay(Screen.Size / 2);
        if (sight.Meets(new Plane(Vector3.UnitY, 0), out var distance))
        {
            var seen = sight.At(distance) - (new Vector3(_shiftPerHeight, 0, _shiftPerHeight) * descent);
            var movement = new Vector3((x + offset.X) * _cellSize, 0, (y + offset.Y) * _cellSize) - seen;
            Transform.TweenPosition(Transform.Position + (movement with { Y = -descent }), _cameraSeconds);
        }
    }
}
