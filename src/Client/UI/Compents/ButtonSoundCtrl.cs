using Vantor.Controller.Sound;

namespace Vantor.UI.Compents;

/// <summary>Gives a button another click sound than the usual one, or a skin another sound than that of opening.</summary>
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
