using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Waits for a time, then reports the end of the action.</summary>
public class ProcessingSys_Delay : ProcessingSys<CompEvent_Delay, Struct_Delay>
{
    /// <summary>Calls a callback after some seconds of the battle.</summary>
    public static void CallAfter(float seconds, Action<FinishedCallBackParams>? callback)
    {
        const float normalSpeed = 1;
        BattleScheduler.NewEventEntityWith<CompEvent_Delay>().structs.Add(new() { delayTime = seconds, chainLinkedPar = normalSpeed, onFinished = callback });
    }

    protected override bool Continue(ref Struct_Delay action)
    {
        if (action.delayTime > 0)
        {
            action.delayTime -= action.chainLinkedPar * TickSeconds; // chainLinkedPar is the speed of the countdown
            return true;
        }
        Done(action);
        return false;
    }
}
