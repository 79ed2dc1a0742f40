namespace Vantor.Battle.Components.Events;

/// <summary>An action that changes the place of an entity.</summary>
public struct Struct_SetPosition : IBattleAction
{
    public E_PositionType eFunction;
    public int markID;
    public int startMarkID;
    public int endMarkID;
    public E_HangPoint eBeginHang;
    public E_HangPoint eEndHang;
    public Vector3 value;
    public E_Space eSpace;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_SetPosition : CompEvent<Struct_SetPosition>;

public sealed class TriggerData_SetPosition(int id, int beginFps, int endFps, Struct_SetPosition data)
    : TriggerData<CompEvent_SetPosition, Struct_SetPosition>(E_Action.SetPosition, id, beginFps, endFps, data);
