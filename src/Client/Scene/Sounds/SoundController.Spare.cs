namespace Vantor.Controller.Sound;

/// <content>These members are ready for use, but nothing calls them yet.</content>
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

    /// <summary>Ends the music of the screen that was opened last, and returns to the music before it.</summary>
    public void PlayLastBackgroud() => PlayLastBackgroud(_screenMusic.LastOrDefault());

    /// <summary>Sets the volumes of music and sound effects to 0, and stores them for the device and the player.</summary>
    public void SetMute()
    {
        SetMusicVolume(0, saveUser: true);
        SetSoundEffectVolume(0, saveUser: true);
    }

    /// <summary>Plays the sound of a toast, a short message on the screen.</summary>
    public void PlayNotifi() => PlaySound(type: 600, id: 1, useDefault: false);

    /// <summary>Plays the sound with which a battle against monsters starts.</summary>
    public void PlayPVEStart() => PlaySound(type: 700, id: 3, useDefault: false);
}
