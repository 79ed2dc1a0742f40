using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <summary>Moves entities to their destination.</summary>
public sealed class Sys_Movement : ISystem
{
    /// <summary>Share of the remaining rotation by which an entity turns in each tick.</summary>
    private const float _turnShare = 0.25f;

    [Injected] private readonly EntityFilter<Comp_ActorNode, Comp_Movement>? movementFilter = null;

    public void Run()
    {
        var seconds = BattleScheduler.singleton.CSliceTime * 0.001f;
        foreach (var (entity, actor, movement) in movementFilter!)
        {
            if (movement.speed > 0)
            {
                Execute(entity, ref actor.actorTrans, movement, seconds);
            }
        }
    }

    private static void Execute(Entity entity, ref ActorTrans transform, Comp_Movement movement, float seconds)
    {
        var remaining = movement.targetPos - transform.Pos;
        var step = movement.speed * seconds;
        if (remaining.Length() >= step)
        {
            var direction = MathKit.Normalize(remaining);
            if (movement.isRot && direction != Vector3.Zero)
            {
                transform.Rot = Quaternion.Lerp(transform.Rot, Rotations.Look(direction, Vector3.UnitY), _turnShare);
            }
            transform.Pos += direction * step;
            return;
        }
        movement.speed = 0;
        transform.Pos = movement.targetPos;
        if (entity.Get<Comp_Animation>()?.mainStatus is { eAnimState: not E_AnimState.Die } status)
        {
            status.eAnimState = E_AnimState.Idle;
            status.animData = null;
        }
    }
}
