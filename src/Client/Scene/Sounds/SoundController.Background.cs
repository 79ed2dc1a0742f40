namespace Vantor.Controller.Sound;

/// <summary>Music, and the sounds of the place around it.</summary>
public sealed partial class SoundController
{
    private const int _music = 1;
    private const int _surroundings = 101;
    private const int _surroundingsEnd = 102;

    /// <summary>From here on it is the music of a full screen. While that is open, others only wait for its end.</summary>
    private const int _firstOfScreens = 9000;

    private int LastMapId;
    private int BackMapId = -1;

    /// <summary>The same background goes on. One without music changes nothing.</summary>
    public void PlayBackground(int id)
    {
        if (id == LastMapId)
        {
            return;
        }
        if (LastMapId >= _firstOfScreens)
        {
            Init();
            if (_SoundInfoList?._List.ContainsKey(GetSoundId(_music, id)) == true)
            {
                BackMapId = id;
            }
            return;
        }
        SetCoreStatus(true);
        if (PlaySound(_music, id, false))
        {
            PlaySound(_surroundingsEnd, LastMapId, true);
            PlaySound(_surroundings, id, false);
            BackMapId = LastMapId;
            LastMapId = id;
        }
    }

    public void PlayWorldBackground(int mapId) => PlayBackground(mapId + 1000);

    /// <summary>A full screen closes: back to what played before it, or to what was asked for since.</summary>
    public void PlayLastBackgroud()
    {
        LastMapId = -1;
        PlayBackground(BackMapId);
    }

    public void PlayLogin(int loginType)
    {
        SetCoreStatus(true);
        PlaySound(400, loginType, false);
    }

    public void SetCoreStatus(bool isActive) => PlaySound(500, isActive ? 1 : 2, false);

    public void StopBackground() => StopBackgroundAmb(LastMapId);

    public void StopBackgroundAmb(int id) => PlaySound(_surroundingsEnd, id, true);
}
