namespace Vantor.Battle.Components.Events;

/// <summary>An action that reports when an entity's animation reaches certain moments.</summary>
public struct Struct_DTAnimation : IBattleAction
{
    public int markID;
    public int hashID;
    public List<AnimEvent>? eventSet;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_DTAnimation : CompEvent<Struct_DTAnimation>;

public sealed class TriggerData_DTAnimation(int id, int beginFps, int endFps, Struct_DTAnimation data)
    : TriggerData<CompEvent_DTAnimation, Struct_DTAnimation>(E_Action.DTAnimation, id, beginFps, endFps, data);
