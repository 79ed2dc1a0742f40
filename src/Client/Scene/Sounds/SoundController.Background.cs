namespace Vantor.Controller.Sound;

/// <summary>Music, and the sounds of the place around it.</summary>
public sealed partial class SoundController
{
    private const int _music = 1;
    private const int _surroundings = 101;
    private const int _surroundingsEnd = 102;

    /// <summary>From here on it is the music of a full screen.</summary>
    private const int _firstOfScreens = 2000;

    /// <summary>From here on it goes on, whatever opens above its screen.</summary>
    private const int _firstToStay = 9000;

    /// <summary>The music of open screens, the newest last. That of the place waits until they are closed.</summary>
    private readonly List<int> _screens = [];

    /// <summary>What plays in the place where the player is, as soon as no screen has music of its own.</summary>
    private int BackMapId;

    /// <summary>What plays.</summary>
    private int LastMapId;

    /// <summary>The same background goes on. One without music only wakes the core.</summary>
    public void PlayBackground(int id)
    {
        if (id >= _firstOfScreens)
        {
            _screens.Add(id);
        }
        else if (HasMusic(id))
        {
            BackMapId = id;
        }
        else if (LastMapId < _firstToStay)
        {
            SetCoreStatus(true);
        }
        PlayWanted();
    }

    public void PlayWorldBackground(int mapId) => PlayBackground(mapId + 1000);

    /// <summary>A full screen closes: back to the music of another one, or of the place where the player is by now.</summary>
    /// <param name="id">Its own music: the newest screen isn't always the first to close.</param>
    public void PlayLastBackgroud(int id)
    {
        if (_screens.LastIndexOf(id) is >= 0 and var index)
        {
            _screens.RemoveAt(index);
        }
        PlayWanted();
    }

    /// <summary>Whatever place comes next has its own music again.</summary>
    public void PlayLogin(int loginType)
    {
        StopBackground();
        LastMapId = BackMapId = 0;
        SetCoreStatus(true);
        PlaySound(400, loginType, false);
    }

    public void SetCoreStatus(bool isActive) => PlaySound(500, isActive ? 1 : 2, false);

    public void StopBackground() => StopBackgroundAmb(LastMapId);

    public void StopBackgroundAmb(int id) => PlaySound(_surroundingsEnd, id, true);

    private bool HasMusic(int id)
    {
        Init();
        return _SoundInfoList?._List.ContainsKey(GetSoundId(_music, id)) == true;
    }

    private void PlayWanted()
    {
        var staying = _screens.Find(static id => id >= _firstToStay);
        var id = staying > 0 ? staying : _screens is [.., var newest] ? newest : BackMapId;
        if (id == LastMapId)
        {
            return;
        }
        SetCoreStatus(true);
        if (PlaySound(_music, id, false))
        {
            PlaySound(_surroundingsEnd, LastMapId, true);
            PlaySound(_surroundings, id, false);
            LastMapId = id;
        }
    }
}
