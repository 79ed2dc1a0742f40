namespace Vantor.Engine;

/// <summary>
/// Plays sounds by name. The game posts events, and a sound bank defines what they do. If a bank, an event or the sound card is
/// missing, nothing is heard.
/// </summary>
public static partial class Sounds
{
    /// <summary>Name of the parameter for the volume of music, from 0 to 100.</summary>
    public const string MusicVolume = "Set_Music_Volume";

    /// <summary>Name of the parameter for the volume of all other sounds, from 0 to 100.</summary>
    public const string EffectVolume = "Set_SFX_Volume";

    /// <summary>How many events <see cref="Heard"/> contains at most.</summary>
    private const int _maxHeard = 100;

    /// <summary>Seconds after which the samples of music that has ended can be freed.</summary>
    private const float _secondsToKeepMusic = 180;

    /// <summary>Seconds in which a sound fades out that would otherwise stop suddenly.</summary>
    private const float _shortFade = 0.3f;

    /// <summary>Minimum number of seconds in which one endless sound changes to another.</summary>
    private const float _minCrossFade = 0.5f;

    /// <summary>Minimum number of seconds between two sounds of the same event.</summary>
    private const double _minInterval = 0.03;

    private static readonly Dictionary<string, SoundBank> _banks = [];
    private static readonly Dictionary<string, float> _parameters = [];

    /// <summary>The values that <see cref="SetState"/> has set, by group.</summary>
    private static readonly Dictionary<string, string> _states = [];

    /// <summary>The values that <see cref="SetSwitch"/> has set, by the object's id (0 for none) and the group.</summary>
    private static readonly Dictionary<(int Object, string Group), string> _switches = [];
    private static readonly HashSet<string> _reportedProblems = [];
    private static readonly List<string> _folders = [];

    /// <summary>The sounds that are playing.</summary>
    private static readonly List<Voice> _voices = [];
    private static readonly List<string> _heard = [];

    /// <summary>The sound that each event has played last, so that it isn't chosen twice in a row.</summary>
    private static readonly Dictionary<string, string> _lastChoice = [];

    /// <summary>How much quieter music is at the moment, from 0 to 1.</summary>
    private static float _musicReduction;

    public static Mixer Mixer { get; } = new();

    /// <summary>The last events that started a sound, oldest first.</summary>
    public static IReadOnlyList<string> Heard => _heard;

    /// <summary>Adds a folder with banks. It is searched before the folders that were added earlier.</summary>
    public static void AddFolder(string path)
    {
        if (!_folders.Contains(path))
        {
            _folders.Insert(0, path);
        }
    }

    /// <summary>Loads a bank if it isn't loaded yet. Returns false if the bank is missing or can't be read.</summary>
    public static bool LoadBank(string name)
    {
        if (_banks.ContainsKey(name))
        {
            return true;
        }
        try
        {
            var file = FindBank(name);
            if (file != null)
            {
                _banks[name] = SoundBank.Read(File.ReadAllText(file));
                return true;
            }
            WarnOnce($"There is no sound bank {name}.");
        }
        catch (Exception error)
        {
            WarnOnce($"The sound bank {name} can't be read: {error.Message}");
        }
        return false;
    }

    /// <summary>Returns the mistakes in a bank's text that would make sounds silent, each with its line.</summary>
    public static IEnumerable<(int Line, string Text)> FindMistakes(string bank) => SoundBank.FindMistakes(bank);

    /// <summary>Unloads a bank. Its endless sounds stop; other sounds play to their end.</summary>
    public static void UnloadBank(string name)
    {
        if (_banks.Remove(name, out var bank))
        {
            EndAll(voice => voice.Bank == bank && voice.IsLooping, _shortFade);
        }
    }

    /// <summary>Starts and stops the sounds that a bank defines for an event.</summary>
    /// <param name="emitter">The object from which the sound comes. If null, it is heard as if next to the player.</param>
    public static void Post(string name, SceneObject? emitter = null)
    {
        foreach (var bank in _banks.Values)
        {
            if (bank.Events.TryGetValue(name, out var soundEvent))
            {
                RunEvent(name, soundEvent, bank, emitter);
                return;
            }
        }
        WarnOnce($"There is no sound event {name}.");
    }

    /// <summary>Sets a state for the whole game. Some events play other sounds depending on it, see <see cref="SoundEvent.PlayBy"/>.</summary>
    public static void SetState(string group, string value)
    {
        if (_states.GetValueOrDefault(group) == value)
        {
            return;
        }
        _states[group] = value;
        // Replaces endless sounds that depend on the state, unless they also belong to its new value.
        foreach (var voice in _voices.Where(voice => voice.IsLooping && !voice.IsEnding && voice.Event.Group == group).ToArray())
        {
            if (!GetChoices(voice.Event, voice.Emitter).Contains(voice.Sound))
            {
                voice.End(Math.Max(voice.Event.Fade, _minCrossFade));
                BeginSound(voice.EventName, voice.Event, voice.Bank, voice.Emitter);
            }
        }
    }

