using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

public class ProcessingSys_Delay : ProcessingSys<CompEvent_Delay, Struct_Delay>
{
    protected override bool Continue(ref Struct_Delay action)
    {
        if (action.delayTime > 0)
        {
            action.delayTime -= action.chainLinkedPar * TickSeconds;
            return true;
        }
        Done(action);
        return false;
    }
}
