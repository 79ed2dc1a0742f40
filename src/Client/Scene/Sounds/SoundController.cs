using GameUtils;
using Vantor.Data.Sound;

namespace Vantor.Controller.Sound;

/// <summary>
/// Plays sounds and music. The sound table, <see cref="SoundInfoList"/>, contains the sound id for each occasion, such as a click (the kind)
/// on a building (its id). <see cref="SoundInfoIndex"/> contains the bank and the event of each sound id. Nothing is played if the id isn't in
/// the tables, or if there is no bank or sound card.
/// </summary>
public sealed partial class SoundController : Singleton<SoundController>
{
    private const int SOUND_BASE_ID = 10000;
    private const string _tableBundle = "data_sound.vantor_ab";

    private SoundInfoList? _SoundInfoList;
    private SoundInfoIndex? _SoundInfoIndex;

    private SoundController()
    {
    }

    /// <summary>Whether the sound tables are loaded.</summary>
    public bool IsLoaded => _SoundInfoList != null && _SoundInfoIndex != null;

    public override void OnSingletonInit()
    {
        base.OnSingletonInit();
        InitVolume();
        SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_Player_UserIdChanged, (_, _) => InitVolume());
        Sounds.AddFolder(GetHotUpdaterPath());
    }

    /// <summary>Returns the folder for downloaded sound banks. Its name is "Windows" on all desktop systems.</summary>
    public string GetHotUpdaterPath() => Path.Combine(Folders.Data, "Audio", "GeneratedSoundBanks", "Windows");

    /// <summary>Reads the tables. If one is missing, the next sound tries again.</summary>
    public void Init()
    {
        _SoundInfoList ??= SchemeTable.Find<SoundInfoList>(_tableBundle);
        _SoundInfoIndex ??= SchemeTable.Find<SoundInfoIndex>(_tableBundle);
    }

    /// <summary>Called when there are new tables and banks. The next sound loads them.</summary>
    public void Forget()
    {
        _SoundInfoList = null;
        _SoundInfoIndex = null;
        UnloadBankStartWithName(""); // all banks
    }

    /// <summary>Despite its name, returns the key of an occasion in <see cref="SoundInfoList"/>, not a sound id.</summary>
    public int GetSoundId(int type, int id) => (type * SOUND_BASE_ID) + id;

    /// <param name="id">The sound id, a key of <see cref="SoundInfoIndex"/>.</param>
    /// <param name="source">The object that the sound comes from; null for the listener's own position.</param>
    public void PlaySound(int id, SceneObject? source)
    {
        Init();
        if (_SoundInfoIndex?._List.GetValueOrDefault(id) is { } sound)
        {
            LoadBank(sound.BankName);
            Sounds.Post(sound.PlayEvent, source);
        }
    }

    /// <summary>Plays the sound of an occasion. Returns false if there is none and <paramref name="useDefault"/> is false.</summary>
    /// <param name="type">The kind of sound, such as buildings, buttons, or music; see the sound table.</param>
    /// <param name="id">The id within this kind, such as that of the building; not a sound id.</param>
    /// <param name="useDefault">Whether to play the sound of id 0 if this id has none.</param>
    public bool PlaySound(int type, int id, bool useDefault)
    {
        Init();
        if (_SoundInfoList?._List.GetValueOrDefault(GetSoundId(type, id)) is not { } sound)
        {
            if (useDefault)
            {
                PlaySound(type, 0, useDefault: false);
            }
            return useDefault;
        }
        PlaySound(sound.SoundId, source: null);
        SetStatus(sound.StatusName, sound.StatusValue);
        SetSwitch(sound.SwitchName, sound.SwitchValue);
        return true;
    }

    // The first number is the kind of sound in the sound table.
    public void ClickBuilding(int buildingId) => PlaySound(2, buildingId, useDefault: true);

    public void MoveBuilding(int buildingId) => PlaySound(3, buildingId, useDefault: true);

    public void PlaceBuilding(int buildingId) => PlaySound(4, buildingId, useDefault: true);

    /// <param name="battleType">The type of the battle. The sound table only has sounds for type 1.</param>
    /// <param name="result">1 for a victory, 2 for a defeat.</param>
    public void PlayBattleResult(int battleType, int result) => PlaySound(30 + battleType, result, useDefault: false);

    public void PlayButttonSound(ButtonSoundType type) => PlaySound(200, (int)type, useDefault: false);

    public void PlayNomalButton() => PlayButttonSound(ButtonSoundType.Nomal);

    /// <summary>Plays the sound of tabs and switches.</summary>
    public void PlayNomalSelectedButton() => PlayButttonSound(ButtonSoundType.Tab);

    /// <summary>Sets a state that selects variants of all sounds. A switch does so for the sounds of one object.</summary>
    private static void SetStatus(string group, string state)
    {
        if (!string.IsNullOrEmpty(group) && !string.IsNullOrEmpty(state))
        {
            Sounds.SetState(group, state);
        }
    }

    private static void SetSwitch(string group, string value)
    {
        var camera = Camera.Main;
        if (camera != null && !string.IsNullOrEmpty(group) && !string.IsNullOrEmpty(value))
        {
            Sounds.SetSwitch(group, value, camera.Owner);
        }
    }
}
