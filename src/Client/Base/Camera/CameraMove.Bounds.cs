using Vantor.Data.Config;

namespace Vantor.Game.Map;

/// <content>
/// The part that keeps the camera over an island: the middle of the screen shows the usable square, on which the player can build. For this, the
/// camera's x and z stay between two limits, which change with its height.
/// <para>
/// The camera looks diagonally across the grid. Towards the top of the screen, x and z grow equally. Towards the right, x grows and z shrinks.
/// </para>
/// </content>
public sealed partial class CameraMove
{
    private const float _cellSize = BaseGrid.CellSize;

    /// <summary>Coordinate at which the largest usable square ends. This square covers cells 1 to 58 in x and z, and a cell is 1.5 units wide.</summary>
    private const float _largestSquareEnd = 88.5f;

    /// <summary>How much <see cref="MaxHeight"/> grows with each cell of <see cref="mapsize"/>.</summary>
    private const float _maxHeightPerCell = 3.75f;

    /// <summary>Side length of the area over which the camera can move, in cells: the usable square, unless the table of buildings sets another area.</summary>
    private int mapsize = BaseGrid.mapSize[^1];

    // The limits for x + z of the camera: twice MinCoordinate and MaxCoordinate.
    private float pgdMin = 10;
    private float pgdMax = 80;

    // The limits for the camera's x, and for its z.
    private float MinCoordinate => pgdMin / 2;
    private float MaxCoordinate => pgdMax / 2;

    /// <summary>Height above which the player can't zoom out any further over an island.</summary>
    public int MaxHeight => (int)(mapsize * _maxHeightPerCell);

    /// <summary>Sets the side length of the area over which the camera can move, in cells.</summary>
    public void SetMapSize(int size) => mapsize = size;

    /// <summary>Returns the side length of the area over which the camera can move, in cells.</summary>
    public int GetMapSize() => mapsize;

    /// <summary>Updates the limits after a change of the camera's height, and moves the camera back within them.</summary>
    public void OnTweenComplete()
    {
        if (SceneController.IsIslandLive)
        {
            cameraSetLen();
            Transform.Position = ClampToLimits(Transform.Position);
        }
        Transform.Position = ClampToField(Transform.Position);
        if (SceneController.Live is MapFight fight)
        {
            fight.SetCameraHeight(Transform.Position.Y); // tells the battle the new height
        }
        if (SceneController.IsIslandLive || SceneController.IsBattleLive)
        {
            SetCameraAudioDistance(ParameterMgr.GetInstance().GetParameterGruopMgr().Global.WwiseListenerPos);
        }
    }

    /// <summary>
    /// Updates the limits for the camera's current height. When the camera is at a limit, the middle of the screen shows the edge of the usable square.
    /// </summary>
    public void cameraSetLen()
    {
        if (_camera.ScreenToGround(Screen.Size / 2) is not { } seen)
        {
            return;
        }
        var border = FindBorder();
        var squareStart = border + _cellSize; // cell 0 is never usable
        var squareEnd = _largestSquareEnd - border;
        var offset = Transform.Position - seen; // from the middle of the screen, on the ground, to the camera
        pgdMax = offset.X + offset.Z + (2 * squareEnd);
        pgdMin = offset.X + offset.Z + (2 * squareStart);
    }

    /// <summary>Whether the player can drag the camera to this x and z. Always true in views without limits.</summary>
    /// <param name="position">Not used.</param>
    public bool cameraLenMoveMapFight(float x, float z, Vector3 position) => !_rules.iscameralock || IsWithinLimits(x, z);

    /// <summary>Returns the width of the border around the usable square, which becomes narrower as the island grows.</summary>
    private float FindBorder() => (BaseGrid.mapSize[^1] - mapsize) * 0.5f * _cellSize;

    private bool IsWithinLimits(float x, float z)
    {
        if (IsNearMiddle(x, z))
        {
            var average = (x + z) / 2;
            return average > MinCoordinate && average < MaxCoordinate;
        }
        return MathF.Min(x, z) > MinCoordinate && MathF.Max(x, z) < MaxCoordinate;
    }

    /// <summary>Whether the camera is neither far to the left nor far to the right. Then only the average of x and z is limited.</summary>
    private static bool IsNearMiddle(float x, float z) => MathF.Abs(x - z) <= 20;

    /// <summary>Returns the position itself if it is within the limits, otherwise a position just inside the limit that it exceeds.</summary>
    private Vector3 ClampToLimits(Vector3 position)
    {
        var (x, z) = (position.X, position.Z);
        var average = (x + z) / 2;
        if (average >= MaxCoordinate) // too far up on the screen
        {
            return position - (new Vector3(1, 0, 1) * (average - MaxCoordinate + 0.5f));
        }
        if (average <= MinCoordinate) // too far down
        {
            return position + (new Vector3(1, 0, 1) * (MinCoordinate - average + 0.5f));
        }
        if (IsNearMiddle(x, z))
        {
            return position;
        }
        if (MathF.Min(x, z) <= MinCoordinate)
        {
            return x < z ? position with { X = MinCoordinate + 1 } : position with { Z = MinCoordinate + 1 };
        }
        if (MathF.Max(x, z) >= MaxCoordinate)
        {
            return x > z ? position with { X = MaxCoordinate - 1 } : position with { Z = MaxCoordinate - 1 };
        }
        return position;
    }

    /// <summary>Returns the nearest camera position for which the middle of the screen shows the islands of a battle.</summary>
    private Vector3 ClampToField(Vector3 position)
    {
        if (_rules.PanArea is not var (from, to) || _camera.ScreenToGround(Screen.Size / 2) is not { } seen)
        {
            return position;
        }
        var target = seen + ((position - Transform.Position) with { Y = 0 }); // the point in the middle of the screen when the camera is at this position
        return position + ((Vector3.Clamp(target, from, to) - target) with { Y = 0 });
    }
}
