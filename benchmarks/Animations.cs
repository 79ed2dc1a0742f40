/*
 * Measures the cost of one headless frame twice: first with tweens moving plain objects, then with
 * animators that play a looping clip. Each half starts the loop anew, which empties the scene, so
 * the tweens no longer run while the animators are measured. Objects are created before the
 * measuring begins, and only RunFrame is timed.
 */
namespace Vantor.Benchmarks;

/// <summary>Measures a frame with many tweens, and one with many animators. The goals are in milliseconds.</summary>
internal static class Animations
{
    private const int _tweens = 10_000;
    private const int _animators = 1_000;

    private const string _controller = """
        {
          "clips": {
            "Swing": {
              "loop": true,
              "tracks": [
                { "set": "Transform.LocalPosition", "keys": [[0, 0, 0, 0], [0.5, 1, 2, 3], [1, 0, 0, 0]] },
                { "set": "Transform.LocalEulerAngles", "ease": "InOutSine", "keys": [[0, 0, 0, 0], [1, 0, 90, 0]] },
                { "set": "Transform.LocalScale.X", "keys": [[0, 1], [1, 2]] }
              ]
            }
          },
          "states": { "Swinging": { "clip": "Swing" } }
        }
        """;

    public static void Run(Headless platform)
    {
        Loop.Start(platform);
        for (var i = 0; i < _tweens; i++)
        {
            // Has to keep moving for the 400 frames that Measure.Report runs, 100 of them as
            // warm-up; at 1/60 s each they last about 6.7 s.
            new SceneObject("thing").Transform.TweenLocalPosition(new Vector3(1, 2, 3), 1).SetLoops(-1, LoopKind.BackAndForth);
        }
        Measure.Report($"{_tweens:N0} tweens that move an object each", goal: 1, () => platform.RunFrame(1 / 60.0));

        Loop.Start(platform);
        // Parsed once and shared by the animators, so reading the JSON is not part of the measured
        // time.
        var controller = AnimatorFile.Read(_controller);
        for (var i = 0; i < _animators; i++)
        {
            new SceneObject("thing").AddComponent<Animator>().Controller = controller;
        }
        Measure.Report($"{_animators:N0} animators with three values each", goal: 1, () => platform.RunFrame(1 / 60.0));
    }
}