    /// <summary>Sets a state for the sounds of a single object. It takes precedence over <see cref="SetState"/>.</summary>
    /// <param name="target">The object; null for all sounds that come from no object.</param>
    public static void SetSwitch(string group, string value, SceneObject? target) => _switches[(IdOf(target), group)] = value;

    /// <summary>Sets a number by its name. Only <see cref="MusicVolume"/> and <see cref="EffectVolume"/> have an effect.</summary>
    public static void SetParameter(string name, float value) => _parameters[name] = value;

    /// <summary>Returns a number that <see cref="SetParameter"/> has set, or else 100.</summary>
    public static float GetParameter(string name) => _parameters.GetValueOrDefault(name, 100);

    /// <summary>Whether a sound of this event is playing, apart from those that are fading out.</summary>
    public static bool IsPlaying(string name) => _voices.Exists(voice => voice.EventName == name && !voice.IsEnding && !voice.IsOver);

    /// <summary>Updates the volumes, which depend on objects' positions, fades and the player's settings. Removes finished sounds.</summary>
    internal static void Update()
    {
        const float reductionTime = 0.4f; // seconds in which music changes from its full volume to silence
        var targetReduction = 0f;
        foreach (var voice in _voices)
        {
            targetReduction = Math.Max(targetReduction, voice.IsEnding ? 0 : voice.Event.MusicReduction);
        }
        _musicReduction += Math.Clamp(targetReduction - _musicReduction, -Time.UnscaledDelta / reductionTime, Time.UnscaledDelta / reductionTime);
        for (var i = _voices.Count - 1; i >= 0; i--)
        {
            var voice = _voices[i];
            UpdateVolume(voice);
            if (voice is { Rounds: >= 2, IsEnding: false, Event.IsMusic: true } && GetChoices(voice.Event, voice.Emitter).Length > 1)
            {
                voice.End(voice.Event.Fade); // the event's pieces take turns
                BeginSound(voice.EventName, voice.Event, voice.Bank, voice.Emitter);
            }
            if (voice.IsEnding && voice.FadeVolume <= 0)
            {
                voice.IsOver = true;
            }
            if (voice.IsOver)
            {
                _voices.RemoveAt(i);
                RememberPosition(voice);
            }
        }
    }

    /// <summary>Lets a sound card that has just been found play the endless sounds. All others are over, because they belong to an earlier moment.</summary>
    internal static void ResumeEndless()
    {
        Mixer.Clear();
        foreach (var voice in _voices)
        {
            if (voice.IsLooping)
            {
                Mixer.Begin(voice);
            }
            else
            {
                voice.IsOver = true;
            }
        }
    }

    internal static void Reset()
    {
        Mixer.Clear();
        _voices.Clear();
        _banks.Clear();
        _parameters.Clear();
        _states.Clear();
        _switches.Clear();
        _reportedProblems.Clear();
        _folders.Clear();
        _heard.Clear();
        _lastChoice.Clear();
        _musicReduction = 0;
    }

    /// <summary>Remembers where a piece of music has ended, unless it was started again while it faded out.</summary>
    private static void RememberPosition(Voice ended)
    {
        if (ended.Event.IsMusic && !_voices.Exists(voice => voice.Bank == ended.Bank && voice.Sound == ended.Sound))
        {
            ended.Bank.StorePosition(ended.Sound, ended.Position);
        }
    }

    /// <summary>Returns the path of a bank's file, or null if there is none.</summary>
    private static string? FindBank(string name)
    {
        if (name != Path.GetFileName(name))
        {
            return null;
        }
        foreach (var folder in _folders.Append(Path.Combine(Folders.Shipped, "sounds")))
        {
            var file = Path.Combine(folder, name + ".bank");
            if (File.Exists(file))
            {
                return file;
            }
        }
        return null;
    }

    private static void RunEvent(string name, SoundEvent soundEvent, SoundBank bank, SceneObject? emitter)
    {
        foreach (var stopped in soundEvent.Stop)
        {
            EndAll(voice => voice.EventName == stopped, soundEvent.Fade);
        }
        if (soundEvent.IsMusic && soundEvent.Play.Length > 0)
        {
            if (IsPlaying(name))
            {
                return; // this piece is playing already
            }
            EndAll(static voice => voice.Event.IsMusic, Math.Max(soundEvent.Fade, _minCrossFade));
        }
        BeginSound(name, soundEvent, bank, emitter);
    }

