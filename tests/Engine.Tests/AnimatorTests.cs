namespace Vantor.Engine.Tests;

/// <summary>Tests animators: states that play clips, with transitions between them.</summary>
public class AnimatorTests
{
    private const string _door = """
        {
          "parameters": { "_open": "trigger", "isLocked": false, "speed": 1.0 },
          "clips": {
            "Wait": { "seconds": 1, "loop": true, "events": [[0.5, "Tick", 3]] },
            "Swing": {
              "seconds": 0.4,
              "tracks": [
                { "path": "Wing", "set": "Transform.LocalPosition", "keys": [[0, 0, 0, 0], [0.4, 4, 0, 0]] },
                { "path": "Wing/Lamp", "set": "Active", "keys": [[0, false], [0.2, true]] },
                { "set": "Recorder.Light.A", "keys": [[0, 0], [0.4, 1]] },
                { "set": "Recorder.Level", "relative": true, "keys": [[0, 1], [0.4, 1]] }
              ],
              "events": [[0, "Tick"], [0.4, "Tick", 9]]
            }
          },
          "states": {
            "Closed": { "clip": "Wait", "to": [{ "state": "Opening", "when": ["_open", "!isLocked"] }] },
            "Opening": { "clip": "Swing", "speedBy": "speed", "to": [{ "state": "Open", "after": 1 }], "behaviours": [{ "type": "StateRecorder", "Label": "swing" }] },
            "Open": {}
          }
        }
        """;

    private readonly Headless _platform = new();
    private readonly Animator _animator;
    private readonly Recorder _recorder;
    private readonly Transform _doorWing;

    public AnimatorTests()
    {
        Loop.Start(_platform);
        var door = new SceneObject("door");
        _doorWing = new SceneObject("Wing", new Transform(), door.Transform).Transform;
        _doorWing.LocalPosition = new(7, 0, 0);
        new SceneObject("Lamp", new Transform(), _doorWing);
        _recorder = door.AddComponent<Recorder>();
        _animator = door.AddComponent<Animator>();
        _animator.Controller = AnimatorFile.Read(_door);
    }

    [Fact]
    public void Trigger_waits_until_its_transition_is_possible()
    {
        _animator.SetBool("isLocked", true);
        _animator.SetTrigger("_open");
        _animator.SetTrigger("unknown");
        RunFrames(1);
        Assert.Equal("Closed", _animator.State.Name);
        _animator.SetBool("isLocked", false);
        Assert.Equal("Closed", _animator.State.Name);
        RunFrames(1);
        Assert.Equal("Opening", _animator.State.Name);
        Assert.Equal(0, _animator.GetFloat("_open")); // the transition has reset the trigger
        Assert.Equal(Animator.HashOf("Opening"), _animator.State.Hash);
    }

    [Fact]
    public void Clip_animates_properties_and_restores_them_afterwards()
    {
        _animator.SetTrigger("_open");
        RunFrames(3); // the clip begins in the first frame, so 0.2 of its 0.4 seconds have passed
        Assert.Equal(2, _doorWing.LocalPosition.X, 0.01f);
        Assert.True(_doorWing.Find("Lamp")!.Owner.ActiveSelf);
        Assert.Equal(0.5f, _recorder.Light.A, 0.01f);
        Assert.Equal(1, _recorder.Light.R);
        Assert.Equal(6, _recorder.Level); // the clip adds 1

        _animator.Owner.SetActive(false);
        Assert.Equal((7f, 5f, 1f), (_doorWing.LocalPosition.X, _recorder.Level, _recorder.Light.A));
        _animator.Owner.SetActive(true);
        Assert.Equal("Closed", _animator.State.Name);
    }

    [Fact]
    public void Object_returns_to_its_position_after_interrupted_animations()
    {
        const float startX = 7;
        _animator.Controller = AnimatorFile.Read("""
            {
              "parameters": { "_atk": "trigger" },
              "clips": {
                "Breathe": { "seconds": 2, "loop": true, "tracks": [{ "path": "Wing", "set": "Transform.LocalPosition.X", "relative": true, "keys": [[0, 0], [1, 1], [2, 0]] }] },
                "Strike": { "seconds": 0.4, "tracks": [{ "path": "Wing", "set": "Transform.LocalPosition", "relative": true, "keys": [[0, 0, 0, 0], [0.2, 2, 0, 3], [0.4, 0, 0, 0]] }] }
              },
              "states": {
                "Breathing": { "clip": "Breathe" },
                "Striking": { "clip": "Strike", "to": [{ "state": "Breathing", "after": 0.5, "fade": 0.2 }] }
              },
              "any": [{ "state": "Striking", "when": ["_atk"], "fade": 0.1 }]
            }
            """);
        for (var attack = 0; attack < 20; attack++)
        {
            RunFrames(7);
            _animator.SetTrigger("_atk");
            RunFrames(2);
        }
        RunFrames(20);
        Assert.InRange(_doorWing.LocalPosition.X, startX, startX + 1);
        Assert.Equal(0, _doorWing.LocalPosition.Z, 0.001f);
        _animator.Owner.SetActive(false);
        Assert.Equal(new Vector3(startX, 0, 0), _doorWing.LocalPosition);
    }

