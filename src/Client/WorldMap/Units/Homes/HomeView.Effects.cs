using System.Runtime.InteropServices;
using Vantor.Controller.Sound;
using Vantor.Game.WorldMap.StateMachine;
using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <content>The part for effects: the glow, the shield and the trail of an island, and the path of the player's own island.</content>
public sealed partial class HomeView
{
    private const int _glowEffectId = 226;
    private const int _pathEndEffectId = 227;
    private const int _pathLineEffectId = 230;
    private const int _shieldEffectId = 134;

    private static readonly PropertyId _color = "_Color";
    private static readonly Color _gold = new(1, 0.77f, 0);

    // Buffers for the points of the path that is being drawn.
    private readonly List<Vector2> _path = [];
    private readonly List<Vector3> _points = [];

    private GameEffect? _glowEffect;
    private GameEffect? _pathLine;

    /// <summary>The mark at the end of the path.</summary>
    private GameEffect? _clickPathEndEffect;
    private GameEffect? _trailEffect;
    private GameEffect? _shieldEffect;
    private LineRenderer? _lineRenderer;

    /// <summary>Shows the path of the player's own island. Does nothing for other islands, or while a path is shown.</summary>
    public void CreatePathLine(List<PathSegment> segments)
    {
        if (!IsOwn || _pathLine != null || segments.Count == 0)
        {
            return;
        }
        _pathLine = GameEffectMgr.Instance.PlayEffect(_pathLineEffectId, Transform.Parent, default, Vector3.One, delay: 0);
        _lineRenderer = _pathLine?.inst!.GetComponentInChildren<LineRenderer>();
        if (_lineRenderer != null)
        {
            _lineRenderer.Material!.SetColor(_color, _gold);
        }
        DrawPath(segments[0].begin, segments, from: 0);
        PlaySound(_look?.MovingSound ?? 0);
        _clickPathEndEffect = GameEffectMgr.Instance.PlayEffect(_pathEndEffectId, null, segments[^1].end, new Vector3(30), lifeTime: 999, delay: 0); // lifeTime is in seconds; DestroyPathLine usually ends the effect earlier
    }

    /// <summary>Shortens the displayed path to the part that is left.</summary>
    public void UpdatePathLine(List<PathSegment> segments, int currentSegmentIndex)
    {
        if (_pathLine == null || segments.Count == 0)
        {
            return;
        }
        DrawPath(Transform.Position, segments, currentSegmentIndex);
        if (_clickPathEndEffect?.inst is var end && end != null)
        {
            end.Transform.Position = segments[^1].end;
        }
    }

    /// <summary>Removes the path when the island has arrived, and plays the arrival sound. Without a path, there is no sound.</summary>
    public void DestroyPathLine()
    {
        if (_pathLine != null)
        {
            PlaySound(_look?.MoveendSound ?? 0);
        }
        StopPathLine();
    }

    private void StopPathLine()
    {
        Stop(ref _pathLine);
        Stop(ref _clickPathEndEffect);
        _lineRenderer = null;
    }

    private static void Stop(ref GameEffect? effect)
    {
        if (effect != null)
        {
            GameEffectMgr.Instance.StopEffect(effect);
            effect = null;
        }
    }

    private void PlaySound(int sound)
    {
        if (sound != 0)
        {
            SoundController.singleton.PlaySound(sound, Owner);
        }
    }

    private void StartGlow() => _glowEffect ??= GameEffectMgr.Instance.PlayEffect(_glowEffectId, Transform, default, new Vector3(2 * ModelScale), delay: 0);

    private void CreateShield() => _shieldEffect ??= GameEffectMgr.Instance.PlayEffect(_shieldEffectId, Transform, default, new Vector3(25), delay: 0);

    private void DestroyShield() => Stop(ref _shieldEffect);

    private void CreateTrail(int effectId) =>
        _trailEffect ??= GameEffectMgr.Instance.PlayEffect(effectId, Transform.Parent, Transform.LocalPosition, new Vector3(30), delay: 0);

    /// <summary>Shows the trail behind a sailing island, if the island's look has one. Removes it when the island stops.</summary>
    private void UpdateTrail(bool isMoving)
    {
        if (!isMoving || GetViewGo(EViewGo.Island) == null || _look is not { TailSkin: not 0 })
        {
            Stop(ref _trailEffect);
            return;
        }
        CreateTrail(_look.TailSkin);
        if (_trailEffect?.inst is var trail && trail != null)
        {
            trail.Transform.Position = Vector3.Lerp(trail.Transform.Position, Transform.Position, 0.8f); // lags slightly behind the island
            trail.Transform.LocalEulerAngles = new Vector3(0, MathF.Atan2(currentDirection.X, currentDirection.Z) * 180 / MathF.PI, 0);
        }
    }

    private void StopEffects()
    {
        StopPathLine(); // silently, because the island may still be sailing
        Stop(ref _glowEffect);
        Stop(ref _trailEffect);
        Stop(ref _shieldEffect);
    }

    /// <summary>Draws a line from a point along the segments that are left, with rounded corners.</summary>
    /// <param name="from">Index of the first segment that is left.</param>
    private void DrawPath(Vector3 begin, List<PathSegment> segments, int from)
    {
        if (_lineRenderer == null)
        {
            return;
        }
        _path.Clear();
        _path.Add(new Vector2(begin.X, begin.Z));
        for (var i = from; i < segments.Count; i++)
        {
            _path.Add(new Vector2(segments[i].end.X, segments[i].end.Z));
        }
        Common.SmoothLine(_path, smooth_distance: 20, iterate: 2, iterated_times: 0); // rounds the corners at a distance of 20, then again at 10 and 5
        _points.Clear();
        foreach (var point in _path)
        {
            _points.Add(new Vector3(point.X, 0, point.Y));
        }
        _lineRenderer.SetPoints(CollectionsMarshal.AsSpan(_points));
    }
}
