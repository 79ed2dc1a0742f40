using Vantor.Game;

namespace Vantor.Controller.Sound;

/// <summary>Volumes from 0 to 100, and the place of sounds that have no object.</summary>
public sealed partial class SoundController
{
    private const string MusicValue = "MusicValue";
    private const string SoundEffectValue = "SoundEffectValue";
    private const int _full = 100;

    public int GetMusicVolume() => UserDataManager.GetInstance().GetGlobleInt(MusicValue, _full);

    public int GetSoundEffectVolume() => UserDataManager.GetInstance().GetGlobleInt(SoundEffectValue, _full);

    /// <param name="saveUser">Kept for the player too, beside the device.</param>
    public void SetMusicVolume(int value, bool saveUser) => SetVolume(Sounds.MusicVolume, MusicValue, value, saveUser);

    public void SetSoundEffectVolume(int value, bool saveUser) => SetVolume(Sounds.EffectVolume, SoundEffectValue, value, saveUser);

    /// <summary>Also after another player has logged in.</summary>
    public void InitVolume()
    {
        SetMusicVolume(GetMusicVolume(), true);
        SetSoundEffectVolume(GetSoundEffectVolume(), true);
    }

    /// <summary>An object on the main camera whose sounds can be put anywhere.</summary>
    public Transform? GetWwiseGameObject() => Camera.Main is var camera && camera != null ? camera.Transform.Find(CameraRig.SoundPlace) : null;

    public void SetWwiseGameObjectPosition(Vector3 position)
    {
        if (GetWwiseGameObject() is var place && place != null)
        {
            place.LocalPosition = position;
        }
    }

    public void SetWwiseGameObjectWorldPosition(Vector3 position)
    {
        if (GetWwiseGameObject() is var place && place != null)
        {
            place.Position = position;
        }
    }

    private static void SetVolume(string parameter, string key, int value, bool saveUser)
    {
        Sounds.SetParameter(parameter, value);
        if (saveUser)
        {
            UserDataManager.GetInstance().SetInt(key, value);
        }
        UserDataManager.GetInstance().SetGlobleInt(key, value);
    }
}
