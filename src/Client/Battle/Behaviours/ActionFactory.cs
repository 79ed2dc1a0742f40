using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Behaviours;

/// <summary>
/// Passes actions on to the systems in <c>Processing</c>, which carry them out. An event is a <see cref="CompEvent{T}"/>: all actions of one kind that
/// begin in the same tick.
/// </summary>
public sealed class ActionFactory
{
    /// <summary>The events of the current tick, by type.</summary>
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

    /// <summary>Starts actions whose logic frame has come.</summary>
    public void ProcessAction(List<BaseTriggerData> triggers)
    {
        foreach (var trigger in triggers)
        {
            trigger.AddTo(this);
        }
        Finish();
    }

    /// <summary>Ends the events of this tick, so that the next tick gets new ones. Call this in each tick, after the last action.</summary>
    public void Finish() => _events.Clear();
}
