using Vantor.Battle.Define;

namespace Vantor.Battle.Components.Events;

/// <summary>Places something.</summary>
public struct Struct_SetPosition
{
    public short eFunction;
    public int markID;
    public int startMarkID;
    public int endMarkID;
    public short eBeginHang;
    public short eEndHang;
    public Vector3 value;
    public short eSpace;
    public Action<FinishedCallBackParams>? onFinished;
}

public sealed class CompEvent_SetPosition : CompEvent<Struct_SetPosition>;

public sealed class TriggerData_SetPosition(int id, int beginFps, int endFps, Struct_SetPosition data)
    : TriggerData<Struct_SetPosition>(E_Action.SetPosition, id, beginFps, endFps, data);
