using System.Globalization;
using Vantor.Data.Config;

namespace Vantor.Game.Map;

/// <content>
/// The part that keeps the camera over an island, and remembers where the player left it. The camera looks diagonally across the grid. When it moves
/// up on the screen, x and z grow equally. When it moves to the side, one of them grows and the other shrinks.
/// </content>
public sealed partial class CameraMove
{
    private const float _cellSize = BaseGrid.CellSize;

    /// <summary>While x and z of the camera differ by at most this, only their average is limited. So it can leave its square a little near two corners.</summary>
    private const float _cornerWidth = 20;

    /// <summary>Coordinate of the last cells of the largest grid, which has 60 cells of 1.5 units on each side.</summary>
    private const float _lastCell = 88.5f;

    /// <summary>Greatest height of the camera per cell of the island's side length. From there, the whole island is visible in the sea.</summary>
    private const float _maxHeightPerCell = 3.75f;

    /// <summary>The camera's first height is this, plus <see cref="_firstHeightPerUnit"/> for each unit of the width of all buildings together.</summary>
    private const float _firstHeight = 26;
    private const float _firstHeightPerUnit = 1.35f;

    /// <summary>Minimum height of the camera's first position, so that a small island isn't shown from too close.</summary>
    private const float _minFirstHeight = 92;

    /// <summary>How far the line of sight moves along x, and along z, while it descends by one unit.</summary>
    private const float _cos45 = 0.7071f;

    /// <summary>Key of the setting that stores the camera's last position over the island.</summary>
    private const string _positionKey = "cameraPosi";

    // The camera's x + z while the middle of the screen shows the nearest corner of the usable square, and the farthest corner.
    private float pgdMin = 10;
    private float pgdMax = 80;

    /// <summary>Side length of the usable square, in cells. The player can build there, and the camera stays over it.</summary>
    private int mapsize = BaseGrid.mapSize[^1];

    /// <summary>The greatest height of the camera over an island.</summary>
    public int MaxHeight => (int)(mapsize * _maxHeightPerCell);

    // The camera's x and z are both between these limits, so that it moves within a square.
    private float MinCoordinate => pgdMin / 2;
    private float MaxCoordinate => pgdMax / 2;

    /// <summary>The camera's position when an island is first shown. The buildings fill the space between the buttons, without the meadow around them.</summary>
    private Vector3 FirstPosition
    {
        get
        {
            var bounds = MapData.GetInstance().interiorGrid.GetBounds();
            var (minX, minY, maxX, maxY) = (bounds[0], bounds[1], bounds[2], bounds[3]);
            if (minX < 0) // there are no buildings
            {
                minX = minY = maxX = maxY = BaseGrid.CenterCell;
            }
            var middle = new Vector3(minX + maxX, 0, minY + maxY) * (_cellSize / 2);
            var width = (maxX - minX + maxY - minY) * _cellSize * _cos45;
            var portraitFactor = MathF.Max(1, 1.6f * Screen.Height / Screen.Width); // windows narrower than 16:10 need more height
            var height = Math.Clamp((_firstHeight + (width * _firstHeightPerUnit)) * portraitFactor, _minFirstHeight, MaxHeight);
            return middle + new Vector3(-height * _cos45, height, -height * _cos45);
        }
    }

    /// <summary>Sets the side length of the usable square, in cells.</summary>
    public void SetMapSize(int size) => mapsize = size;

    public int GetMapSize() => mapsize;

    /// <summary>Updates the camera's limits so that the middle of the screen stays on the usable square.</summary>
    public void cameraSetLen()
    {
        if (GroundUnder(Screen.Size / 2) is not { } seen)
        {
            return;
        }
        var border = (BaseGrid.mapSize[^1] - mapsize) * 0.5f * _cellSize;
        var offset = Transform.Position - seen;
        pgdMax = offset.X + offset.Z + (2 * (_lastCell - border));
        pgdMin = offset.X + offset.Z + (2 * (border + _cellSize));
    }

