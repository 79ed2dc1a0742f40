namespace Vantor.Battle.Components.Events;

/// <summary>An action that shows or hides an entity.</summary>
public struct Struct_Enable : IBattleAction
{
    /// <summary>The entity's number in the battle.</summary>
    public int markID;

    public bool enable;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>Actions of this kind that begin in the same tick.</summary>
public sealed class CompEvent_Enable : CompEvent<Struct_Enable>;

/// <summary>An action of this kind that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
public sealed class TriggerData_Enable(int id, int beginFps, int endFps, Struct_Enable data)
    : TriggerData<CompEvent_Enable, Struct_Enable>(E_Action.Visible, id, beginFps, endFps, data);
