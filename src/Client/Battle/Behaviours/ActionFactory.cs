using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Behaviours;

/// <summary>Turns what is to be done in the next tick into events: one for all actions of a kind.</summary>
public sealed class ActionFactory
{
    private readonly Dictionary<Type, object> _events = [];

    public void Add<TEvent, TAction>(in TAction action)
        where TEvent : CompEvent<TAction>, new()
        where TAction : struct, IBattleAction
    {
        if (!_events.TryGetValue(typeof(TEvent), out var known))
        {
            _events.Add(typeof(TEvent), known = BattleScheduler.NewEventEntityWith<TEvent>());
        }
        ((TEvent)known).structs.Add(action);
    }

    public void ProcessAction(List<BaseTriggerData> triggers)
    {
        foreach (var trigger in triggers)
        {
            trigger.AddTo(this);
        }
        Finish();
    }

    /// <summary>What comes later makes events of its own.</summary>
    public void Finish() => _events.Clear();
}
