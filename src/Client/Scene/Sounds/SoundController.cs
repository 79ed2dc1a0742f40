using GameUtils;
using Vantor.Data.Sound;

namespace Vantor.Controller.Sound;

/// <summary>
/// Plays sounds and music. Each occasion for a sound has a type and an id. For example, a click on a building has type 2 and the id of its kind.
/// <see cref="SoundInfoList"/> has the sound id for each occasion, <see cref="SoundInfoIndex"/> the bank and the event for each sound id.
/// Nothing is played if a table has no entry, or if there is no bank or sound card.
/// </summary>
public sealed partial class SoundController : Singleton<SoundController>
{
    /// <summary>A factor, not an id: the key of an occasion in <see cref="SoundInfoList"/> is its type × 10,000 + its id.</summary>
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

    /// <summary>Unloads the tables and banks, so that the next sound loads their current versions.</summary>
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

    public bool IsPlaying(int id) => _SoundInfoIndex?._List.GetValueOrDefault(id) is { } sound && Sounds.IsPlaying(sound.PlayEvent);

    /// <summary>Plays the sound of an occasion. Returns false if there is none and <paramref name="useDefault"/> is false.</summary>
    /// <param name="type">The type of the occasion, such as buttons or music; see <c>content/data/Numbers.md</c>.</param>
    /// <param name="id">The id within this type, such as the id of a kind of building; not a sound id.</param>
    /// <param name="useDefault">Whether to play the sound for id 0 of this type if the given id has none.</param>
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

    public void ClickBuilding(int buildingId) => PlaySound(type: 2, buildingId, useDefault: true);

    public void MoveBuilding(int buildingId) => PlaySound(type: 3, buildingId, useDefault: true);

    public void PlaceBuilding(int buildingId) => PlaySound(type: 4, buildingId, useDefault: true);

    /// <param name="battleType">Always 1: the sound table has no other number.</param>
    /// <param name="result">1 for a victory, 2 for a defeat.</param>
    public void PlayBattleResult(int battleType, int result) => PlaySound(type: 30 + battleType, result, useDefault: false);

    public void PlayButttonSound(ButtonSoundType type) => PlaySound(type: 200, (int)type, useDefault: false);

    public void PlayNomalButton() => PlayButttonSound(ButtonSoundType.Nomal);

    /// <summary>Plays the sound of tabs and switches.</summary>
    public void PlayNomalSelectedButton() => PlayButttonSound(ButtonSoundType.Tab);

    /// <summary>Sets a state of the sound engine, such as "Core" to "Active".</summary>
    private static void SetStatus(string group, string state)
    {
        if (!string.IsNullOrEmpty(group) && !string.IsNullOrEmpty(state))
        {
            Sounds.SetState(group, state);
        }
    }

    /// <summary>Sets a state that only affects sounds without a source.</summary>
    private static void SetSwitch(string group, string value)
    {
        if (!string.IsNullOrEmpty(group) && !string.IsNullOrEmpty(value))
        {
            Sounds.SetSwitch(group, value, target: null);
        }
    }
}
