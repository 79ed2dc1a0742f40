namespace Vantor.Engine.Tests;

public sealed class SoundTests : IDisposable
{
    private readonly Headless _platform = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("sounds-").FullName;

    public SoundTests()
    {
        Loop.Start(_platform);
        Sounds.AddFolder(_folder);
        File.WriteAllText(Path.Combine(_folder, "Test.bank"), """
            {
              "sounds": {
                "tone": { "layers": [{ "wave": "Sine", "notes": "A4:4", "beat": 0.25, "hold": 1 }] },
                "calm": { "loop": true, "layers": [{ "notes": "C4" }] },
                "wild": { "loop": true, "layers": [{ "notes": "D4" }] },
                "call": { "loop": true, "layers": [{ "notes": ".:10 A4:10", "beat": 0.1, "hold": 1 }] }
              },
              "events": {
                "Tone": { "play": ["tone"], "distance": 10 },
                "Calm": { "play": ["calm"], "playBy": { "War": ["wild"] }, "group": "Mood", "isMusic": true },
                "Wild": { "play": ["wild"], "isMusic": true },
                "Call": { "play": ["call"], "isMusic": true },
                "Anthem": { "play": ["tone"], "isMusic": true },
                "Fanfare": { "play": ["tone"], "hushes": 0.75 },
                "Fanfare_End": { "stop": ["Fanfare"] },
                "Silence": { "stop": ["Calm", "Wild"], "fade": 0.2 }
              }
            }
            """);
    }

    [Fact]
    public void Mistakes_in_sound_banks_are_found_with_their_line()
    {
        Assert.Equal([(5, "there is no sound hum")], Sounds.FindMistakes("""
            {
              "sounds": { "tone": { "layers": [{ "notes": "A4" }] } },
              "events": {
                "Tone": { "play": ["tone"] },
                "Hum": { "play": ["hum"] }
              }
            }
            """));
        Assert.Equal(2, Assert.Single(Sounds.FindMistakes("""
            {
              "sounds": { "tone": { "layers": [{ "notes": "H4" }] } }
            }
            """)).Line);
        Assert.Equal(2, Assert.Single(Sounds.FindMistakes("{\n \"sound\": {} }")).Line);
    }

    [Fact]
    public void Events_start_and_stop_their_sounds()
    {
        // The event is unknown before its bank is loaded. This is logged only once.
        Assert.Single(Logged.During(() =>
        {
            Sounds.Post("Tone");
            Sounds.Post("Tone");
        }));
        Assert.True(Sounds.LoadBank("Test") && Sounds.LoadBank("Test"));
        Assert.Single(Logged.During(() => Assert.False(Sounds.LoadBank("../Test")))); // banks are given by name, not by path

        Sounds.Post("Calm");
        Sounds.Post("Tone");
        Sounds.Post("Wild"); // ends the music "Calm"
        Sounds.Post("Wild"); // no effect, because this music plays already
        Assert.Equal(["Calm", "Tone", "Wild"], Sounds.Heard);
        Assert.True(Sounds.IsPlaying("Wild") && !Sounds.IsPlaying("Calm"));
        Sounds.Post("Silence");
        Assert.False(Sounds.IsPlaying("Wild"));
    }

    [Fact]
    public void Distance_and_settings_change_the_volume_and_a_state_changes_the_music()
    {
        Sounds.LoadBank("Test");
        Sounds.Mixer.HasSoundCard = true; // simulates a sound card; without one, no samples are made
        var listener = new SceneObject("ears").AddComponent<SoundListener>();
        var source = new SceneObject("source");
        source.Transform.Position = new(5, 0, 0);
        Sounds.Post("Tone", source);
        TestWait.Until(static () => MixAndMeasure() != default); // the samples are rendered in the background
        var (left, right) = MeasureVolume();
        Assert.True(right > left && left > 0.01f);

        listener.Transform.Position = new(20, 0, 0);
        Assert.Equal((0, 0), MeasureVolume());

        listener.Transform.Position = new(5, 0, 0);
        Assert.True(MeasureVolume().Left > left);
        Sounds.SetParameter(Sounds.EffectVolume, 0);
        Assert.Equal((0, 0), MeasureVolume());

        Sounds.Post("Calm");
        Sounds.SetState("Mood", "War");
        Assert.Equal(["Tone", "Calm", "Calm"], Sounds.Heard); // the new state has started another sound of the event "Calm"
        Sounds.Mixer.HasSoundCard = false;
    }

