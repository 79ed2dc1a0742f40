using Vantor.Battle.Behaviours;

namespace Vantor.Battle.Components.Events;

/// <summary>Something to be shown from a certain frame on.</summary>
public abstract class BaseTriggerData(E_Action action, int id, int beginFps, int endFps)
{
    /// <summary>Whom it is about; 0 for nobody.</summary>
    public readonly int id = id;

    /// <summary>The logic frame in which it begins.</summary>
    public readonly int beginFps = beginFps;

    /// <summary>By this logic frame it should be over.</summary>
    public readonly int endFps = endFps;

    public E_Action eAction { get; } = action;

    /// <summary>It is to be done now. Some kinds can't be shown.</summary>
    public virtual void AddTo(ActionFactory factory) => Log.Error($"##不存在的类型##    Type: {eAction}");
}

public abstract class TriggerData<TEvent, TAction>(E_Action action, int id, int beginFps, int endFps, TAction data)
    : BaseTriggerData(action, id, beginFps, endFps)
    where TEvent : CompEvent<TAction>, new()
    where TAction : struct, IBattleAction
{
    public TAction structData { get; } = data;

    public override void AddTo(ActionFactory factory) => factory.Add<TEvent, TAction>(structData);
}
