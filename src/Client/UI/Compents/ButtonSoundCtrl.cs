using Vantor.Controller.Sound;

namespace Vantor.UI.Compents;

/// <summary>Replaces the usual click sound of a button. On the root of a skin, it turns off the usual sound for opening the window.</summary>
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
