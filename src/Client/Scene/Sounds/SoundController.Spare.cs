namespace Vantor.Controller.Sound;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SoundController
{
    public void LoadBankAysnc(string name)
    {
        if (LoadedBankList.Add(name))
        {
            Sounds.LoadBank(name, static _ => { });
        }
    }

    public bool IsLoadedBank(string name) => LoadedBankList.Contains(name);

    /// <summary>Turns off the music and all sounds, and stores this for the device and the player (saveUser).</summary>
    public void SetMute()
    {
        SetMusicVolume(0, saveUser: true);
        SetSoundEffectVolume(0, saveUser: true);
    }

    /// <summary>Plays the sound of a notice.</summary>
    public void PlayNotifi() => PlaySound(type: 600, id: 1, useDefault: false);

    /// <summary>Plays the sound with which a battle against monsters starts.</summary>
    public void PlayPVEStart() => PlaySound(type: 700, id: 3, useDefault: false);
}
