namespace Vantor.Tests.Activities;

/// <summary>What players do with every event: they claim what it brings, leave it, and come back some days later.</summary>
internal static class EventPlay
{
    private const int _aDay = 86_400;

    /// <returns>A game whose player has just come to level 14, where all events are open.</returns>
    public static TestGame Begin()
    {
        var game = TestGame.Playing();
        game.Reach(14);
        game.Until(() => game.IsShown("UnLockNewBuildingPanel(Clone)"));
        game.Clear();
        return game;
    }

    /// <param name="buttons">Pressed one after the other; the last one brings the reward.</param>
    public static void Claim(this TestGame game, params string[] buttons)
    {
        foreach (var button in buttons)
        {
            game.Until(() => game.IsShown(button));
            game.Press(button);
        }
        game.Until(() => game.IsShown("RewardTip(Clone)"));
        game.Pass(0.5);
        game.Press(Key.Escape);
        game.Until(() => !game.IsShown("RewardTip(Clone)"));
        game.Pass(0.5);
    }

    /// <summary>Closes every panel.</summary>
    public static void Clear(this TestGame game)
    {
        UIMgr.instance.CloseAll(false);
        game.Pass(1);
    }

    /// <summary>The game's clock follows the server's within half a minute.</summary>
    public static void Sleep(this TestGame game, int days)
    {
        game.Clear();
        game.Clock.Pass(days * _aDay);
        game.Pass(15);
        game.Until(() => (long)SysMgr.GetInstance().ServerTime_Second > game.Clock.Seconds - 30);
        game.Pass(10);
        game.Clear();
    }
}
