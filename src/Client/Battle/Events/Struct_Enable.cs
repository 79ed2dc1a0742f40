namespace Vantor.Battle.Components.Events;

/// <summary>An action that shows or hides an entity.</summary>
public struct Struct_Enable : IBattleAction
{
    public int markID;
    public bool enable;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_Enable : CompEvent<Struct_Enable>;

public sealed class TriggerData_Enable(int id, int beginFps, int endFps, Struct_Enable data)
    : TriggerData<CompEvent_Enable, Struct_Enable>(E_Action.Visible, id, beginFps, endFps, data);
