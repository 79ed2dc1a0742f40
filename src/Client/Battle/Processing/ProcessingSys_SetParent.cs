using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Makes an entity the child of another one in the scene, so that it moves along with its parent.</summary>
public sealed class ProcessingSys_SetParent : ProcessingSys<CompEvent_SetParent, Struct_SetParent>
{
    protected override void Execute(in Struct_SetParent action)
    {
        if (FindEntityObject(action.markID) is not { } child || FindEntityObject(action.parentID) is not { } parent)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(FindEntityObject(action.markID) == null ? action.markID : action.parentID));
            return;
        }
        child.actorTrans.SetParent(parent.actorTrans.uTransform);
        Done(action);
    }
}
