using Vantor.Battle.Components;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <summary>
/// For the rules, all who strike the same target may stand in one place, also between two plots. Here their figures step aside, so that
/// each is seen, onto the ground, and out of the camp that they guard. The places themselves stay as they are.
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

    /// <summary>The same in the air.</summary>
    private const float _leap = 0.4f;

    /// <summary>The part of the way aside that he keeps.</summary>
    private const float _patience = 0.9f;

    private readonly EntityFilter<Comp_ActorNode, Comp_Movement, Comp_BattleUnit>? _walkers = null;
    private readonly List<(Comp_ActorNode Actor, Transform Place, Transform Figure, bool Stands, bool NeedsGround, bool IsInAir)> _figures = [];

    public void Run()
    {
        _figures.Clear();
        var growth = Camera.Main is var camera && camera != null ? BattleLook.GrowthAt(camera.Transform.Position.Y) : 1;
        foreach (var (_, actor, movement, unit) in _walkers!)
        {
            if (actor.Figure is var figure && figure != null && actor.actorTrans.uTransform is var place && place != null && place.Owner.ActiveInHierarchy)
            {
                if (figure.LocalScale.X != growth)
                {
                    figure.LocalScale = new Vector3(growth);
                }
                var stands = movement is { speed: <= 0, isInAir: false };
                if (Vector3.DistanceSquared(figure.Position, place.Position + actor.Aside) > 0.0001f)
                {
                    figure.Position = place.Position + actor.Aside; // whoever turns stays where he is
                }
                _figures.Add((actor, place, figure, stands, stands && unit.marchingType != E_MarchingType.Flight, movement.isInAir));
            }
        }
        for (var i = 0; i < _figures.Count; i++)
        {
            var (actor, place, figure, stands, needsGround, isInAir) = _figures[i];
            var shown = figure.Position;
            var home = stands ? BeforeCamp(place.Position) : place.Position;
            home = needsGround ? ToGround(home) : home;
            var goal = isInAir ? home : home + Aside(i, shown, home);
            if (needsGround && !IsGround(goal))
            {
                goal = IsGround(shown) ? shown : home;
            }
            goal.Y = place.Position.Y;
            if (Vector3.DistanceSquared(shown, goal) > 0.0001f)
            {
                figure.Position = Vector3.Lerp(shown, goal, isInAir ? _leap : _step);
                actor.Aside = figure.Position - place.Position;
            }
        }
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
    public static Vector3 BeforeCamp(Vector3 point)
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
                    nearest = near;
                    least = (x * x) + (z * z);
                }
            }
        }
        return nearest;
    }

    private static bool IsGround(Vector3 point) => Sys_InputOperation.GetGridInfo(point) is { GridType: MapGridData.Covered };
}
