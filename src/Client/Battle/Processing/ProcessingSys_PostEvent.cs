using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Publishes a message with the name of an event, such as "CoreBuildingDestroy" when a core has been destroyed.</summary>
public sealed class ProcessingSys_PostEvent : ProcessingSys<CompEvent_PostEvent, Struct_PostEvent>
{
    protected override void Execute(in Struct_PostEvent action)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.BevMessage { msgName = action.eventName ?? "" });
        Done(action);
    }
}
