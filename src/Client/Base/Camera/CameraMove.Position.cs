using System.Globalization;

namespace Vantor.Game.Map;

/// <content>
/// The part for the camera's position when the player's island opens. This is where the player left the camera last time. At first, and if the position no
/// longer shows the island, the camera shows all buildings.
/// </content>
public sealed partial class CameraMove
{
    /// <summary>Key of the setting that stores the camera's last position over the island.</summary>
    private const string _positionKey = "cameraPosi";

    // The camera's first height is _firstHeight, plus _firstHeightPerUnit for each world unit of the island's width.
    private const float _firstHeight = 26;
    private const float _firstHeightPerUnit = 1.35f;

    /// <summary>Minimum height of the camera's first position, so that a small island isn't shown from too close.</summary>
    private const float _minFirstHeight = 92;

    /// <summary>The cosine of 45 degrees. The camera looks down at this angle, diagonally across the grid.</summary>
    private const float _cos45 = 0.7071f;

    /// <summary>Whether a camera position was saved, perhaps in an earlier session. The camera then starts there.</summary>
    public bool HasSavedPosition => ReadPosition() != null;

    /// <summary>Returns the camera's position when the island opens: the saved or the first position.</summary>
    public Vector3 GetCameraPosi() => ReadPosition() ?? FirstPosition;

    /// <summary>Saves the camera's position over the island. Despite its name, the method doesn't move the camera.</summary>
    public void SetCameraHeight(Vector3 position)
    {
        if (!SceneController.IsIslandLive)
        {
            return;
        }
        cameraSetLen(); // updates the camera's limits
        if (cameraSetPosiBool(position))
        {
            UserDataManager.GetInstance().SetString(_positionKey, FormattableString.Invariant($"{position.X}|{position.Y}|{position.Z}"));
        }
    }

    /// <summary>The camera's position when an island is first shown. The buildings fill the space between the buttons of the main screen.</summary>
    private Vector3 FirstPosition
    {
        get
        {
            var bounds = MapData.GetInstance().interiorGrid.GetBounds();
            var (minX, minY, maxX, maxY) = (bounds[0], bounds[1], bounds[2], bounds[3]);
            if (minX < 0) // without buildings, the core's first cell stands for them
            {
                minX = minY = maxX = maxY = BaseGrid.CoreFirstCell;
            }
            var middle = new Vector3(minX + maxX, 0, minY + maxY) * (_cellSize / 2);
            var width = (maxX - minX + maxY - minY) * _cellSize * _cos45; // as the camera sees it, diagonally across the grid
            var portraitFactor = MathF.Max(1, 1.6f * Screen.Height / Screen.Width); // windows narrower than 16:10 need more height
            var height = Math.Clamp((_firstHeight + (width * _firstHeightPerUnit)) * portraitFactor, _minFirstHeight, MaxHeight);
            return middle + new Vector3(-height * _cos45, height, -height * _cos45);
        }
    }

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
        return cameraSetPosiBool(position) ? position : null;
    }

    /// <summary>Whether the middle of the screen shows ground on which the player can build, if the camera is at this position.</summary>
    private bool cameraSetPosiBool(Vector3 position)
    {
        var border = FindBorder();
        var seen = new Vector2(position.X, position.Z) + new Vector2(position.Y * _cos45);
        var isHeightValid = position.Y > 0 && position.Y <= MaxHeight * 1.1f; // a zoom can end slightly above MaxHeight
        return isHeightValid && MathF.Min(seen.X, seen.Y) > border && MathF.Max(seen.X, seen.Y) < (2 * BaseGrid.Middle * _cellSize) - border;
    }
}
