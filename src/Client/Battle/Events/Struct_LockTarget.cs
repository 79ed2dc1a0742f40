using Vantor.Battle.Behaviours;

namespace Vantor.Battle.Components.Events;

/// <summary>Finds out whom a hero would attack from a point.</summary>
public struct Struct_LockTarget : IBattleAction
{
    public Vector3 point;
    public int tblID;
    public int star;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_LockTarget : CompEvent<Struct_LockTarget>;

/// <summary>Nobody looks for a target when its frame comes: who wants to know one asks at once.</summary>
public sealed class TriggerData_LockTarget(int id, int beginFps, int endFps, Struct_LockTarget data)
    : TriggerData<CompEvent_LockTarget, Struct_LockTarget>(E_Action.Delay, id, beginFps, endFps, data)
{
    public override void AddTo(ActionFactory factory)
    {
    }
}
