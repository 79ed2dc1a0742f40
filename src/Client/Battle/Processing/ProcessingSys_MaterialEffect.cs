using Vantor.Battle.Components.Events;
using Vantor.Render;

namespace Vantor.Battle.Processing;

public sealed class ProcessingSys_MaterialEffect : ProcessingSys<CompEvent_MaterialEffect, Struct_MaterialEffect>
{
    protected override void Execute(in Struct_MaterialEffect action)
    {
        var model = FindActor(action.markID)?.actorTrans.uTransform;
        var figure = model == null ? null : model.Owner.GetComponentInChildren<Player_PlanarShadow>();
        if (figure == null)
        {
            Fail(action);
            return;
        }
        figure.Stealthing = action.bStealth;
        Done(action);
    }
}
