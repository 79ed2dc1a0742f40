namespace Vantor.Battle.Components.Events;

/// <summary>An action that shows a hit on an entity, or how it is healed.</summary>
public struct Struct_GetHit : IBattleAction
{
    public int markID;
    public int fromMarkID;
    public int amount;
    public E_HitType eHitType;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_GetHit : CompEvent<Struct_GetHit>;

public sealed class TriggerData_GetHit(int id, int beginFps, int endFps, Struct_GetHit data)
    : TriggerData<CompEvent_GetHit, Struct_GetHit>(E_Action.GetHit, id, beginFps, endFps, data);