    /// <summary>Chooses and starts one of the event's sounds.</summary>
    private static void BeginSound(string name, SoundEvent soundEvent, SoundBank bank, SceneObject? emitter)
    {
        var choices = GetChoices(soundEvent, emitter);
        if (choices.Length == 0)
        {
            return;
        }
        var last = _lastChoice.GetValueOrDefault(name);
        var others = choices.Length > 1 ? [.. choices.Where(choice => choice != last)] : choices;
        var sound = others[Random.Shared.Next(others.Length)];
        _lastChoice[name] = sound;
        if (!bank.Sounds.ContainsKey(sound))
        {
            WarnOnce($"The sound event {name} asks for the missing sound {sound}.");
            return;
        }
        _heard.Add(name);
        if (_heard.Count > _maxHeard)
        {
            _heard.RemoveAt(0);
        }
        var voice = new Voice(name, soundEvent, bank, sound, emitter);
        voice.FadeIn(soundEvent.Fade);
        UpdateVolume(voice);
        if (!voice.IsLooping && (Screen.IsMinimized || voice.Nearness == 0))
        {
            return; // it would be over before the player could hear it
        }
        if (!soundEvent.IsMusic && FindRecent(name) is { } recent)
        {
            if (recent.Nearness >= voice.Nearness)
            {
                return; // at the same moment, another one would only be louder
            }
            recent.End(seconds: 0);
        }
        StopOldest(name, soundEvent.Most);
        if (soundEvent.IsMusic && voice.IsLooping)
        {
            // Music continues at the position where it last ended, or at its present position if it is still fading out.
            voice.Position = _voices.Find(fading => fading.Bank == bank && fading.Sound == sound)?.Position ?? bank.TakePosition(sound);
            bank.FreeMusicEndedBefore(Time.RealNow - _secondsToKeepMusic);
        }
        // Without a sound card, nothing notices when a sound is over. So only endless sounds are kept.
        if (Mixer.HasSoundCard)
        {
            (voice.CurrentLeft, voice.CurrentRight) = (voice.Left, voice.Right); // otherwise the mixer would start from silence
            Mixer.Begin(voice);
        }
        if (Mixer.HasSoundCard || voice.IsLooping)
        {
            _voices.Add(voice);
        }
    }

    /// <summary>Returns the sounds from which one is chosen at random, depending on the state or the object's switch.</summary>
    private static string[] GetChoices(SoundEvent soundEvent, SceneObject? emitter)
    {
        var value = _switches.GetValueOrDefault((IdOf(emitter), soundEvent.Group)) ?? _states.GetValueOrDefault(soundEvent.Group, "");
        return soundEvent.PlayBy.GetValueOrDefault(value, soundEvent.Play);
    }

    private static int IdOf(SceneObject? emitter) => emitter == null ? 0 : emitter.Id;

    /// <summary>Returns the sound that an event has started less than <see cref="_minInterval"/> ago, or null.</summary>
    private static Voice? FindRecent(string name) =>
        _voices.FindLast(voice => voice.EventName == name && !voice.IsEnding && Time.RealNow - voice.StartTime < _minInterval);

    /// <summary>Stops the oldest sounds of an event, so that with a new one there are at most <paramref name="maxCount"/>.</summary>
    private static void StopOldest(string name, int maxCount)
    {
        var playing = _voices.Where(voice => voice.EventName == name && !voice.IsEnding).ToArray();
        for (var i = 0; i <= playing.Length - Math.Max(maxCount, 1); i++)
        {
            playing[i].End(seconds: 0);
        }
    }

    /// <summary>Fades out all sounds that fulfil a condition.</summary>
    private static void EndAll(Predicate<Voice> which, float seconds)
    {
        foreach (var voice in _voices)
        {
            if (which(voice))
            {
                voice.End(seconds);
            }
        }
    }

    /// <summary>Calculates the volume for each ear. A sound that depends on the distance fades out when its object has been destroyed.</summary>
    private static void UpdateVolume(Voice voice)
    {
        const float maxSide = 0.7f; // sounds that come from one side can still be heard with the other ear
        var soundEvent = voice.Event;
        var volume = soundEvent.Volume * voice.FadeVolume * GetParameter(soundEvent.IsMusic ? MusicVolume : EffectVolume) / 100;
        if (soundEvent.Distance > 0 && (object?)voice.Emitter != null)
        {
            var listener = SoundListener.Current;
            if (voice.Emitter == null)
            {
                voice.End(_shortFade);
            }
            else if (listener != null)
            {
                var offset = voice.Emitter.Transform.Position - listener.Transform.Position;
                voice.Nearness = Math.Clamp(1 - (offset.Length() / soundEvent.Distance), 0, 1);
                voice.Side = Math.Clamp(Vector3.Dot(offset, listener.Transform.Right) / soundEvent.Distance, -1, 1) * maxSide;
            }
        }
        volume *= voice.Nearness * voice.Nearness * (soundEvent.IsMusic ? 1 - _musicReduction : 1);
        voice.Left = volume * Math.Min(1 - voice.Side, 1);
        voice.Right = volume * Math.Min(1 + voice.Side, 1);
    }

    private static void WarnOnce(string problem)
    {
        if (_reportedProblems.Add(problem))
        {
            Log.Warning(problem);
        }
    }
}
