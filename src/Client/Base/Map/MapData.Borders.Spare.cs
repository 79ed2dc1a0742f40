namespace Vantor.Game.Map;

/// <content>
/// Ready for use, called by nothing yet: the boxes around the buildings on the battlefield, and the camera's positions over the field.
/// </content>
public sealed partial class MapData
{
    private const int _baseHeight = 72;

    /// <summary>The heights of the camera over a battle for the levels 1 to 5, see <see cref="SetCameraHeight"/>.</summary>
    private static readonly int[] _cameraHeight = [185, 190, 195, 200, 205];

    /// <summary>The camera's positions over the middle and the sides of the field, at <see cref="_baseHeight"/>.</summary>
    private static readonly Dictionary<string, Vector3> cameraFightDirPosition = new()
    {
        ["center"] = new(80, _baseHeight, 80),
        ["left"] = new(-7, _baseHeight, 80),
        ["right"] = new(167, _baseHeight, 80),
        ["top"] = new(80, _baseHeight, -7),
        ["down"] = new(80, _baseHeight, 167),
    };

    /// <summary>The height for <see cref="GetLevelHomeDirPosi"/>, as set by <see cref="SetCameraHeight"/>.</summary>
    private int _setHeight = _baseHeight;

    /// <summary>Returns the position of the building with the smallest y; an empty array before <see cref="GetBorder"/> has found it.</summary>
    public Vector2[] GetminYArray() => _minYArray;

    /// <summary>Returns the positions of the buildings with the largest x; an empty array before <see cref="GetBorder"/> has found them.</summary>
    public Vector2[] GetmaxXArray() => _maxXArray;

    /// <summary>Returns the positions of the buildings with the largest y; an empty array before <see cref="GetBorder"/> has found them.</summary>
    public Vector2[] GetmaxYArray() => _maxYArray;

    /// <summary>Measures the box around the player's own buildings in a battle, which <see cref="GetHomeBorder"/> then returns.</summary>
    public void GetFightHomeSizeBorder()
    {
        var ownId = PlayerSys.OwnId;
        if (fightBuildingList.Count > 0)
        {
            homeborder = BoxAround(fightBuildingList.Where(building => building.UserID == ownId).Select(FirstCellOf));
        }
    }

    /// <summary>Measures the box around the buildings of all others in a battle, which <see cref="GetHomeBorder"/> then returns.</summary>
    public void GetFightTargetSizeBorder()
    {
        var ownId = PlayerSys.OwnId;
        homeborder = BoxAround(FightGrid.Cells.Cast<MapGridData>().Where(cell => cell.SeverID != -1 && cell.ID != ownId));
    }

    /// <summary>Sets the height for <see cref="GetLevelHomeDirPosi"/>. Doesn't move the camera, but returns its position over the middle of the field.</summary>
    /// <param name="level">From 1 for the lowest height to 5 for the greatest. 0 counts as 1, all other numbers as 5.</param>
    public Vector3 SetCameraHeight(int level)
    {
        _setHeight = level switch
        {
            0 => _cameraHeight[0],
            >= 1 and <= 4 => _cameraHeight[level - 1],
            _ => _cameraHeight[^1],
        };
        return GetLevelHomeDirPosi("center");
    }

    /// <summary>Returns the camera's position over the "left", "right", "top", "down" or "center" of the field, at the height that was set.</summary>
    public Vector3 GetLevelHomeDirPosi(string name)
    {
        const float shiftPerHeight = 0.85f;
        var position = GetCameraDirPosi(name);
        var rise = _setHeight - position.Y;
        return position + new Vector3(shiftPerHeight * rise, rise, shiftPerHeight * rise);
    }

    /// <summary>Returns the camera's position over a side or the middle of the field, at <see cref="_baseHeight"/>.</summary>
    public Vector3 GetCameraDirPosi(string name) => cameraFightDirPosition.GetValueOrDefault(name, cameraFightDirPosition["center"]);
}
