using Vantor.Battle.Components;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <summary>
/// Moves the models of entities apart, so that each is visible. The entities keep their positions. When the camera is high, the models also grow.
/// </summary>
public sealed class Sys_Crowd : ISystem
{
    /// <summary>Least distance between two models, in world units.</summary>
    private const float _minDistance = 3.2f;

    /// <summary>Longest distance by which a model gives way to others, in world units.</summary>
    private const float _maxOffset = 3.5f;

    /// <summary>Distance from the middle of a building to the ground in front of the building, in world units.</summary>
    private const float _buildingDistance = 3.6f;

    /// <summary>How far to search for ground, in cells.</summary>
    private const int _searchRadius = 2;

    /// <summary>Share of the remaining way that a model moves in each tick.</summary>
    private const float _step = 0.2f;

    /// <summary>Share of the remaining way that a jumping model moves in each tick.</summary>
    private const float _airStep = 0.4f;

    /// <summary>Square of a distance that is too short to be seen. Models aren't moved by less.</summary>
    private const float _invisibleDistanceSquared = 0.0001f;

    /// <summary>Share of its offset that a model keeps in each tick, so that it returns slowly when there is room.</summary>
    private const float _keptOffsetShare = 0.9f;

    [Injected] private readonly EntityFilter<Comp_ActorNode, Comp_Movement, Comp_BattleUnit>? _movingUnits = null;

    /// <summary>All models, collected anew in each tick. The node is the object with the entity's own position; the model is its child.</summary>
    private readonly List<(Comp_ActorNode Actor, Transform Node, Transform Model, bool IsStanding, bool NeedsGround, bool IsInAir)> _models = [];

    public void Run()
    {
        _models.Clear();
        var scale = Camera.Main is var camera && camera != null ? BattleLook.ExtraHeroScale(camera.Transform.Position.Y) : 1;
        foreach (var (_, actor, movement, unit) in _movingUnits!)
        {
            if (actor.MovableModel is var model && model != null && actor.actorTrans.uTransform is var node && node != null && node.Owner.ActiveInHierarchy)
            {
                if (model.LocalScale.X != scale)
                {
                    model.LocalScale = new Vector3(scale);
                }
                var isStanding = movement is { speed: <= 0, isInAir: false };
                if (Vector3.DistanceSquared(model.Position, node.Position + actor.ModelOffset) > _invisibleDistanceSquared)
                {
                    model.Position = node.Position + actor.ModelOffset; // the model moves when its entity rotates; this moves it back
                }
                _models.Add((actor, node, model, isStanding, isStanding && unit.marchingType != E_MarchingType.Flight, movement.isInAir));
            }
        }
        for (var i = 0; i < _models.Count; i++)
        {
            var (actor, node, model, isStanding, needsGround, isInAir) = _models[i];
            var position = model.Position;
            var origin = isStanding ? InFrontOfBuilding(node.Position) : node.Position; // where the model would be without the others
            origin = needsGround ? ToGround(origin) : origin;
            var target = isInAir ? origin : origin + NewOffset(i, position, origin);
            if (needsGround && !IsGround(target))
            {
                target = IsGround(position) ? position : origin;
            }
            target.Y = node.Position.Y;
            if (Vector3.DistanceSquared(position, target) > _invisibleDistanceSquared)
            {
                model.Position = Vector3.Lerp(position, target, isInAir ? _airStep : _step);
                actor.ModelOffset = model.Position - node.Position;
            }
        }
    }

    /// <summary>Returns the new offset of a model: away from others that are too close, otherwise back to its entity.</summary>
    private Vector3 NewOffset(int index, Vector3 position, Vector3 origin)
    {
        var offset = (position - origin) * _keptOffsetShare;
        for (var other = 0; other < _models.Count; other++)
        {
            var direction = (position - _models[other].Model.Position) with { Y = 0 };
            var distance = direction.Length();
            if (other != index && distance < _minDistance)
            {
                var (sin, cos) = MathF.SinCos(index * 2.4f); // a different direction for each model at the same point
                offset += (distance > 0.05f ? direction / distance : new Vector3(sin, 0, cos)) * (_minDistance - distance);
            }
        }
        offset.Y = 0;
        return offset * MathF.Min(1, _maxOffset / MathF.Max(offset.Length(), 0.01f));
    }

    /// <summary>If the point is inside a building, returns a point in front of the building, as seen by the camera. Otherwise returns the same point.</summary>
    public static Vector3 InFrontOfBuilding(Vector3 point)
    {
        const int blocked = 1; // value of blockType for cells that a building blocks
        var camera = Camera.Main;
        return camera != null && Sys_InputOperation.GetGridInfo(point) is { blockType: blocked }
            ? point - (Vector3.Normalize(camera.Transform.Forward with { Y = 0 }) * _buildingDistance)
            : point;
    }

    /// <summary>Returns the nearest point with ground, or the same point if there is no ground close to it.</summary>
    private static Vector3 ToGround(Vector3 point)
    {
        if (IsGround(point))
        {
            return point;
        }
        var (nearest, shortest) = (point, float.MaxValue);
        for (var x = -_searchRadius; x <= _searchRadius; x++)
        {
            for (var z = -_searchRadius; z <= _searchRadius; z++)
            {
                var candidate = point + (new Vector3(x, 0, z) * BaseGrid.CellSize);
                if ((x * x) + (z * z) < shortest && IsGround(candidate))
                {
                    nearest = candidate;
                    shortest = (x * x) + (z * z);
                }
            }
        }
        return nearest;
    }

    /// <summary>Whether entities can stand at a point: only on plots, which are larger than their buildings.</summary>
    private static bool IsGround(Vector3 point) => Sys_InputOperation.GetGridInfo(point) is { GridType: MapGridData.Covered };
}
