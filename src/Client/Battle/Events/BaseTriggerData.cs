using Vantor.Battle.Behaviours;

namespace Vantor.Battle.Components.Events;

/// <summary>An action that begins in a certain logic frame.</summary>
public abstract class BaseTriggerData(E_Action action, int id, int beginFps, int endFps)
{
    /// <summary>Id of the entity, army or player to which the action belongs; 0 for none. Not used.</summary>
    public readonly int id = id;

    /// <summary>The logic frame in which the action begins.</summary>
    public readonly int beginFps = beginFps;

    /// <summary>The logic frame by which the action should be over. Not used.</summary>
    public readonly int endFps = endFps;

    public E_Action eAction { get; } = action;

    /// <summary>Adds the action to those that begin next. Without an override, only logs an error.</summary>
    public virtual void AddTo(ActionFactory factory) => Log.Error($"##不存在的类型##    Type: {eAction}"); // "unknown type"
}

/// <summary>An action of a certain kind, with its data.</summary>
/// <typeparam name="TEvent">The component with the actions of this kind that begin together.</typeparam>
public abstract class TriggerData<TEvent, TAction>(E_Action action, int id, int beginFps, int endFps, TAction data)
    : BaseTriggerData(action, id, beginFps, endFps)
    where TEvent : CompEvent<TAction>, new()
    where TAction : struct, IBattleAction
{
    public TAction structData { get; } = data;

    public override void AddTo(ActionFactory factory) => factory.Add<TEvent, TAction>(structData);
}
