namespace Vantor.Controller.Sound;

/// <summary>Background music, and the sounds of the surroundings.</summary>
public sealed partial class SoundController
{
    private const int _music = 1;
    private const int _surroundings = 101;
    private const int _surroundingsEnd = 102;

    /// <summary>Lowest id of the music for full-screen panels.</summary>
    private const int _firstOfScreens = 2000;

    /// <summary>Lowest id of music that goes on when another screen opens above its own.</summary>
    private const int _firstToStay = 9000;

    /// <summary>Ids of the music of open screens, newest last. The music of the current place waits until they are closed.</summary>
    private readonly List<int> _screens = [];

    /// <summary>Id of the current place's music. It plays while no open screen has its own.</summary>
    private int BackMapId;

    /// <summary>Id of the music that is playing.</summary>
    private int LastMapId;

    /// <summary>Plays the music of a place or screen, unless it is playing. An id without music only sets the sound state "Core" to active.</summary>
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

    /// <summary>Called when a full-screen panel closes. Returns to the music of another open panel, or of the current place.</summary>
    /// <param name="id">The panel's own music, because the newest panel isn't always the first to close.</param>
    public void PlayLastBackgroud(int id)
    {
        if (_screens.LastIndexOf(id) is >= 0 and var index)
        {
            _screens.RemoveAt(index);
        }
        PlayWanted();
    }

    /// <summary>Plays the music of the login. After that, each place starts its own music again.</summary>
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
