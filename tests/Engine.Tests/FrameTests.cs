using System.Collections;

namespace Vantor.Engine.Tests;

/// <summary>Tests the order of what happens in a frame. There is a fixed step every 0.02 seconds.</summary>
public class FrameTests
{
    private static readonly List<string> _calls = [];

    private readonly Headless _platform = new();

    public FrameTests()
    {
        Loop.Start(_platform);
        _calls.Clear();
    }

    [Fact]
    public void Parts_of_a_frame_run_in_a_fixed_order()
    {
        var canvas = new SceneObject("canvas", new RectTransform()).AddComponent<Canvas>();
        var button = new SceneObject("button", new RectTransform { SizeDelta = new(200, 200) }, canvas.Transform);
        button.AddComponent<Image>();
        button.AddComponent<Button>().Clicked.Add(() => _calls.Add("click"));
        var others = new SceneObject("others");
        others.AddComponent<Second>();
        others.AddComponent<First>();
        var animator = others.AddComponent<Animator>();
        animator.Controller = AnimatorFile.Read("""
            {
              "parameters": { "_go": "trigger" },
              "clips": { "Go": { "events": [[0, "Moved"]] } },
              "states": { "Rest": { "to": [{ "state": "Go", "when": ["_go"] }] }, "Go": { "clip": "Go" } }
            }
            """);
        Input.Feed.Finger(0, new(960, 540), isDown: true);
        _platform.RunFrame(0.001);

        _calls.Clear();
        Input.Feed.Finger(0, new(960, 540), isDown: false);
        MainThread.Post(() => _calls.Add("posted"));
        Tween.To(() => 0f, _ => _calls.Add("tween"), 1, 5);
        _platform.RunFrame(0.045); // has time for two fixed steps

        Assert.Equal(
            "click, first fixed, second fixed, first fixed, second fixed, posted, first frame, second frame, step, Moved, tween, " +
            "first late, second late, end of frame, destroyed",
            string.Join(", ", _calls));
    }

    [Fact]
    public void Component_runs_once_a_frame_even_when_adding_another()
    {
        new SceneObject("adder").AddComponent<ComponentAdder>();

        _platform.RunFrame(0.01);
        _platform.RunFrame(0.01);

        // The added component runs from the second frame on. Its priority puts it before the adder.
        Assert.Equal(["adder", "first frame", "adder"], _calls.Where(static entry => entry is "adder" or "first frame"));
    }

    [Fact]
    public void Error_ends_only_the_method_or_task_that_throws_it()
    {
        var thing = new SceneObject("thing");
        thing.AddComponent<Faulty>();
        thing.AddComponent<First>();
        var errors = Logged.During(() =>
        {
            // A little more than a fixed step, so that rounding doesn't delay it.
            _platform.RunFrame(0.02 + 1e-6);
            _platform.RunFrame(0.02 + 1e-6);
        });

        Assert.Equal(2, _calls.Count(entry => entry == "first frame"));
        Assert.Equal(2, _calls.Count(entry => entry == "first late"));
        Assert.Equal(
            ["Faulty.FixedStep", "Faulty.Frame", "Faulty.LateFrame", "Faulty.routine", "posted work"],
            errors.Select(GetSource).Distinct().Order(StringComparer.Ordinal));
        Assert.All(errors.Where(error => error.StartsWith("Faulty")), error => Assert.Contains(" on thing: ", error));

        // Errors begin with "Faulty.Frame on thing: " or "posted work: ".
        static string GetSource(string error) => error.Split(':')[0].Split(" on ")[0];
    }

    private abstract class RecordingComponent(string name) : Component
    {
        protected override void FixedStep() => _calls.Add(name + " fixed");

        protected override void Frame() => _calls.Add(name + " frame");

        protected override void LateFrame() => _calls.Add(name + " late");
    }

    private sealed class First() : RecordingComponent("first")
    {
        public override int Priority => -1;

        protected override void Frame()
        {
            base.Frame();
            var animator = GetComponent<Animator>();
            var isSecondFrame = _calls.Contains("posted"); // the test posts this call before its second frame
            if (animator != null && isSecondFrame)
            {
                animator.SetTrigger("_go");
            }
        }

        public void Moved() => _calls.Add("Moved");
    }

    private sealed class ComponentAdder : Component
    {
        protected override void Frame()
        {
            _calls.Add("adder");
            if (GetComponent<First>() == null)
            {
                AddComponent<First>();
            }
        }
    }

    private sealed class Second() : RecordingComponent("second")
    {
        protected override void Started() => StartRoutine(Steps());

        private IEnumerator Steps()
        {
            yield return null;
            _calls.Add("step");
            new SceneObject("short-lived").AddComponent<ShortLived>();
            yield return Wait.EndOfFrame;
            _calls.Add("end of frame");
        }
    }

    private sealed class ShortLived : Component
    {
        protected override void Created() => Destroy(Owner);

        protected override void Destroyed() => _calls.Add("destroyed");
    }

    private sealed class Faulty : Component
    {
        protected override void FixedStep() => throw new InvalidOperationException("expected");

        protected override void Frame()
        {
            MainThread.Post(static () => throw new InvalidOperationException("expected"));
            StartRoutine(Steps());
            throw new InvalidOperationException("expected");
        }

        protected override void LateFrame() => throw new InvalidOperationException("expected");

        private static IEnumerator Steps()
        {
            yield return null;
            throw new InvalidOperationException("expected");
        }
    }
}
