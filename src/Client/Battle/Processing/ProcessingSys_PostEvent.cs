using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

public sealed class ProcessingSys_PostEvent : ProcessingSys<CompEvent_PostEvent, Struct_PostEvent>
{
    protected override void Execute(in Struct_PostEvent action)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.BevMessage { msgName = action.eventName ?? "" });
        Done(action);
    }
}
