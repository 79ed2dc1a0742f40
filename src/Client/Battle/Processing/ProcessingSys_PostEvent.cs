using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Publishes the events of behaviours as messages, by their names.</summary>
public sealed class ProcessingSys_PostEvent : ProcessingSys<CompEvent_PostEvent, Struct_PostEvent>
{
    protected override void Execute(in Struct_PostEvent action)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.BevMessage { msgName = action.eventName ?? "" });
        Done(action);
    }
}
