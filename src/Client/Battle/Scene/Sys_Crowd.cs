using Vantor.Battle.Components;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <summary>
/// Moves the models of entities apart, so that each is visible. In the battle rules, several entities can stand at the same point, between two plots,
/// or inside the camp that they guard. Only the models move; the entities keep their positions.
/// </summary>
public sealed class Sys_Crowd : ISystem
{
    /// <summary>Least distance between two models, in units.</summary>
    private const float _minDistance = 3.2f;
    private const float _maxOffset = 3.5f;

    /// <summary>Distance from the middle of a camp to the ground in front of it, in units.</summary>
    private const float _beforeCamp = 3.6f;

    /// <summary>How far to search for ground, in cells.</summary>
    private const int _searchRadius = 2;

    /// <summary>Share of the remaining way that a model moves in each tick.</summary>
    private const float _step = 0.2f;

    /// <summary>The same share while the entity is jumping.</summary>
    private const float _airStep = 0.4f;

    /// <summary>Share of its offset that a model keeps in each tick, so that it returns slowly when there is room.</summary>
    private const float _offsetDecay = 0.9f;

    private readonly EntityFilter<Comp_ActorNode, Comp_Movement, Comp_BattleUnit>? _walkers = null;
    private readonly List<(Comp_ActorNode Actor, Transform Place, Transform Figure, bool Stands, bool NeedsGround, bool IsInAir)> _figures = [];

    public void Run()
    {
        _figures.Clear();
        var growth = Camera.Main is var camera && camera != null ? BattleLook.GrowthAt(camera.Transform.Position.Y) : 1;
        foreach (var (_, actor, movement, unit) in _walkers!)
        {
            if (actor.Figure is var figure && figure != null && actor.actorTrans.uTransform is var node && node != null && node.Owner.ActiveInHierarchy)
            {
                if (figure.LocalScale.X != growth)
                {
                    figure.LocalScale = new Vector3(growth);
                }
                var stands = movement is { speed: <= 0, isInAir: false };
                if (Vector3.DistanceSquared(figure.Position, node.Position + actor.Aside) > 0.0001f)
                {
                    figure.Position = node.Position + actor.Aside; // undoes the movement that comes from a turn of the entity
                }
                _figures.Add((actor, node, figure, stands, stands && unit.marchingType != E_MarchingType.Flight, movement.isInAir));
            }
        }
        for (var i = 0; i < _figures.Count; i++)
        {
            var (actor, node, figure, stands, needsGround, isInAir) = _figures[i];
            var shown = figure.Position;
            var home = stands ? BeforeCamp(node.Position) : node.Position;
            home = needsGround ? ToGround(home) : home;
            var goal = isInAir ? home : home + Aside(i, shown, home);
            if (needsGround && !IsGround(goal))
            {
                goal = IsGround(shown) ? shown : home;
            }
            goal.Y = node.Position.Y;
            if (Vector3.DistanceSquared(shown, goal) > 0.0001f)
            {
                figure.Position = Vector3.Lerp(shown, goal, isInAir ? _airStep : _step);
                actor.Aside = figure.Position - node.Position;
            }
        }
    }

    /// <summary>Returns the new offset of a model: away from others that are too close, otherwise back to its entity.</summary>
    private Vector3 Aside(int index, Vector3 shown, Vector3 home)
    {
        var aside = (shown - home) * _offsetDecay;
        for (var other = 0; other < _figures.Count; other++)
        {
            var way = (shown - _figures[other].Figure.Position) with { Y = 0 };
            var distance = way.Length();
            if (other != index && distance < _minDistance)
            {
                var (sin, cos) = MathF.SinCos(index * 2.4f); // a different direction for each model at the same point
                aside += (distance > 0.05f ? way / distance : new Vector3(sin, 0, cos)) * (_minDistance - distance);
            }
        }
        aside.Y = 0;
        return aside * MathF.Min(1, _maxOffset / MathF.Max(aside.Length(), 0.01f));
    }

    /// <summary>If the point is inside a building, returns the point in front of it, as seen by the camera. Otherwise returns the same point.</summary>
    public static Vector3 BeforeCamp(Vector3 point)
    {
        var camera = Camera.Main;
        return camera != null && Sys_InputOperation.GetGridInfo(point) is { blockType: 1 }
            ? point - (Vector3.Normalize(camera.Transform.Forward with { Y = 0 }) * _beforeCamp)
            : point;
    }

    /// <summary>Returns the nearest point with ground, or the same point if there is no ground close to it.</summary>
    private static Vector3 ToGround(Vector3 point)
    {
        if (IsGround(point))
        {
            return point;
        }
        var (nearest, least) = (point, float.MaxValue);
        for (var x = -_searchRadius; x <= _searchRadius; x++)
        {
            for (var z = -_searchRadius; z <= _searchRadius; z++)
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
