namespace Vantor.Controller.Sound;

/// <content>Background music, and the sounds of the surroundings.</content>
public sealed partial class SoundController
{
    // Kinds of sounds in the sound table.
    private const int _musicType = 1;
    private const int _ambienceType = 101; // sounds of the surroundings
    private const int _ambienceEndType = 102; // stops a sound of the surroundings
    private const int _loginMusicType = 400;
    private const int _coreStatusType = 500; // sets the sound state "Core", on which no sound depends yet

    /// <summary>Lowest id of the music for full-screen panels.</summary>
    private const int _firstScreenMusic = 2000;

    /// <summary>Lowest id of persistent music. It plays until its screen closes, even if other screens with music open.</summary>
    private const int _firstPersistentMusic = 9000;

    /// <summary>Number that is added to an <see cref="EWorldBackgroundSound"/> to get the id of its music.</summary>
    private const int _worldMusicOffset = 1000;

    /// <summary>Ids of the music of open screens, newest last.</summary>
    private readonly List<int> _screenMusic = [];

    /// <summary>Id of the current place's music.</summary>
    private int BackMapId;

    /// <summary>Id of the music that is playing.</summary>
    private int LastMapId;

    /// <summary>Plays the music of a place or screen. If there is none for this id, the current music continues.</summary>
    public void PlayBackground(int id)
    {
        if (id >= _firstScreenMusic)
        {
            _screenMusic.Add(id);
        }
        else if (HasMusic(id))
        {
            BackMapId = id;
        }
        else if (LastMapId < _firstPersistentMusic)
        {
            SetCoreStatus(isActive: true); // has no effect yet
        }
        PlayCurrentMusic();
    }

    /// <summary>Plays the music of a place on the world map, given by its <see cref="EWorldBackgroundSound"/>.</summary>
    public void PlayWorldBackground(int mapId) => PlayBackground(mapId + _worldMusicOffset);

    /// <summary>Called when a full-screen panel closes. Returns to the music of another open panel, or of the current place.</summary>
    /// <param name="id">Id of the closing panel's music.</param>
    public void PlayLastBackgroud(int id)
    {
        if (_screenMusic.LastIndexOf(id) is >= 0 and var index)
        {
            _screenMusic.RemoveAt(index);
        }
        PlayCurrentMusic();
    }

    /// <summary>Plays the music of the login. After that, each place starts its own music again.</summary>
    /// <param name="loginType">Number of the login music. So far, there is only number 1.</param>
    public void PlayLogin(int loginType)
    {
        StopBackground();
        LastMapId = BackMapId = 0;
        SetCoreStatus(isActive: true);
        PlaySound(_loginMusicType, loginType, useDefault: false);
    }

    /// <summary>Sets the sound state "Core". Has no effect yet, because no sound depends on this state.</summary>
    public void SetCoreStatus(bool isActive) => PlaySound(_coreStatusType, isActive ? 1 : 2, useDefault: false);

    /// <summary>Stops the sounds of the current surroundings, but not the music.</summary>
    public void StopBackground() => StopBackgroundAmb(LastMapId);

    /// <summary>Stops the sounds of a place's surroundings, given by the id of its music.</summary>
    public void StopBackgroundAmb(int id) => PlaySound(_ambienceEndType, id, useDefault: true);

    private bool HasMusic(int id)
    {
        Init();
        return _SoundInfoList?._List.ContainsKey(GetSoundId(_musicType, id)) == true;
    }

    private void PlayCurrentMusic()
    {
        var persistent = _screenMusic.Find(static id => id >= _firstPersistentMusic);
        var id = _screenMusic switch
        {
            _ when persistent > 0 => persistent,
            [.., var newest] => newest,
            _ => BackMapId, // the music of the current place
        };
        if (id == LastMapId)
        {
            return; // it is already playing
        }
        SetCoreStatus(isActive: true);
        if (PlaySound(_musicType, id, useDefault: false))
        {
            PlaySound(_ambienceEndType, LastMapId, useDefault: true);
            PlaySound(_ambienceType, id, useDefault: false);
            LastMapId = id;
        }
    }
}
