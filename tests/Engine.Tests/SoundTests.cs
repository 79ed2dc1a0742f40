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
        Assert.Single(Logged.During(() =>
        {
            Sounds.Post("Tone");
            Sounds.Post("Tone");
        }));
        Assert.True(Sounds.LoadBank("Test") && Sounds.LoadBank("Test"));
        Assert.Single(Logged.During(() => Assert.False(Sounds.LoadBank("../Test"))));

        Sounds.Post("Calm");
        Sounds.Post("Tone");
        Sounds.Post("Wild");
        Sounds.Post("Wild");
        Assert.Equal(["Calm", "Tone", "Wild"], Sounds.Heard);
        Assert.True(Sounds.IsPlaying("Wild") && !Sounds.IsPlaying("Calm"));
        Sounds.Post("Silence");
        Assert.False(Sounds.IsPlaying("Wild"));
    }

    [Fact]
    public void Sounds_follow_states_settings_and_distance()
    {
        Sounds.LoadBank("Test");
        Sounds.Mixer.IsHeard = true;
        var ears = new SceneObject("ears").AddComponent<SoundListener>();
        var source = new SceneObject("source");
        source.Transform.Position = new(5, 0, 0);
        Sounds.Post("Tone", source);
        Patience.Until(static () => Mix() != default); // the samples are rendered in the background
        var (left, right) = Loudness();
        Assert.True(right > left && left > 0.01f);

        ears.Transform.Position = new(20, 0, 0);
        Assert.Equal((0, 0), Loudness());

        ears.Transform.Position = new(5, 0, 0);
        Assert.True(Loudness().Left > left);
        Sounds.SetParameter(Sounds.EffectVolume, 0);
        Assert.Equal((0, 0), Loudness());

        Sounds.Post("Calm");
        Sounds.SetState("Mood", "War");
        Assert.Equal(["Tone", "Calm", "Calm"], Sounds.Heard);
        Sounds.Mixer.IsHeard = false;
    }

    [Fact]
    public void Music_is_quieter_while_something_hushes_it()
    {
        Sounds.LoadBank("Test");
        Sounds.Mixer.IsHeard = true;
        Sounds.SetParameter(Sounds.EffectVolume, 0);
        Sounds.Post("Anthem");
        Patience.Until(static () => Mix() != default);
        var loud = Loudness().Left;

        Sounds.Post("Fanfare");
        _platform.Turn(1);
        Assert.Equal(loud / 4, Loudness().Left, loud / 50);
        Sounds.Post("Fanfare_End");
        _platform.Turn(1);
        Assert.Equal(loud, Loudness().Left, loud / 50);
        Sounds.Mixer.IsHeard = false;
    }

    [Fact]
    public void Sound_fades_out_when_its_object_is_destroyed()
    {
        Sounds.LoadBank("Test");
        Sounds.Mixer.IsHeard = true;
        new SceneObject("ears").AddComponent<SoundListener>();
        var source = new SceneObject("source");
        Sounds.Post("Tone", source);
        Patience.Until(static () => Mix() != default);
        var loud = Loudness().Left;

        EngineObject.DestroyNow(source);
        Loudness();
        _platform.Turn(0.15);
        Assert.InRange(Loudness().Left, loud * 0.3f, loud * 0.7f);

        _platform.Turn(1); // a single long frame in which the fade ends
        Assert.InRange(Mix().Left, loud * 0.1f, loud * 0.7f);
        Assert.Equal((0, 0), Mix());
        Sounds.Mixer.IsHeard = false;
    }

    [Fact]
    public void Music_goes_on_where_it_was_left()
    {
        Sounds.LoadBank("Test");
        Sounds.Mixer.IsHeard = true;
        Sounds.Post("Call");
        Patience.Until(static () => Mix() != default); // the melody begins with a long rest

        Sounds.Post("Wild");
        _platform.Turn(1);
        Sounds.Post("Call");
        _platform.Turn(1);
        Mix();
        Assert.NotEqual(default, Mix());
        Sounds.Mixer.IsHeard = false;
    }

    [Fact]
    public void All_sounds_of_the_game_are_audible()
    {
        var shipped = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(shipped, "content", "sounds")))
        {
            shipped = Path.GetDirectoryName(shipped)!;
        }
        var sounds = 0;
        foreach (var file in Directory.EnumerateFiles(Path.Combine(shipped, "content", "sounds"), "*.bank"))
        {
            var bank = SoundBank.Read(File.ReadAllText(file));
            Assert.All(bank.Events.Values, posted => Assert.All(posted.Play.Concat(posted.PlayBy.Values.SelectMany(names => names)), name => Assert.Contains(name, bank.Sounds.Keys)));
            Parallel.ForEach(bank.Sounds, sound =>
            {
                var samples = Synthesiser.Render(sound.Value);
                var peak = samples.Max(MathF.Abs);
                Assert.True(peak is > 0.2f and < 1, $"{sound.Key} in {Path.GetFileName(file)} peaks at {peak}");
                Interlocked.Increment(ref sounds);
            });
        }
        Assert.True(sounds > 30);
    }

    [Fact]
    public void Notes_have_their_pitch_and_loops_join_seamlessly()
    {
        var tone = Synthesiser.Render(new SoundRecipe { Layers = [new SoundLayer { Notes = "A4:4", Hold = 1 }] });
        var crossings = 0;
        for (var i = 2; i < Synthesiser.Rate * 2; i += 2)
        {
            crossings += tone[i - 2] < 0 && tone[i] >= 0 ? 1 : 0;
        }
        Assert.InRange(crossings, 439, 441);
        foreach (var hz in (float[])[131, 440, 1047, 1760])
        {
            Assert.InRange(PitchOf(new SoundLayer { Wave = Wave.Pluck, Hz = hz, Hold = 1, Notes = "x:4" }), hz * 0.997f, hz * 1.003f);
        }

        var loop = Synthesiser.Render(new SoundRecipe { Loop = true, Echo = 0.3f, Layers = [new SoundLayer { Notes = "(C4 E4+G4)*2", Decay = 0.5f }] });
        Assert.Equal(Synthesiser.Rate * 2, loop.Length);
        Assert.True(MathF.Abs(loop[^2] - loop[0]) < 0.1f);
    }

    public void Dispose()
    {
        Loop.Stop();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Returns the pitch of a layer in hertz, measured over twenty waves.</summary>
    private static float PitchOf(SoundLayer layer)
    {
        const int waves = 20;
        const int start = 8000;
        var sound = Synthesiser.Render(new SoundRecipe { Layers = [layer] });
        var expected = waves * Synthesiser.Rate / layer.Hz;
        var apart = Enumerable.Range((int)(expected * 0.98f), (int)(expected * 0.04f)).MaxBy(lag => Enumerable.Range(start, 4000).Sum(i => sound[i * 2] * sound[(i + lag) * 2]));
        return waves * Synthesiser.Rate / (float)apart;
    }

    /// <summary>Returns the peak volume after volume changes have been blended in.</summary>
    private (float Left, float Right) Loudness()
    {
        _platform.Turn(0.01);
        Mix();
        return Mix();
    }

    private static (float Left, float Right) Mix()
    {
        var buffer = new float[2048];
        Sounds.Mixer.Mix(buffer);
        var heard = (Left: 0f, Right: 0f);
        for (var i = 0; i < buffer.Length; i += 2)
        {
            heard = (Math.Max(heard.Left, MathF.Abs(buffer[i])), Math.Max(heard.Right, MathF.Abs(buffer[i + 1])));
        }
        return heard;
    }
}
