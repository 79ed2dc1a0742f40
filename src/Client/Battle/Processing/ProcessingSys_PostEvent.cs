using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Publishes the event of a behaviour as a message that contains the event's name.</summary>
public sealed class ProcessingSys_PostEvent : ProcessingSys<CompEvent_PostEvent, Struct_PostEvent>
{
    protected override void Execute(in Struct_PostEvent action)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.BevMessage { msgName = action.eventName ?? "" });
        Done(action);
    }
}