    [Fact]
    public void Rotation_blends_in_the_shorter_direction()
    {
        _animator.Controller = AnimatorFile.Read("""
            {
              "parameters": { "_wave": "trigger" },
              "clips": {
                "Rest": { "seconds": 1, "tracks": [{ "path": "Wing", "set": "Transform.LocalEulerAngles", "keys": [[0, 0, -20, 0]] }] },
                "Wave": { "seconds": 1, "tracks": [{ "path": "Wing", "set": "Transform.LocalEulerAngles", "keys": [[0, 0, 20, 0]] }] }
              },
              "states": { "Resting": { "clip": "Rest", "to": [{ "state": "Waving", "when": ["_wave"], "fade": 0.4 }] }, "Waving": { "clip": "Wave" } }
            }
            """);
        RunFrames(2);
        _animator.SetTrigger("_wave");
        for (var i = 0; i < 8; i++)
        {
            RunFrames(1);
            Assert.True(Vector3.Dot(_doorWing.Forward, Vector3.UnitZ) > 0.9f, $"{_doorWing.LocalEulerAngles}");
        }
        Assert.Equal(20, _doorWing.LocalEulerAngles.Y, 0.1f);
    }

    [Fact]
    public void Animator_supports_negative_speed_and_a_new_controller()
    {
        _animator.SetTrigger("_open");
        RunFrames(1);
        _animator.Speed = -0.5f;
        RunFrames(1);
        Assert.InRange(_doorWing.LocalPosition.X, 0, 4); // the clip moves the wing between these positions

        _animator.Owner.SetActive(false);
        // The new controller has a fourth parameter. Setting the parameter must cause no error.
        _animator.Controller = AnimatorFile.Read("""{ "parameters": { "a": 1, "b": 1, "c": 1, "d": 1 }, "states": { "Only": {} } }""");
        _animator.SetFloat("d", 2); // has no effect: an animator that becomes active begins with the default values
        _animator.Owner.SetActive(true);
        Assert.Equal(1, _animator.GetFloat("d"));
    }

    [Fact]
    public void State_behaviours_are_notified_and_clips_call_methods()
    {
        RunFrames(16);
        Assert.Equal("3 3", string.Join(' ', _recorder.Entries)); // the looping clip Wait has called Tick(3) after 0.5 and 1.5 seconds
        _recorder.Entries.Clear();
        _animator.SetFloat("speed", 2);
        _animator.SetTrigger("_open");
        RunFrames(4);
        Assert.Equal("swing entered, none, 9, swing left", string.Join(", ", _recorder.Entries));
        RunFrames(20);
        Assert.True(_animator.State.Name == "Open" && _animator.State.NormalizedTime > 1.5f);
    }

    /// <summary>Animators can be downloaded, so they must not reach private members. The setter of Secret is private, too.</summary>
    [Theory]
    [InlineData("Recorder._secret")]
    [InlineData("Recorder.Secret")]
    public void Clips_only_reach_public_members(string value)
    {
        var attack = AnimatorFile.Read($$"""
            { "clips": { "Attack": { "seconds": 1, "tracks": [{ "set": "{{value}}", "keys": [[0, 5]] }] } }, "states": { "Attacking": { "clip": "Attack" } } }
            """);
        Assert.Throws<ArgumentException>(() => _animator.Controller = attack);
        Assert.False(_recorder.Owner.SendMessage("ChangeSecret"));
        Assert.Equal(0, _recorder.Secret);
    }

    [Theory]
    [InlineData("""{ "states": { "A": { "to": [{ "state": "B" }] } } }""", "a transition leads to the state B, which doesn't exist")]
    [InlineData("""{ "states": { "A": { "clip": "x" } } }""", "the state A plays the clip x, which doesn't exist")]
    [InlineData("""{ "states": { "A": { "to": [{ "state": "A", "when": ["x"] }] } } }""", "a transition to A needs the parameter x, which doesn't exist")]
    [InlineData("""{ "states": { "A": { "sped": 2 } } }""", "the state A can't have \"sped\", only clip, speed, speedBy, to, behaviours")]
    [InlineData("""{ "clips": { "x": { "loop": "yes" } } }""", "\"loop\" must be true or false, not \"yes\"")]
    public void Mistake_in_an_animator_file_is_reported(string json, string expected) =>
        Assert.Equal(expected, Assert.Throws<FormatException>(() => AnimatorFile.Read(json)).Message);

    /// <summary>Runs frames of a tenth of a second each.</summary>
    private void RunFrames(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            _platform.RunFrame(0.1 + 1e-7); // a little more, so that rounding doesn't delay anything by a frame
        }
    }

    public sealed class Recorder : Component
    {
        public readonly List<string> Entries = [];
        public Color Light = Color.White;
        public float Level = 5;
        private float _secret;

        public float Secret { get => _secret; private set => _secret = value; }

        public void Tick(object? argument) => Entries.Add(argument?.ToString() ?? "none");

        private void ChangeSecret() => Secret = 5;
    }

    public sealed class StateRecorder : StateBehaviour
    {
        public string Label = "";

        public override void Entered(Animator animator) => animator.GetComponent<Recorder>()!.Entries.Add($"{Label} entered");

        public override void Left(Animator animator) => animator.GetComponent<Recorder>()!.Entries.Add($"{Label} left");
    }
}
