using GameUtils;

namespace Vantor.Controller.Sound;

/// <summary>Plays sounds and music by number. So far the game is silent.</summary>
public sealed class SoundController : Singleton<SoundController>
{
    private SoundController()
    {
    }

    /// <summary>Where downloaded banks lie.</summary>
    public string GetHotUpdaterPath() => Path.Combine(Folders.Data, "Audio", "GeneratedSoundBanks", "Windows");

    public void PlaySound(int id, SceneObject? source)
    {
    }

    public void PlayNomalButton() => PlayButttonSound(ButtonSoundType.Nomal);

    public void PlayNomalSelectedButton() => PlayButttonSound(ButtonSoundType.Selected);

    public void PlayButttonSound(ButtonSoundType type)
    {
    }

    public void StopBackground()
    {
    }
}
