using Vantor.Game.WorldMap;
using Vantor.Game.WorldMap.StateMachine;

namespace Vantor.UI.World;

/// <content>The part that shows the path of the player's island as dots.</content>
public abstract partial class MiniMapBase
{
    /// <summary>Distance between two dots, in scene units.</summary>
    private const float spaceWorld = 300;

    /// <summary>The dots that are shown now.</summary>
    private readonly List<MiniMapPathPoint> _createPathPoint = [];

    /// <summary>The player's island, whose path is shown; null if it isn't on the map.</summary>
    private HomeLogic? _ownHome;

    private void InitPath()
    {
        _ownHome = PlayerFlags.OwnHome;
        if (_ownHome == null)
        {
            return;
        }
        _ownHome.moveState.onSetParam += OnPathSet;
        _ownHome.moveState.onExit += ClearPathPoint;
        if (_ownHome.data.state == EUnitState.Move)
        {
            OnPathSet();
        }
    }

    private void EndPath()
    {
        ClearPathPoint();
        if (_ownHome != null)
        {
            _ownHome.moveState.onSetParam -= OnPathSet;
            _ownHome.moveState.onExit -= ClearPathPoint;
        }
    }

    /// <summary>Shows the dots of a new path.</summary>
    private void OnPathSet()
    {
        ClearPathPoint();
        if (_ownHome!.moveState.movePathInfo?.segments is not { } segments || segments.Sum(static segment => segment.length) is not (> 0 and var length))
        {
            return;
        }
        _playerFlags.Self.ShowPathDot(true); // a dot on the flag of the player's island
        // Distances between dots are fractions of the whole path. If the last dot would lie beyond the end, the dots stand closer than usual.
        var usualSpacing = spaceWorld / length;
        var count = (int)MathF.Round(1 / usualSpacing);
        var spacing = usualSpacing * count > 1 ? 1f / count : usualSpacing;
        for (var i = 0; i <= count; i++)
        {
            var dot = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.WorldMap.Prefab.MiniMapPathPoint_prefab, Controls.Get("Path").Transform)!;
            var point = dot.GetOrAddComponent<MiniMapPathPoint>();
            point.Init(PointAt(segments, spacing * i * length), isEnd: i == count);
            _createPathPoint.Add(point);
        }
        PlacePath();
    }

    private void PlacePath() => _createPathPoint.ForEach(point => point.SetPos(GetUIPos(point.worldPos)));

    private void ClearPathPoint()
    {
        _playerFlags.Self.ShowPathDot(false);
        foreach (var point in _createPathPoint)
        {
            ResourcesManager.Instance.Destroy(point.Owner);
        }
        _createPathPoint.Clear();
    }

    /// <summary>Returns a point of a path.</summary>
    /// <param name="distance">Distance from the beginning of the path.</param>
    private static Vector3 PointAt(List<PathSegment> segments, float distance)
    {
        foreach (var segment in segments)
        {
            if (distance <= segment.length && segment.length > 0)
            {
                return Vector3.Lerp(segment.begin, segment.end, distance / segment.length);
            }
            distance -= segment.length;
        }
        return segments[^1].end;
    }
}
