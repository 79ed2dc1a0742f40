using Vantor.Controller.Sound;

namespace Vantor.UI.Compents;

/// <summary>
/// Gives a button its own click sound. The interface looks for this component: a button that has it gets no other click sound, and a skin that has it
/// on its root opens without the usual sound.
/// </summary>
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
