namespace Vantor.Controller.Sound;

/// <summary>Plays a sound when an animator enters the state that has this behaviour.</summary>
public sealed class HeroHightModeSoundBehaviour : StateBehaviour
{
    /// <summary>Id of the sound in the design table.</summary>
    public int SoundIndex;

    public override void Entered(Animator animator) => SoundController.singleton.PlaySound(SoundIndex, source: null);
}
