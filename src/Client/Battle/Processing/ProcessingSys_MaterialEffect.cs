using Vantor.Battle.Components.Events;
using Vantor.Render;

namespace Vantor.Battle.Processing;

/// <summary>Makes entities translucent while their enemies can't see them, and normal again afterwards.</summary>
public sealed class ProcessingSys_MaterialEffect : ProcessingSys<CompEvent_MaterialEffect, Struct_MaterialEffect>
{
    protected override void Execute(in Struct_MaterialEffect action)
    {
        var model = FindEntityObject(action.markID)?.actorTrans.uTransform;
        if (model == null)
        {
            var hasObject = FindEntityObject(action.markID) != null;
            Fail(action, hasObject ? ErrorMsgEnum.NULL_GAMEOBJECT(action.markID) : ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        var shadow = model.Owner.GetComponentInChildren<Player_PlanarShadow>(includeInactive: true);
        shadow = shadow == null ? model.Owner.AddComponent<Player_PlanarShadow>() : shadow;
        shadow.Stealthing = action.bStealth; // the component of the shadow also makes the model translucent
        Done(action);
    }
}
