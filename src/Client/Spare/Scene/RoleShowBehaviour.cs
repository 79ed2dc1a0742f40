namespace Vantor.Controller.Sound;

/// <summary>Plays sounds when the animation of a displayed hero calls <see cref="PlaySound"/>.</summary>
public sealed class RoleShowBehaviour : Component
{
    /// <param name="index">Id of the sound in the design table.</param>
    public void PlaySound(int index) => SoundController.singleton.PlaySound(index, source: null);
}
