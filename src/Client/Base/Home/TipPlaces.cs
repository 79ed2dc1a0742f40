using Vantor.Game.Building;
using Vantor.UI.Main.BuildingTips;

namespace Vantor.Game.Map;

/// <summary>Finds the screen positions for the tips of buildings. They stay the same while the camera and the buildings don't move.</summary>
internal sealed class TipPlaces
{
    /// <summary>A position outside of the screen, for hidden tips.</summary>
    public static readonly Vector2 Nowhere = new(10000);

    /// <summary>Points of a tip that no button may cover: offsets from its foot (the middle of its lower edge), as fractions of its size.</summary>
    private static readonly Vector2[] _corners = [new(-0.4f, 0.4f), new(0.4f, 0.4f), new(-0.4f, 0.9f), new(0.4f, 0.9f)];

    /// <summary>Size of the countdown for work on a building. Unlike other tips, the countdown doesn't shrink when the camera rises.</summary>
    private static readonly Vector2 _countdownSize = new(118, 34);

    /// <summary>Height of the balances of gold and crystal at the upper edge of the screen.</summary>
    private const float _balancesHeight = 62;

    /// <summary>The height of a tip is this number, divided by the camera's height.</summary>
    private const float _tipScale = 5400;

    /// <summary>Frames between two checks of a tip while the camera moves. The checks are slow.</summary>
    private const int _framesPerCheck = 6;

    /// <summary>The point over each building at which its tips are shown, by the building's <see cref="MapGridData.SeverID"/>.</summary>
    private readonly Dictionary<int, Transform> _points = [];

    /// <summary>Tips that are hidden because a button would cover them, by the building's <see cref="MapGridData.SeverID"/>.</summary>
    private readonly Dictionary<int, (Vector2 Foot, SceneObject Button, Vector3 ButtonPosition)> _covered = [];

    /// <summary>The camera position for which the cached positions are valid.</summary>
    private Vector3 saveCamPos;

    /// <summary>
    /// The cached positions of the tips, by the building's <see cref="MapGridData.SeverID"/>. Call <see cref="Find"/> if one is missing, or while the
    /// player holds a building.
    /// </summary>
    public Dictionary<int, Vector2> oldTipPosDic { get; } = [];

    /// <summary>Clears the cached positions if the camera has moved.</summary>
    public void ClearIfCameraMoved(Vector3 position)
    {
        if (saveCamPos != position)
        {
            saveCamPos = position;
            oldTipPosDic.Clear();
        }
    }

    /// <summary>Returns the screen position for the tips of a building; <see cref="Nowhere"/> if a button would cover them.</summary>
    /// <param name="buildingsParent">Parent of all buildings.</param>
    public Vector2 Find(int serverId, Transform? buildingsParent, Camera camera, Canvas canvas)
    {
        if (!_points.TryGetValue(serverId, out var point) || point == null)
        {
            point = buildingsParent == null ? null : BuildingUIController.GetInstance().FindTipPoint(serverId, buildingsParent);
            if (point == null)
            {
                return oldTipPosDic.GetValueOrDefault(serverId); // the model isn't loaded yet: without a cached position, the tip is in the middle of the screen
            }
            _points[serverId] = point;
        }
        var foot = BuildingUIController.GetScreenPosition(point, camera, canvas) - new Vector2(0, 30); // slightly below the point
        var size = new Vector2(_tipScale / camera.Transform.Position.Y); // the height of a tip, and nearly its width
        // statue is 1 while the building is being worked on. For a small building, FindBuilding returns the cell of the building on which it stands.
        if (MapData.GetInstance().FindBuilding(serverId) is { statue: 1 } cell && cell.SeverID == serverId)
        {
            var screenTop = canvas.RectTransform.Size.Y / 2;
            var isBuildingSeen = foot.Y < screenTop + size.Y; // the point over the building may be up to a tip's height above the screen
            size = _countdownSize;
            foot.Y = isBuildingSeen ? MathF.Min(foot.Y, screenTop - _balancesHeight - size.Y) : foot.Y;
        }
        var wasCovered = _covered.TryGetValue(serverId, out var cover);
        if (wasCovered && cover.Foot == foot && cover.Button != null && cover.Button.ActiveInHierarchy && cover.Button.Transform.Position == cover.ButtonPosition)
        {
            return Nowhere; // nothing has moved, so the button still covers the tip
        }
        var isCheckedNow = (Time.FrameCount + serverId) % _framesPerCheck == 0; // the id spreads the checks over several frames
        if (!isCheckedNow)
        {
            return wasCovered ? Nowhere : foot;
        }
        if (FindButton(foot, size, canvas) is var button && button != null)
        {
            _covered[serverId] = (foot, button, button.Transform.Position);
            return Nowhere;
        }
        _covered.Remove(serverId);
        return oldTipPosDic[serverId] = foot;
    }

    /// <summary>Returns the control that would cover a tip in this position, or null. Other tips don't count.</summary>
    private static SceneObject? FindButton(Vector2 foot, Vector2 size, Canvas canvas)
    {
        foreach (var corner in _corners)
        {
            if (Pointers.HitFirst(canvas.RectTransform.ToScreen(foot + (corner * size))) is var hit && hit != null && hit.GetComponentInParent<BuildingTipBase>() == null)
            {
                return hit;
            }
        }
        return null;
    }
}
