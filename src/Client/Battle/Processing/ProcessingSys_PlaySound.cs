using Vantor.Battle.Components.Events;
using Vantor.Controller.Sound;

namespace Vantor.Battle.Processing;

/// <summary>Plays the sounds of behaviours. A 3D sound comes from an entity, any other is equally loud everywhere.</summary>
public sealed class ProcessingSys_PlaySound : ProcessingSys<CompEvent_PlaySound, Struct_PlaySound>
{
    protected override void Execute(in Struct_PlaySound action)
    {
        var source = action.is3D ? FindEntityObject(action.markID)?.actorTrans.uTransform : null;
        SoundController.singleton.PlaySound(action.soundID, source == null ? null : source.Owner);
        Done(action);
    }
}
