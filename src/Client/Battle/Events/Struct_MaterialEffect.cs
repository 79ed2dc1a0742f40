namespace Vantor.Battle.Components.Events;

/// <summary>An action that makes an entity invisible, or visible again.</summary>
public struct Struct_MaterialEffect : IBattleAction
{
    public int markID;
    public bool bStealth;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_MaterialEffect : CompEvent<Struct_MaterialEffect>;

public sealed class TriggerData_MaterialEffect(int id, int beginFps, int endFps, Struct_MaterialEffect data)
    : TriggerData<CompEvent_MaterialEffect, Struct_MaterialEffect>(E_Action.MaterialEffect, id, beginFps, endFps, data);
