using Vantor.Battle.Animations;
using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <summary>
/// Updates the animations of all units in each tick. To change a unit's state, write the new state into its <see cref="Comp_Animation"/>, with another
/// <c>animData</c> object than before.
/// </summary>
public sealed class Sys_AnimationBoot : ISystem
{
    private static readonly E_AnimState[] _states = [E_AnimState.Idle, E_AnimState.Skill, E_AnimState.Move, E_AnimState.Buff, E_AnimState.Die, E_AnimState.Hit];

    [Injected] private readonly EntityFilter<Comp_Entity, Comp_Animation, Comp_ActorNode>? _entities = null;

    public void Init() => Comp_FrameScheduler.Register_GameSpeedChangedHandler(ApplyGameSpeed);

    public void Run()
    {
        foreach (var (_, identity, animation, node) in _entities!)
        {
            if (!animation.inited && node.actorTrans.uTransform != null) // the unit has a model now
            {
                InitAnimation(identity.MarkID, animation);
            }
            if (animation.inited)
            {
                UpdateState(animation);
            }
        }
    }

    public void Destroy() => Comp_FrameScheduler.UnRegister_GameSpeedChangedHandler(ApplyGameSpeed);

    private static void InitAnimation(int markId, Comp_Animation animation)
    {
        foreach (var state in _states)
        {
            animation.animModules[(short)state] = AnimModuleFactory.GetFsmModule(markId, state, animation.m_Animator, animation.animTblId, animation.skinId);
        }
        animation.curModule = animation.animModules[(short)E_AnimState.Idle];
        animation.mainStatus = ReferencePool.Acquire<Comp_Animation.AnimStatus>();
        animation.inited = true;
    }

    private static void UpdateState(Comp_Animation animation)
    {
        animation.curModule!.ProcessAnimSpeed(BattleScheduler.singleton.CurGameSpd);
        if (animation.curModule.state != E_AnimState.Die) // dead units keep their state
        {
            ProcessMainAnimStatus(animation, animation.mainStatus!);
            ProcessSecondaryAnimStatus(animation);
            ProcessAnimClip(animation, animation.mainStatus!);
        }
    }

    /// <summary>Enters the state that was written into the component. Does nothing if <c>animData</c> is still the object from the last change.</summary>
    private static void ProcessMainAnimStatus(Comp_Animation animation, Comp_Animation.AnimStatus status)
    {
        var current = animation.curModule!;
        // With isEditor, which nothing sets yet, the state is updated in every tick.
        if (ReferenceEquals(status.animData, current.AnimData) && !BattleScheduler.singleton.isEditor)
        {
            return;
        }
        // A repeated skill or buff starts anew. Other repeated states continue with the new data.
        if (status.eAnimState == current.state && status.eAnimState is not (E_AnimState.Skill or E_AnimState.Buff))
        {
            current.SetData(status.animData);
            return;
        }
        var next = animation.animModules[(short)status.eAnimState];
        animation.curModule = next;
        animation.curTimer = 0;
        current.OnExit(next);
        next.SetData(status.animData);
        next.OnEnter(current);
    }

    /// <summary>Plays animations that don't change the unit's state, such as a hit.</summary>
    private static void ProcessSecondaryAnimStatus(Comp_Animation animation)
    {
        foreach (var status in animation.secondaryStatuses)
        {
            var module = animation.animModules[(short)status.eAnimState];
            module.SetData(status.animData);
            module.OnEnter(null);
            ReferencePool.Release(status);
        }
        animation.secondaryStatuses.Clear();
    }

    /// <summary>Makes a unit idle again when an animation that isn't repeated, such as an attack, has ended.</summary>
    private static void ProcessAnimClip(Comp_Animation animation, Comp_Animation.AnimStatus status)
    {
        if (status.eAnimState is E_AnimState.Idle or E_AnimState.Die || animation.m_Animator == null || animation.curModule!.loop)
        {
            return;
        }
        animation.curTimer += BattleScheduler.singleton.CSliceTime * 0.001f; // the tick's milliseconds, in seconds
        if (animation.curTimer >= animation.m_Animator.State.Length)
        {
            status.eAnimState = E_AnimState.Idle;
            status.animData = null;
            animation.curTimer = 0;
        }
    }

    /// <summary>Applies a new game speed to all units at once. A paused battle has no ticks in which <see cref="Run"/> could do it.</summary>
    private void ApplyGameSpeed(GameSpeed speed)
    {
        foreach (var (_, _, animation, _) in _entities!)
        {
            animation.curModule?.ProcessAnimSpeed(speed);
        }
    }
}
