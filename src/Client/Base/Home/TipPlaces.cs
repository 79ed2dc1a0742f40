using Vantor.Game.Building;
using Vantor.UI.Main.BuildingTips;

namespace Vantor.Game.Map;

/// <summary>Where on the screen the tips of buildings go. While the camera and all buildings rest, so do they.</summary>
internal sealed class TipPlaces
{
    public static readonly Vector2 Nowhere = new(10000);

    /// <summary>Where a tip would be seen, in shares of its size from its foot.</summary>
    private static readonly Vector2[] _corners = [new(-0.4f, 0.4f), new(0.4f, 0.4f), new(-0.4f, 0.9f), new(0.4f, 0.9f)];

    /// <summary>How long the work still takes is always told, and as large from any height. It keeps out of the balances at the upper edge.</summary>
    private static readonly Vector2 _countdown = new(118, 34);
    private const float _balances = 62;

    /// <summary>What lies over a tip is asked of the whole interface: while the camera moves, each building has its turn in one of so many frames.</summary>
    private const int _turns = 6;

    /// <summary>What the tips of each building hang on.</summary>
    private readonly Dictionary<int, Transform> _bars = [];

    /// <summary>Tips that would lie under a button: where, and where that button was. Until one of them moves, they stay away.</summary>
    private readonly Dictionary<int, (Vector2 Foot, SceneObject Button, Vector3 Place)> _covered = [];

    /// <summary>Where the camera was at the last question.</summary>
    private Vector3 saveCamPos;

    /// <summary>The places by building, as long as the camera stays there.</summary>
    public Dictionary<int, Vector2> oldTipPosDic { get; } = [];

    /// <summary>The camera may have moved since the last question.</summary>
    public void LookFrom(Vector3 place)
    {
        if (saveCamPos != place)
        {
            saveCamPos = place;
            oldTipPosDic.Clear();
        }
    }

    /// <param name="buildings">Holds all buildings.</param>
    public Vector2 Find(int building, Transform? buildings, Camera camera, Canvas canvas)
    {
        if (!_bars.TryGetValue(building, out var bar) || bar == null)
        {
            bar = buildings == null ? null : BuildingUIController.GetInstance().FindBar(building, buildings, MapData.GetInstance().GetInteriorGrid(), 0);
            if (bar == null)
            {
                return oldTipPosDic.GetValueOrDefault(building); // the building isn't there yet
            }
            _bars[building] = bar;
        }
        var foot = BuildingUIController.PlaceOf(bar, camera, canvas) - new Vector2(0, 30);
        var size = new Vector2(5400 / camera.Transform.Position.Y); // its height, and nearly its width
        if (MapData.GetInstance().FindBuilding(building) is { statue: 1 } cell && cell.SeverID == building) // it is being worked on
        {
            var top = canvas.RectTransform.Size.Y / 2;
            var isSeen = foot.Y < top + size.Y; // at least its door
            size = _countdown;
            foot.Y = isSeen ? MathF.Min(foot.Y, top - _balances - size.Y) : foot.Y;
        }
        var isCovered = _covered.TryGetValue(building, out var cover);
        if (isCovered && cover.Foot == foot && cover.Button != null && cover.Button.ActiveInHierarchy && cover.Button.Transform.Position == cover.Place)
        {
            return Nowhere;
        }
        if ((Time.FrameCount + building) % _turns != 0)
        {
            return isCovered ? Nowhere : foot;
        }
        if (FindButton(foot, size, canvas) is var button && button != null)
        {
            _covered[building] = (foot, button, button.Transform.Position);
            return Nowhere;
        }
        _covered.Remove(building);
        return oldTipPosDic[building] = foot;
    }

    /// <summary>The button under which a tip there would lie, or null. Tips themselves don't count.</summary>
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
