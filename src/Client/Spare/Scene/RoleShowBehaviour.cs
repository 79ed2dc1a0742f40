namespace Vantor.Controller.Sound;

/// <summary>Plays sounds when the animation of a displayed hero calls <see cref="PlaySound"/>.</summary>
public sealed class RoleShowBehaviour : Component
{
    public void PlaySound(int index) => SoundController.singleton.PlaySound(index, null);
}
