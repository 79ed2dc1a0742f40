using Vantor.Game;

namespace Vantor.Controller.Sound;

/// <content>The volumes, and a movable source of sounds near the camera. No sound comes from this source yet.</content>
public sealed partial class SoundController
{
    private const string MusicValue = "MusicValue";
    private const string SoundEffectValue = "SoundEffectValue";
    private const int _maxVolume = 100;

    /// <summary>Returns the stored volume of the music, from 0 to 100.</summary>
    public int GetMusicVolume() => UserDataManager.GetInstance().GetGlobleInt(MusicValue, _maxVolume);

    /// <summary>Returns the stored volume of the sound effects, from 0 to 100.</summary>
    public int GetSoundEffectVolume() => UserDataManager.GetInstance().GetGlobleInt(SoundEffectValue, _maxVolume);

    /// <param name="value">The volume, from 0 to 100.</param>
    /// <param name="saveUser">Whether the value is stored for the player, too, and not only for the device.</param>
    public void SetMusicVolume(int value, bool saveUser) => SetVolume(Sounds.MusicVolume, MusicValue, value, saveUser);

    /// <inheritdoc cref="SetMusicVolume"/>
    public void SetSoundEffectVolume(int value, bool saveUser) => SetVolume(Sounds.EffectVolume, SoundEffectValue, value, saveUser);

    /// <summary>Applies the volumes stored on the device, and stores them for the player, too. Called again when another player has logged in.</summary>
    public void InitVolume()
    {
        SetMusicVolume(GetMusicVolume(), saveUser: true);
        SetSoundEffectVolume(GetSoundEffectVolume(), saveUser: true);
    }

    /// <summary>Returns the movable source of sounds near the main camera; null without a camera. No sound comes from it yet.</summary>
    public Transform? GetWwiseGameObject() => Camera.Main is var camera && camera != null ? camera.Transform.Find(CameraRig.SoundSource) : null;

    /// <summary>Moves the source of sounds to a position relative to the camera, see <see cref="GetWwiseGameObject"/>.</summary>
    public void SetWwiseGameObjectPosition(Vector3 position)
    {
        if (GetWwiseGameObject() is var soundSource && soundSource != null)
        {
            soundSource.LocalPosition = position;
        }
    }

    /// <summary>Moves the source of sounds to a position in the world, see <see cref="GetWwiseGameObject"/>.</summary>
    public void SetWwiseGameObjectWorldPosition(Vector3 position)
    {
        if (GetWwiseGameObject() is var soundSource && soundSource != null)
        {
            soundSource.Position = position;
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
