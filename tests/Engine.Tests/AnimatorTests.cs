namespace Vantor.Engine.Tests;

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
                { "set": "Diary.Light.A", "keys": [[0, 0], [0.4, 1]] },
                { "set": "Diary.Level", "relative": true, "keys": [[0, 1], [0.4, 1]] }
              ],
              "events": [[0, "Tick"], [0.4, "Tick", 9]]
            }
          },
          "states": {
            "Closed": { "clip": "Wait", "to": [{ "state": "Opening", "when": ["_open", "!isLocked"] }] },
            "Opening": { "clip": "Swing", "speedBy": "speed", "to": [{ "state": "Open", "after": 1 }], "behaviours": [{ "type": "Bell", "Tone": "ding" }] },
            "Open": {}
          }
        }
        """;

    private readonly Headless _platform = new();
    private readonly Animator _animator;
    private readonly Diary _diary;
    private readonly Transform _wing;

    public AnimatorTests()
    {
        Loop.Start(_platform);
        var door = new SceneObject("door");
        _wing = new SceneObject("Wing", new Transform(), door.Transform).Transform;
        _wing.LocalPosition = new(7, 0, 0);
        new SceneObject("Lamp", new Transform(), _wing);
        _diary = door.AddComponent<Diary>();
        _animator = door.AddComponent<Animator>();
        _animator.Controller = AnimatorFile.Read(_door);
    }

    [Fact]
    public void Trigger_waits_until_its_transition_is_possible()
    {
        _animator.SetBool("isLocked", true);
        _animator.SetTrigger("_open");
        _animator.SetTrigger("no such");
        Turn(1);
        Assert.True(_animator.State.IsName("Closed"));
        _animator.SetBool("isLocked", false);
        Assert.True(_animator.State.IsName("Closed"));
        Turn(1);
        Assert.True(_animator.State.IsName("Opening"));
        Assert.False(_animator.GetBool("_open"));
        Assert.Equal(Animator.HashOf("Opening"), _animator.State.Hash);
    }

    [Fact]
    public void Clip_animates_properties_and_restores_them_afterwards()
    {
        _animator.SetTrigger("_open");
        Turn(3);
        Assert.Equal(2, _wing.LocalPosition.X, 0.01f);
        Assert.True(_wing.Find("Lamp")!.Owner.ActiveSelf);
        Assert.Equal(0.5f, _diary.Light.A, 0.01f);
        Assert.Equal(1, _diary.Light.R);
        Assert.Equal(6, _diary.Level);

        _animator.Owner.SetActive(false);
        Assert.Equal((7f, 5f, 1f), (_wing.LocalPosition.X, _diary.Level, _diary.Light.A));
        _animator.Owner.SetActive(true);
        Assert.True(_animator.State.IsName("Closed"));
    }

    [Fact]
    public void Position_does_not_drift_when_animations_are_interrupted()
    {
        const float stands = 7;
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
        for (var blow = 0; blow < 20; blow++)
        {
            Turn(7);
            _animator.SetTrigger("_atk");
            Turn(2);
        }
        Turn(20);
        Assert.InRange(_wing.LocalPosition.X, stands, stands + 1);
        Assert.Equal(0, _wing.LocalPosition.Z, 0.001f);
        _animator.Owner.SetActive(false);
        Assert.Equal(new Vector3(stands, 0, 0), _wing.LocalPosition);
    }

    [Fact]
    public void Rotation_blends_along_the_shorter_way()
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
        Turn(2);
        _animator.SetTrigger("_wave");
        for (var i = 0; i < 8; i++)
        {
            Turn(1);
            Assert.True(Vector3.Dot(_wing.Forward, Vector3.UnitZ) > 0.9f, $"{_wing.LocalEulerAngles}");
        }
        Assert.Equal(20, _wing.LocalEulerAngles.Y, 0.1f);
    }

    [Fact]
    public void Animator_supports_negative_speed_and_a_new_controller()
    {
        _animator.SetTrigger("_open");
        Turn(1);
        _animator.Speed = -0.5f;
        Turn(1);
        Assert.InRange(_wing.LocalPosition.X, 0, 4);

        _animator.Owner.SetActive(false);
        _animator.Controller = AnimatorFile.Read("""{ "parameters": { "a": 1, "b": 1, "c": 1, "d": 1 }, "states": { "Only": {} } }""");
        _animator.SetFloat("d", 2);
        _animator.Owner.SetActive(true);
        Assert.Equal(1, _animator.GetFloat("d"));
    }

    [Fact]
    public void Clips_call_methods_and_states_notify_their_behaviours()
    {
        Turn(16);
        Assert.Equal("3 3", string.Join(' ', _diary.Entries));
        _diary.Entries.Clear();
        _animator.SetFloat("speed", 2);
        _animator.SetTrigger("_open");
        Turn(4);
        Assert.Equal("ding on, none, 9, ding off", string.Join(", ", _diary.Entries));
        Turn(20);
        Assert.True(_animator.State.IsName("Open") && _animator.State.NormalizedTime > 1.5f);
    }

    [Theory]
    [InlineData("""{ "states": { "A": { "to": [{ "state": "B" }] } } }""", "a transition leads to the state B, which doesn't exist")]
    [InlineData("""{ "states": { "A": { "clip": "x" } } }""", "the state A plays the clip x, which doesn't exist")]
    [InlineData("""{ "states": { "A": { "to": [{ "state": "A", "when": ["x"] }] } } }""", "a transition to A needs the parameter x, which doesn't exist")]
    public void Mistake_in_an_animator_file_is_reported(string json, string expected) =>
        Assert.Equal(expected, Assert.Throws<FormatException>(() => AnimatorFile.Read(json)).Message);

    private void Turn(int tenths)
    {
        for (var i = 0; i < tenths; i++)
        {
            _platform.Turn(0.1 + 1e-7);
        }
    }

    public sealed class Diary : Component
    {
        public readonly List<string> Entries = [];
        public Color Light = Color.White;
        public float Level = 5;

        public void Tick(object? argument) => Entries.Add(argument?.ToString() ?? "none");
    }

    public sealed class Bell : StateBehaviour
    {
        public string Tone = "";

        public override void Entered(Animator animator) => animator.GetComponent<Diary>()!.Entries.Add($"{Tone} on");

        public override void Left(Animator animator) => animator.GetComponent<Diary>()!.Entries.Add($"{Tone} off");
    }
}
