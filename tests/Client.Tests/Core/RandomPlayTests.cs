using Vantor.UI.Base;

namespace Vantor.Tests.Core;

/// <summary>Somebody who presses whatever there is, in any order and at any pace.</summary>
public sealed class RandomPlayTests
{
    private const int _minutes = 10;

    /// <summary>Seconds. Nothing in the game keeps a player waiting for so long.</summary>
    private const int _longestWait = 150;

    /// <summary>What was pressed last, and what was open then.</summary>
    private readonly Queue<string> _trail = [];

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 9)]
    [InlineData(3, 16)]
    [InlineData(4, 24)]
    public void Whatever_a_player_presses_something_leads_on(int seed, int level)
    {
        var random = new Random(seed);
        using var game = TestGame.Playing();
        game.Reach(level);
        for (var (passed, idle) = (0f, 0f); passed < 60 * _minutes;)
        {
            var pressed = random.Next(6) > 0 ? PressSome(game, random) : null;
            if (pressed == null)
            {
                TouchAnywhere(game, random);
            }
            var pause = MathF.Pow(random.NextSingle(), 3) * 8;
            game.Pass(pause);
            passed += pause;
            idle = pressed == null ? idle + pause : 0;

            const int remembered = 30;
            _trail.Enqueue($"{passed:0.0} {SceneController.CurView} {BattleScheduler.singleton.ECombatPhase}: {pressed}, {string.Join(' ', Scene.FindAll<UIBase>().Select(static panel => panel.GetType().Name))}");
            if (_trail.Count > remembered)
            {
                _trail.Dequeue();
            }
            Assert.True(idle < _longestWait, "There is nothing to press any more:\n" + string.Join('\n', _trail));
        }
    }

    /// <returns>The button's name; null if none can be pressed.</returns>
    private static string? PressSome(TestGame game, Random random)
    {
        var buttons = Scene.FindAll<Button>().Where(static button => button.IsInteractable).ToArray();
        random.Shuffle(buttons);
        foreach (var button in buttons)
        {
            var middle = button.RectTransform.ToScreen(button.RectTransform.Rect.Center);
            var hit = Pointers.HitFirst(middle);
            if (hit != null && hit.Transform.IsChildOf(button.Transform))
            {
                Touch(game, middle);
                return button.Owner.Name;
            }
        }
        return null;
    }

    private static void TouchAnywhere(TestGame game, Random random) =>
        Touch(game, new Vector2(random.NextSingle() * Screen.Width, random.NextSingle() * Screen.Height));

    private static void Touch(TestGame game, Vector2 point)
    {
        const double moment = 0.05;
        Input.Feed.Finger(0, point, isDown: true);
        game.Pass(moment);
        Input.Feed.Finger(0, point, isDown: false);
        game.Pass(moment);
    }
}
