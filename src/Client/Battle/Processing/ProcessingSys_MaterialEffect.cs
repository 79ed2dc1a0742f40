using Vantor.Battle.Components.Events;
using Vantor.Render;

namespace Vantor.Battle.Processing;

public sealed class ProcessingSys_MaterialEffect : ProcessingSys<CompEvent_MaterialEffect, Struct_MaterialEffect>
{
    protected override void Execute(in Struct_MaterialEffect action)
    {
        var model = FindActor(action.markID)?.actorTrans.uTransform;
        if (model == null)
        {
            Fail(action);
            return;
        }
        model.Owner.GetOrAddComponent<Player_PlanarShadow>().Stealthing = action.bStealth;
        Done(action);
    }
}