    [Fact]
    public void Switch_without_an_object_chooses_between_sounds_that_come_from_no_object()
    {
        Sounds.LoadBank("Test");
        Sounds.SetSwitch("Mood", "War", target: null);
        Sounds.Post("Calm");
        Sounds.SetState("Mood", "War");
        Assert.Equal(["Calm"], Sounds.Heard); // the sound for "War" was playing already, so no other one has begun
    }

    [Fact]
    public void Music_is_quieter_while_a_fanfare_plays()
    {
        Sounds.LoadBank("Test");
        Sounds.Mixer.HasSoundCard = true;
        Sounds.SetParameter(Sounds.EffectVolume, 0);
        Sounds.Post("Anthem");
        TestWait.Until(static () => MixAndMeasure() != default);
        var normalVolume = MeasureVolume().Left;

        Sounds.Post("Fanfare");
        _platform.RunFrame(1);
        Assert.Equal(normalVolume / 4, MeasureVolume().Left, normalVolume / 50); // the fanfare "hushes" music by 0.75
        Sounds.Post("Fanfare_End");
        _platform.RunFrame(1);
        Assert.Equal(normalVolume, MeasureVolume().Left, normalVolume / 50);
        Sounds.Mixer.HasSoundCard = false;
    }

    [Fact]
    public void Sound_fades_out_when_its_object_is_destroyed()
    {
        Sounds.LoadBank("Test");
        Sounds.Mixer.HasSoundCard = true;
        new SceneObject("ears").AddComponent<SoundListener>();
        var source = new SceneObject("source");
        Sounds.Post("Tone", source);
        TestWait.Until(static () => MixAndMeasure() != default);
        var normalVolume = MeasureVolume().Left;

        EngineObject.DestroyNow(source);
        MeasureVolume();
        _platform.RunFrame(0.15);
        Assert.InRange(MeasureVolume().Left, normalVolume * 0.3f, normalVolume * 0.7f);

        _platform.RunFrame(1); // a single long frame, in which the fade ends
        // The mixer lowers the volume over one buffer, so the sound is heard once more.
        Assert.InRange(MixAndMeasure().Left, normalVolume * 0.1f, normalVolume * 0.7f);
        Assert.Equal((0, 0), MixAndMeasure());
        Sounds.Mixer.HasSoundCard = false;
    }

    [Fact]
    public void Music_continues_where_it_was_interrupted()
    {
        Sounds.LoadBank("Test");
        Sounds.Mixer.HasSoundCard = true;
        Sounds.Post("Call");
        TestWait.Until(static () => MixAndMeasure() != default);

        Sounds.Post("Wild");
        _platform.RunFrame(1);
        Sounds.Post("Call");
        _platform.RunFrame(1);
        MixAndMeasure();
        Assert.NotEqual(default, MixAndMeasure()); // a restarted melody would begin with a long rest
        Sounds.Mixer.HasSoundCard = false;
    }

    [Fact]
    public void Paused_music_keeps_its_place_while_other_sounds_play()
    {
        Sounds.LoadBank("Test");
        Sounds.Mixer.HasSoundCard = true;
        Sounds.Post("Call");
        TestWait.Until(static () => MixAndMeasure() != default);

        Sounds.Mixer.IsMusicPaused = true;
        MixAndMeasure();
        Assert.Equal(default, MixAndMeasure());
        Sounds.Post("Tone");
        TestWait.Until(static () => MixAndMeasure() != default);
        TestWait.Until(static () => MixAndMeasure() == default);

        Sounds.Mixer.IsMusicPaused = false;
        Assert.NotEqual(default, MixAndMeasure()); // a restarted melody would begin with a long rest
        Sounds.Mixer.HasSoundCard = false;
    }

    [Fact]
    public void Only_the_nearest_of_simultaneous_sounds_plays_and_none_in_a_minimised_window()
    {
        Sounds.LoadBank("Test");
        Sounds.Mixer.HasSoundCard = true;
        new SceneObject("ears").AddComponent<SoundListener>();
        PostTone(distance: 20); // out of hearing
        Assert.False(Sounds.IsPlaying("Tone"));

        PostTone(distance: 5);
        PostTone(distance: 0);
        PostTone(distance: 5);
        _platform.RunFrame(0.05);
        TestWait.Until(static () => MixAndMeasure() != default);
        var (left, right) = MeasureVolume();
        Assert.Equal(left, right); // the sounds at a distance of 5 come from the right

        Screen.IsMinimized = true;
        Sounds.Post("Fanfare");
        Assert.False(Sounds.IsPlaying("Fanfare"));
        Sounds.Mixer.HasSoundCard = false;
    }

