using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Changes the size of entities.</summary>
public sealed class ProcessingSys_SetScale : ProcessingSys<CompEvent_SetScale, Struct_SetScale>
{
    protected override void Execute(in Struct_SetScale action)
    {
        if (FindEntityObject(action.markID) is not { } actor)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        if (!Enum.IsDefined(action.eFunction))
        {
            Fail(action, ErrorMsgEnum.INVALID_ENUM(action.eFunction));
            return;
        }
        if (action.eFunction == E_ScaleType.ByVector3 && action.scale == Vector3.Zero)
        {
            Log.Error("the scale value is zero"); // to hide something, disable it instead
        }
        var part = FindEntityObject(action.referMarkID)?.actorTrans.FindChild(action.referPath);
        actor.actorTrans.Scale = action.eFunction switch
        {
            E_ScaleType.ByRatio => actor.actorTrans.Scale * action.scale,
            E_ScaleType.ByVector3 => action.scale,
            _ => part == null ? actor.actorTrans.Scale : part.LocalScale, // the size of a part of another entity's model
        };
        Done(action);
    }
}