    /// <summary>Whether the camera may be at this x and z. Always true in views without limits.</summary>
    /// <param name="position">Not used.</param>
    public bool cameraLenMoveMapFight(float x, float z, Vector3 position) => !_rules.iscameralock || IsWithinLimits(x, z);

    /// <summary>Called after a change of the camera's height. Moves the camera back within its limits.</summary>
    public void OnTweenComplete()
    {
        if (SceneController.IsBaseLive)
        {
            cameraSetLen();
            Transform.Position = ClampToLimits(Transform.Position);
        }
        Transform.Position = ClampToField(Transform.Position);
        if (SceneController.Live is MapFight fight)
        {
            fight.SetCameraHeight(Transform.Position.Y);
        }
        if (SceneController.IsBaseLive || SceneController.IsFightLive)
        {
            SetCameraAudioDistance(ParameterMgr.GetInstance().GetParameterGruopMgr().Global.WwiseListenerPos);
        }
    }

    /// <summary>Saves the camera's position over the island, so that it is the same next time.</summary>
    public void SetCameraHeight(Vector3 position)
    {
        if (!SceneController.IsBaseLive)
        {
            return;
        }
        cameraSetLen();
        var showsIsland = cameraSetPosiBool(position);
        if (showsIsland)
        {
            UserDataManager.GetInstance().SetString(_positionKey, FormattableString.Invariant($"{position.X}|{position.Y}|{position.Z}"));
        }
    }

    /// <summary>Whether a camera position was saved, perhaps in an earlier session. The camera then starts there.</summary>
    public bool HasSavedPosition => ReadPosition() != null;

    /// <summary>Returns the saved position over the island; the first position if none was saved.</summary>
    public Vector3 GetCameraPosi() => ReadPosition() ?? FirstPosition;

    /// <summary>Returns the saved position; null if there is none, or if it doesn't show the island any more.</summary>
    private Vector3? ReadPosition()
    {
        var parts = UserDataManager.GetInstance().GetString(_positionKey, "").Split('|');
        var values = Array.ConvertAll(parts, static text => float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : float.NaN);
        if (values is not [var x, var y, var z])
        {
            return null;
        }
        var position = new Vector3(x, y, z);
        var showsIsland = cameraSetPosiBool(position);
        return showsIsland ? position : null;
    }

    /// <summary>Whether the middle of the screen shows the usable square from this camera position. Only such positions are saved and restored.</summary>
    private bool cameraSetPosiBool(Vector3 position)
    {
        var border = (BaseGrid.mapSize[^1] - mapsize) * 0.5f * _cellSize;
        var seen = new Vector2(position.X, position.Z) + new Vector2(position.Y * _cos45);
        var isHeightValid = position.Y > 0 && position.Y <= MaxHeight * 1.1f; // a zoom can end slightly above MaxHeight
        return isHeightValid && MathF.Min(seen.X, seen.Y) > border && MathF.Max(seen.X, seen.Y) < (2 * BaseGrid.Middle * _cellSize) - border;
    }

    /// <summary>
    /// Returns the nearest camera position for which the middle of the screen shows the islands of a battle. Outside of battles, returns the position
    /// itself.
    /// </summary>
    private Vector3 ClampToField(Vector3 position)
    {
        if (_rules.PanArea is not var (from, to) || GroundUnder(Screen.Size / 2) is not { } seen)
        {
            return position;
        }
        seen += (position - Transform.Position) with { Y = 0 };
        return position + ((Vector3.Clamp(seen, from, to) - seen) with { Y = 0 });
    }

    /// <summary>Whether the camera may be at this x and z, by the limits that <see cref="cameraSetLen"/> has set.</summary>
    private bool IsWithinLimits(float x, float z)
    {
        var average = (x + z) / 2;
        return MathF.Abs(x - z) <= _cornerWidth
            ? average > MinCoordinate && average < MaxCoordinate
            : MathF.Min(x, z) > MinCoordinate && MathF.Max(x, z) < MaxCoordinate;
    }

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
        if (MathF.Abs(x - z) <= _cornerWidth)
        {
            return position;
        }
        // The camera can be too far to the left or right. Only one of x and z changes, even if both exceed their limits.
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
}
