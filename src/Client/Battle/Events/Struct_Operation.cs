namespace Vantor.Battle.Components.Events;

/// <summary>The player does something.</summary>
public struct Struct_Operation
{
    public int markID;
    public short eOpType;
    public short eOpCnt;
    public Vector3[]? pos;
    public Action<FinishedCallBackParams>? onFinished;
}

public sealed class CompEvent_Operation : CompEvent<Struct_Operation>;
