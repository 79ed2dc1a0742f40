using Vantor.Battle.Behaviours;

namespace Vantor.Battle.Components.Events;

/// <summary>An action that finds the entity that a hero would attack first from a given point.</summary>
public struct Struct_LockTarget : IBattleAction
{
    public Vector3 point;

    /// <summary>Table id of the hero.</summary>
    public int tblID;

    /// <summary>The hero's number of stars.</summary>
    public int star;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>Actions of this kind that begin in the same tick.</summary>
public sealed class CompEvent_LockTarget : CompEvent<Struct_LockTarget>;

/// <summary>Does nothing in its logic frame: to find a target, use a <see cref="CompEvent_LockTarget"/>.</summary>
public sealed class TriggerData_LockTarget(int id, int beginFps, int endFps, Struct_LockTarget data)
    : TriggerData<CompEvent_LockTarget, Struct_LockTarget>(E_Action.Delay, id, beginFps, endFps, data)
{
    public override void AddTo(ActionFactory factory)
    {
    }
}
