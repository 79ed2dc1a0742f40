namespace Vantor.Controller.Sound;

/// <summary>Plays the sounds that the animation of a shown hero calls for.</summary>
public sealed class RoleShowBehaviour : Component
{
    public void PlaySound(int index) => SoundController.singleton.PlaySound(index, null);
}
