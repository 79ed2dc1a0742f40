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
