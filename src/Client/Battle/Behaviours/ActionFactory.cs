using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Behaviours;

/// <summary>
/// Collects actions until the systems in <c>Processing</c> carry them out. Each kind of action has its own <see cref="CompEvent{T}"/>.
/// </summary>
public sealed class ActionFactory
{
    /// <summary>The events to which actions can still be added, by type.</summary>
    private readonly Dictionary<Type, object> _events = [];

    /// <summary>Adds an action to the event of its kind. Creates the event if necessary.</summary>
    public void Add<TEvent, TAction>(in TAction action)
        where TEvent : CompEvent<TAction>, new()
        where TAction : struct, IBattleAction
    {
        if (!_events.TryGetValue(typeof(TEvent), out var existing))
        {
            _events.Add(typeof(TEvent), existing = BattleScheduler.NewEventEntityWith<TEvent>());
        }
        ((TEvent)existing).structs.Add(action);
    }

    /// <summary>Adds the actions of these triggers to the events of their kinds. Actions that are added later go into new events.</summary>
    public void ProcessAction(List<BaseTriggerData> triggers)
    {
        foreach (var trigger in triggers)
        {
            trigger.AddTo(this);
        }
        Finish();
    }

    /// <summary>Ends the collecting of actions: those that are added later go into new events. Call this once in each tick, after the last action.</summary>
    public void Finish() => _events.Clear();
}
