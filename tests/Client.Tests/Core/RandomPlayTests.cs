using Vantor.UI.Base;

namespace Vantor.Tests.Core;

/// <summary>Presses buttons at random. The game must always offer a way to continue.</summary>
public sealed class RandomPlayTests
{
    private const int _minutes = 10;

    /// <summary>Maximum time in seconds without a button that can be pressed.</summary>
    private const int _longestWait = 150;

    /// <summary>The last buttons that were pressed, with the panels that were open then.</summary>
    private readonly Queue<string> _lastPresses = [];

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 9)]
    [InlineData(3, 16)]
    [InlineData(4, 24)]
    public void Random_presses_never_leave_the_player_stuck(int seed, int level)
    {
        var random = new Random(seed);
        using var game = TestGame.Playing();
        game.ReachLevel(level);
        // "passed": seconds since the start. "idle": seconds since a button was last pressed.
        for (var (passed, idle) = (0f, 0f); passed < 60 * _minutes;)
        {
            // One touch in six goes to a random point instead of a button.
            var pressed = random.Next(6) > 0 ? Finger.PressRandomButton(game, random) : null;
            if (pressed == null)
            {
                TouchAnywhere(game, random);
            }
            var pause = MathF.Pow(random.NextSingle(), 3) * 8; // at most 8 seconds, but mostly much shorter
            game.Pass(pause);
            passed += pause;
            idle = pressed == null ? idle + pause : 0;

            const int remembered = 30;
            _lastPresses.Enqueue($"{passed:0.0} {SceneController.CurView} {BattleScheduler.singleton.ECombatPhase}: {pressed}, {string.Join(' ', Scene.FindAll<UIBase>().Select(static panel => panel.GetType().Name))}");
            if (_lastPresses.Count > remembered)
            {
                _lastPresses.Dequeue();
            }
            Assert.True(idle < _longestWait, "There is nothing to press any more:\n" + string.Join('\n', _lastPresses));
        }
    }

    private static void TouchAnywhere(TestGame game, Random random) =>
        Finger.Touch(game, new Vector2(random.NextSingle() * Screen.Width, random.NextSingle() * Screen.Height));
}
