using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

public sealed class ProcessingSys_Enable : ProcessingSys<CompEvent_Enable, Struct_Enable>
{
    protected override void Execute(in Struct_Enable action)
    {
        if (FindActor(action.markID) is not { } actor)
        {
            Fail(action);
            return;
        }
        actor.actorTrans.IsActive = action.enable;
        Done(action);
    }
}
