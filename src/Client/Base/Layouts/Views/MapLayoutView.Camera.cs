using Vantor.Sys.Building;

namespace Vantor.Game.Map;

/// <content>The part that moves the camera to a building, and back.</content>
public partial class MapLayoutView
{
    private const float _cellSize = BaseGrid.CellSize;
    private const float _cameraSeconds = 0.5f;

    /// <summary>Height to which <see cref="GetCameraToBuilding"/> lowers the camera.</summary>
    private const float _lowestHeight = 60;

    /// <summary>How far the middle of the screen moves on the ground, along x and along z, when the camera descends by one unit.</summary>
    private const float _shiftPerHeight = 0.72f;

    /// <summary>Whether the camera is at a hero camp, from which <see cref="UnCheckShader"/> has to move it back.</summary>
    private bool isBuildingFlag;

    /// <summary>Moves the camera down to a building, and shows the building's range. From a hero camp, <see cref="UnCheckShader"/> moves the camera back.</summary>
    /// <param name="gridPosi">Offset from the building to the middle of the screen, in cells.</param>
    public void GetCameraToBuilding(int ServerId, Vector2 gridPosi)
    {
        _mapLayoutBuildingMove.DownMove(); // puts down a held building
        var building = FindBuilding(ServerId);
        if (building == null || GetBuildingCopy(building) is not { } record)
        {
            return;
        }
        if (record.buildingID == Construction.HeroCamp)
        {
            isBuildingFlag = true;
            cameraMoveClass.SetCameraHeight(Transform.Position); // saves the whole position, to which the camera will return
        }
        MoveCameraTo(record.posX, record.posY, gridPosi, MathF.Max(Transform.Position.Y - _lowestHeight, 0));
        _mapLayoutBuildingMove.SelectQuietly(building, record); // shows the building's range, but not its buttons
    }

    /// <summary>
    /// Called when a building is no longer selected ("unchecked"). If the camera is at a hero camp, moves the camera back and hides the camp's range.
    /// </summary>
    public virtual void UnCheckShader()
    {
        var isAtHeroCamp = isBuildingFlag;
        if (isAtHeroCamp)
        {
            isBuildingFlag = false;
            _mapLayoutBuildingMove.HideSelectionMarks();
            Transform.TweenPosition(cameraMoveClass.GetCameraPosi(), _cameraSeconds);
        }
    }

    /// <summary>Moves the camera to a cell.</summary>
    /// <param name="offset">Offset from the cell to the middle of the screen, in cells.</param>
    /// <param name="descent">How far the camera descends.</param>
    private void MoveCameraTo(int x, int y, Vector2 offset, float descent)
    {
        if (mainCamera.ScreenToGround(Screen.Size / 2) is { } middle)
        {
            // What would be in the middle of the screen if the camera only descended.
            var middleAfterDescent = middle - (new Vector3(_shiftPerHeight, 0, _shiftPerHeight) * descent);
            var movement = new Vector3((x + offset.X) * _cellSize, 0, (y + offset.Y) * _cellSize) - middleAfterDescent;
            Transform.TweenPosition(Transform.Position + (movement with { Y = -descent }), _cameraSeconds);
        }
    }
}
