using R3;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

public sealed class ProcessingSys_PostEvent : ProcessingSys<CompEvent_PostEvent, Struct_PostEvent>
{
    protected override void Execute(in Struct_PostEvent action)
    {
        var message = BattleMessageEnum.Create<BattleMessageEnum.BevMessage>();
        message.msgName = action.eventName ?? "";
        MessageBroker.Default.Publish(message);
        Done(action);
    }
}