    [Fact]
    public void New_sound_card_plays_the_music_but_no_earlier_sounds()
    {
        Sounds.LoadBank("Test");
        Sounds.Post("Calm");
        Sounds.Mixer.HasSoundCard = true;
        Sounds.Post("Tone");

        Sounds.ResumeEndless();

        Assert.False(Sounds.IsPlaying("Tone"));
        TestWait.Until(static () => MixAndMeasure() != default);
        Sounds.Mixer.HasSoundCard = false;
    }

    [Fact]
    public void All_sounds_of_the_game_are_audible()
    {
        var repository = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(repository, "content", "sounds")))
        {
            repository = Path.GetDirectoryName(repository)!;
        }
        var soundCount = 0;
        foreach (var file in Directory.EnumerateFiles(Path.Combine(repository, "content", "sounds"), "*.bank"))
        {
            var bank = SoundBank.Read(File.ReadAllText(file));
            Assert.All(bank.Events.Values, soundEvent => Assert.All(soundEvent.Play.Concat(soundEvent.PlayBy.Values.SelectMany(names => names)), name => Assert.Contains(name, bank.Sounds.Keys)));
            Parallel.ForEach(bank.Sounds, sound =>
            {
                var samples = Synthesiser.Render(sound.Value);
                var peak = samples.Max(MathF.Abs);
                Assert.True(peak is > 0.2f and < 1, $"{sound.Key} in {Path.GetFileName(file)} peaks at {peak}");
                Interlocked.Increment(ref soundCount);
            });
        }
        Assert.True(soundCount > 30);
    }

    [Fact]
    public void Notes_have_their_pitch_and_loops_join_seamlessly()
    {
        var tone = Synthesiser.Render(new SoundRecipe { Layers = [new SoundLayer { Notes = "A4:4", Hold = 1 }] });
        var waves = 0; // in the first second of the left channel; each begins where the sound rises above 0
        for (var i = 2; i < Synthesiser.Rate * 2; i += 2)
        {
            waves += tone[i - 2] < 0 && tone[i] >= 0 ? 1 : 0;
        }
        Assert.InRange(waves, 439, 441); // the note A4 has 440 hertz
        foreach (var hz in (float[])[131, 440, 1047, 1760])
        {
            Assert.InRange(MeasurePitch(new SoundLayer { Wave = Wave.Pluck, Hz = hz, Hold = 1, Notes = "x:4" }), hz * 0.997f, hz * 1.003f); // the note "x" has the pitch Hz
        }

        var loop = Synthesiser.Render(new SoundRecipe { Loop = true, Echo = 0.3f, Layers = [new SoundLayer { Notes = "(C4 E4+G4)*2", Decay = 0.5f }] });
        Assert.Equal(Synthesiser.Rate * 2, loop.Length); // four notes of a quarter second, for two channels
        Assert.True(MathF.Abs(loop[^2] - loop[0]) < 0.1f);
    }

    public void Dispose()
    {
        Loop.Stop();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Posts the event "Tone" for an object to the right of the world's centre.</summary>
    private static void PostTone(float distance)
    {
        var source = new SceneObject("source");
        source.Transform.Position = new(distance, 0, 0);
        Sounds.Post("Tone", source);
    }

    /// <summary>Returns the pitch of a layer in hertz, measured over twenty waves.</summary>
    private static float MeasurePitch(SoundLayer layer)
    {
        const int waves = 20;
        const int start = 8000;
        var sound = Synthesiser.Render(new SoundRecipe { Layers = [layer] });
        var expectedLength = waves * Synthesiser.Rate / layer.Hz;
        // The length of the waves is the shift at which the sound matches itself best.
        var length = Enumerable.Range((int)(expectedLength * 0.98f), (int)(expectedLength * 0.04f))
            .MaxBy(shift => Enumerable.Range(start, 4000).Sum(i => sound[i * 2] * sound[(i + shift) * 2]));
        return waves * Synthesiser.Rate / (float)length;
    }

    /// <summary>Returns the peak volume after volume changes have been blended in.</summary>
    private (float Left, float Right) MeasureVolume()
    {
        _platform.RunFrame(0.01);
        MixAndMeasure();
        return MixAndMeasure();
    }

    /// <summary>Mixes the next part of the sound, and returns its peak volume.</summary>
    private static (float Left, float Right) MixAndMeasure()
    {
        var buffer = new float[2048];
        Sounds.Mixer.Mix(buffer);
        var peak = (Left: 0f, Right: 0f);
        for (var i = 0; i < buffer.Length; i += 2)
        {
            peak = (Math.Max(peak.Left, MathF.Abs(buffer[i])), Math.Max(peak.Right, MathF.Abs(buffer[i + 1])));
        }
        return peak;
    }
}
