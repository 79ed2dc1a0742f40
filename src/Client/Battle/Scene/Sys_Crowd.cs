using Vantor.Battle.Components;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <summary>
/// For the rules, all who strike the same target may stand in one place, also between two plots. Here their figures step aside, so that
/// each is seen, onto the ground, and out of the camp that they guard, and leap over the gaps between islands. The places themselves
/// stay as they are.
/// </summary>
public sealed class Sys_Crowd : ISystem
{
    /// <summary>Between two figures, in units.</summary>
    private const float _room = 3.2f;
    private const float _farthest = 3.5f;

    /// <summary>From the middle of a camp to the ground before it, in units.</summary>
    private const float _beforeCamp = 3.6f;

    /// <summary>Cells in which ground is looked for.</summary>
    private const int _reach = 2;

    /// <summary>How much of a step is made in a tick.</summary>
    private const float _step = 0.2f;

    /// <summary>The part of the way aside that he keeps.</summary>
    private const float _patience = 0.9f;

    /// <summary>How high a leap is, as a part of its length, how high at most, and how much of the height is reached in a tick.</summary>
    private const float _leap = 0.45f;
    private const float _highest = 2.5f;
    private const float _spring = 0.4f;

    /// <summary>Half cells over which the other side of a gap is looked for.</summary>
    private const int _widest = 16;

    private readonly EntityFilter<Comp_ActorNode, Comp_Movement, Comp_BattleUnit>? _walkers = null;
    private readonly List<(Transform Place, Transform Figure, bool NeedsGround, Vector3 Way)> _figures = [];

    public void Run()
    {
        _figures.Clear();
        foreach (var (_, actor, movement, unit) in _walkers!)
        {
            if (actor.Figure is var figure && figure != null && actor.actorTrans.uTransform is var place && place != null && place.Owner.ActiveInHierarchy)
            {
                var (isOnFoot, isWalking) = (unit.marchingType != E_MarchingType.Flight, movement.speed > 0);
                _figures.Add((place, figure, isOnFoot && !isWalking, isOnFoot && isWalking ? movement.targetPos - place.Position : default));
            }
        }
        for (var i = 0; i < _figures.Count; i++)
        {
            var (place, figure, needsGround, way) = _figures[i];
            var shown = figure.Position;
            var home = needsGround ? ToGround(BeforeCamp(place.Position)) : place.Position;
            var goal = home + Aside(i, shown, home);
            if (needsGround && !IsGround(goal))
            {
                goal = IsGround(shown) ? shown : home;
            }
            goal.Y = place.Position.Y + LeapHeight(place.Position, way);
            if (Vector3.DistanceSquared(shown, goal) > 0.0001f)
            {
                figure.Position = Vector3.Lerp(shown, goal, _step) with { Y = float.Lerp(shown.Y, goal.Y, _spring) };
            }
        }
    }

    /// <summary>Over a gap he is on an arc from one side to the other.</summary>
    private static float LeapHeight(Vector3 point, Vector3 way)
    {
        way.Y = 0;
        if (way == default || IsGround(point))
        {
            return 0;
        }
        var step = Vector3.Normalize(way) * (BaseGrid.CellSize / 2);
        var (behind, ahead) = (ToEdge(point, -step), ToEdge(point, step));
        return MathF.Min(_highest, _leap * 4 * behind * ahead / (behind + ahead) * step.Length());
    }

    /// <summary>Steps to where the ground begins.</summary>
    private static int ToEdge(Vector3 point, Vector3 step)
    {
        var steps = 1;
        while (steps < _widest && !IsGround(point + (step * steps)))
        {
            steps++;
        }
        return steps;
    }

    /// <summary>Away from all who are too near, and back once they have gone.</summary>
    private Vector3 Aside(int index, Vector3 shown, Vector3 home)
    {
        var aside = (shown - home) * _patience;
        for (var other = 0; other < _figures.Count; other++)
        {
            var way = (shown - _figures[other].Figure.Position) with { Y = 0 };
            var distance = way.Length();
            if (other != index && distance < _room)
            {
                var (sin, cos) = MathF.SinCos(index * 2.4f); // in the same place each has a direction of his own
                aside += (distance > 0.05f ? way / distance : new Vector3(sin, 0, cos)) * (_room - distance);
            }
        }
        aside.Y = 0;
        return aside * MathF.Min(1, _farthest / MathF.Max(aside.Length(), 0.01f));
    }

    /// <summary>Only who guards a building stands inside it. He is shown on the side from which the player looks.</summary>
    private static Vector3 BeforeCamp(Vector3 point)
    {
        var camera = Camera.Main;
        return camera != null && Sys_InputOperation.GetGridInfo(point) is { blockType: 1 }
            ? point - (Vector3.Normalize(camera.Transform.Forward with { Y = 0 }) * _beforeCamp)
            : point;
    }

    /// <summary>The nearest ground, if there is any near.</summary>
    private static Vector3 ToGround(Vector3 point)
    {
        if (IsGround(point))
        {
            return point;
        }
        var (nearest, least) = (point, float.MaxValue);
        for (var x = -_reach; x <= _reach; x++)
        {
            for (var z = -_reach; z <= _reach; z++)
            {
                var near = point + (new Vector3(x, 0, z) * BaseGrid.CellSize);
                if ((x * x) + (z * z) < least && IsGround(near))
                {
                    (nearest, least) = (near, (x * x) + (z * z));
                }
            }
        }
        return nearest;
    }

    private static bool IsGround(Vector3 point) => Sys_InputOperation.GetGridInfo(point) is { GridType: MapGridData.Covered };
}
