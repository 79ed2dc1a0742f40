namespace Vantor.Battle.Components.Events;

/// <summary>An action that finds the point where a shot hits its target.</summary>
public struct Struct_RayCastPos : IBattleAction
{
    public int casterID;
    public E_HangPoint fromPoint;
    public int recipientID;
    public E_HangPoint toPoint;
    public string? outName;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_RayCastPos : CompEvent<Struct_RayCastPos>;

public sealed class TriggerData_RayCastPos(int id, int beginFps, int endFps, Struct_RayCastPos data)
    : TriggerData<CompEvent_RayCastPos, Struct_RayCastPos>(E_Action.RayCastPos, id, beginFps, endFps, data);
