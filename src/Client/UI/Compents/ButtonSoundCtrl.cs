using Vantor.Controller.Sound;

namespace Vantor.UI.Compents;

/// <summary>Gives a button its own click sound, instead of the usual one. On the root of a skin, it turns off the sound with which panels open.</summary>
[ForContent]
public sealed class ButtonSoundCtrl : Component
{
    public ButtonSoundType SoundType;

    protected override void Started()
    {
        var button = GetComponent<Button>();
        if (button != null)
        {
            button.Clicked.Add(() => SoundController.singleton.PlayButttonSound(SoundType));
        }
    }
}
