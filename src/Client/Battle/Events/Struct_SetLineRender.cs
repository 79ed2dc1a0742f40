namespace Vantor.Battle.Components.Events;

/// <summary>An action that draws a line between two entities.</summary>
public struct Struct_SetLineRender : IBattleAction
{
    public E_SetLineType eFunction;
    public int markID;
    public int targetID;
    public float showTime;
    public E_HangPoint eHangPoint;
    public int pointCnt;
    public Vector3 ctrlP_1;
    public Vector3 ctrlP_2;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_SetLineRender : CompEvent<Struct_SetLineRender>;

public sealed class TriggerData_SetLineRender(int id, int beginFps, int endFps, Struct_SetLineRender data)
    : TriggerData<CompEvent_SetLineRender, Struct_SetLineRender>(E_Action.LineRender, id, beginFps, endFps, data);
