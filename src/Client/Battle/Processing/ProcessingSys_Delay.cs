using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Waits: an action does nothing but report its end when its time is over.</summary>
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
