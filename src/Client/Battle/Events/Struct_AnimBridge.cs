namespace Vantor.Battle.Components.Events;

/// <summary>An action that changes the state of an entity.</summary>
public struct Struct_AnimBridge : IBattleAction
{
    public int markID;
    public E_AnimState eAnimState;
    public float random;
    public IAnimationData? animData;
    /// <summary>Whether the new state replaces the main one. Otherwise it is shown on top of it.</summary>
    public bool isOccupy;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_AnimBridge : CompEvent<Struct_AnimBridge>;

public sealed class TriggerData_AnimBridge(int id, int beginFps, int endFps, Struct_AnimBridge data)
    : TriggerData<CompEvent_AnimBridge, Struct_AnimBridge>(E_Action.AnimBridge, id, beginFps, endFps, data);
