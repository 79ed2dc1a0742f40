using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Behaviours;

/// <summary>Collects actions for the next tick in events, one event for each kind of action.</summary>
public sealed class ActionFactory
{
    private readonly Dictionary<Type, object> _events = [];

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

    /// <summary>Adds the actions that begin now, and completes their events.</summary>
    public void ProcessAction(List<BaseTriggerData> triggers)
    {
        foreach (var trigger in triggers)
        {
            trigger.AddTo(this);
        }
        Finish();
    }

    /// <summary>Completes the current events. Actions that are added later go into new events.</summary>
    public void Finish() => _events.Clear();
}
