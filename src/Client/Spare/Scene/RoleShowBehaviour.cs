namespace Vantor.Controller.Sound;

/// <summary>Plays sounds for a displayed hero, when the hero's animation calls <see cref="PlaySound"/>. The code calls the hero "role".</summary>
[ForContent]
public sealed class RoleShowBehaviour : Component
{
    /// <param name="index">Id of the sound in the design table.</param>
    public void PlaySound(int index) => SoundController.singleton.PlaySound(index, source: null);
}
