namespace Vantor.Battle.Components.Events;

/// <summary>Finds where a shot meets its target.</summary>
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
