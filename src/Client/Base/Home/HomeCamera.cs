using Vantor.Game.Building;
using Vantor.Sys.Building;

namespace Vantor.Game.Map;

/// <summary>Moves the camera over the player's island.</summary>
internal sealed class HomeCamera(MapView view, BuildingMove hand)
{
    private const float _moveSeconds = 0.5f;
    private const float _riseSeconds = 0.3f;
    private const float _arrivalSeconds = 0.6f;

    /// <summary>Maximum height of the camera when it moves to a building, which would look too small from higher up.</summary>
    private const float _maxHeightAtBuilding = 84;
    private const float _maxHeightAtCamp = 60;

    /// <summary>Minimum height of the camera when the player is to move a building.</summary>
    private const float _minHeightForMove = 90;

    /// <summary>How far the camera must move back along x and along z for each unit that it rises, to show the same point.</summary>
    private const float _shiftPerHeight = 0.7071f;

    private static readonly Vector3 _cameraAngles = new(45, 45, 0);

    /// <summary>Offset from the camera's position over the island to its position in the clouds.</summary>
    private static readonly Vector3 _offsetToClouds = new(-80, 100, -80);

    private Tween? _movement;

    /// <summary>The last movement to the usual position, which begins in the clouds if the player returns from the world map.</summary>
    private Tween? _arrival;

    /// <summary>Whether the camera has moved down to a hero camp, and must return.</summary>
    private bool isBuildingFlag;

    /// <summary>Whether positions can be saved. False while the camera is on its way to the world map.</summary>
    private bool saveCamera = true;

    /// <summary>Whether the camera descends from above when the island next opens, because the player returns from the world map.</summary>
    public bool exitWorldMap { private get; set; }

    private static CameraMove Camera => CameraMove.GetInstance();

    /// <summary>The camera's own transform: the view is a component on the camera.</summary>
    private Transform CameraTransform => view.Transform;

    /// <summary>The camera's usual position over the island: the last saved one.</summary>
    private static Vector3 UsualPosition => Camera.GetCameraPosi();

    /// <summary>Moves the camera to its usual position, because the island opens.</summary>
    public void Begin()
    {
        saveCamera = true;
        isBuildingFlag = false;
        Camera.setCameraPosition(UsualPosition + (exitWorldMap ? _offsetToClouds : Vector3.Zero), _cameraAngles);
        exitWorldMap = false;
        MoveToUsualPosition();
    }

    /// <summary>Stops the camera's movement, because the island closes.</summary>
    /// <param name="savesPosition">Whether to save the camera's position for the next time.</param>
    public void End(bool savesPosition)
    {
        if (savesPosition)
        {
            SavePosition();
        }
        _movement?.Kill();
    }

    /// <summary>Saves the camera's position for the next time. Does nothing on the way to the clouds, and until the camera has arrived over the island.</summary>
    public void SavePosition()
    {
        if (saveCamera && _arrival is not { IsOver: false })
        {
            Camera.SetCameraHeight(CameraTransform.Position); // saves the whole position, not only the height
        }
    }

    /// <summary>Puts the camera back to its usual position, without a movement.</summary>
    public void JumpToUsualPosition() => Camera.setCameraPosition(UsualPosition, _cameraAngles);

    /// <summary>Moves the camera to its usual position over the island.</summary>
    public void MoveToUsualPosition()
    {
        _movement?.Kill();
        _movement = _arrival = CameraTransform.TweenPosition(UsualPosition, _arrivalSeconds).OnComplete(() =>
        {
            if (SceneController.Live == view)
            {
                Camera.cameraSetLen(); // updates the camera's limits
                view.OnHomeShown();
            }
        });
    }

    /// <summary>Moves the camera up while the clouds close.</summary>
    public void RiseToClouds()
    {
        if (SceneController.Live == view)
        {
            SavePosition();
            saveCamera = false; // the position in the clouds mustn't be saved when the island closes
            Move(CameraTransform.Position + _offsetToClouds, _riseSeconds);
        }
    }

    /// <summary>Moves the camera back down after <see cref="RiseToClouds"/>, because the player stays on the island.</summary>
    public void DescendFromClouds()
    {
        if (SceneController.Live == view)
        {
            saveCamera = true;
            Move(UsualPosition, _riseSeconds);
        }
    }

    /// <summary>Moves the camera back to its usual position, if it has moved down to a hero camp.</summary>
    public void LeaveHeroCamp()
    {
        var isTutorialMove = hand.GetGuideBool();
        var isAtHeroCamp = isBuildingFlag;
        if (isAtHeroCamp && !isTutorialMove)
        {
            isBuildingFlag = false;
            Move(UsualPosition, _moveSeconds);
        }
    }

    /// <summary>Moves the camera to a building. Returns the building and the movement; null if that isn't possible now.</summary>
    /// <param name="offset">Offset from the building's first cell to the middle of the screen, in cells.</param>
    /// <param name="isHigh">Whether to look from high enough to see where the building can go.</param>
    public (MapGridData Building, Tween Movement)? MoveToBuilding(int serverId, Vector2 offset, bool isHigh)
    {
        if (SceneController.Live != view)
        {
            return null;
        }
        view.DownMoveBuilding(); // the player may be holding a building
        var data = MapData.GetInstance();
        // If the building isn't in the grid, it may be the last one that the player held.
        var building = data.interiorGrid.GetBuildingCopy(serverId) ?? data.GetCreateBuildInfo();
        if (building.SeverID != serverId || Camera.GetMainCamera().ScreenToGround(Screen.Size / 2) is not { } middle)
        {
            return null;
        }
        var isAtHeroCamp = building.buildingID == Construction.HeroCamp;
        if (isAtHeroCamp)
        {
            isBuildingFlag = true;
            SavePosition(); // LeaveHeroCamp moves the camera back there
        }
        var from = CameraTransform.Position;
        var height = isAtHeroCamp ? MathF.Min(from.Y, _maxHeightAtCamp)
            : isHigh ? MathF.Max(from.Y, _minHeightForMove)
            : MathF.Min(from.Y, _maxHeightAtBuilding);
        var rise = height - from.Y;
        // The points on the ground in the middle of the screen, before and after the movement.
        var seen = middle with { Y = 0 };
        var target = new Vector3(building.posX + offset.X, 0, building.posY + offset.Y) * BaseGrid.CellSize;
        // The higher the camera, the further back it must be to show the same point. If the roof would be cut off, the camera goes further ahead.
        var shift = (HiddenPartOf(serverId, height) - rise) * _shiftPerHeight;
        return (building, Move(from + (target - seen) + new Vector3(shift, rise, shift), _moveSeconds));
    }

    /// <summary>Returns how much of a building's roof the upper edge of the screen would cut off, if its plot were in the middle.</summary>
    /// <param name="height">Height of the camera.</param>
    private float HiddenPartOf(int serverId, float height)
    {
        const float visibleShare = 0.25f; // a building fits if it isn't higher than this share of the camera's height
        var building = BuildingIdentity.Find(view.BuildingsRoot!.Transform, serverId);
        var model = building == null ? null : building.Transform.Find(BuildingParts.Model);
        return model == null ? 0 : MathF.Max(0, BuildingUIController.GetTipPoint(model).Position.Y - model.Position.Y - (visibleShare * height));
    }

    private Tween Move(Vector3 position, float seconds)
    {
        _movement?.Kill();
        return _movement = CameraTransform.TweenPosition(position, seconds).OnComplete(Camera.cameraSetLen);
    }
}
