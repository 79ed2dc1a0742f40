namespace Vantor.Tests.Activities;

/// <summary>Steps that several test classes share: reaching level 14, claiming rewards and letting days pass.</summary>
internal static class EventTestSteps
{
    private const int _secondsADay = 86_400;

    /// <summary>Returns a game whose player has just reached level 14, at which all events are open.</summary>
    public static TestGame StartAtLevel14()
    {
        var game = TestGame.Playing();
        game.ReachLevel(14);
        game.Until(() => game.IsShown("UnLockNewBuildingPanel(Clone)"));
        game.ClosePanels();
        return game;
    }

    /// <summary>Claims a reward, and closes the panel that shows it.</summary>
    /// <param name="buttons">Names of the buttons to press, in this order. The last one brings the reward.</param>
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

    /// <summary>Lets some days pass on the servers' clock, and waits until the client's clock has followed.</summary>
    public static void PassDays(this TestGame game, int days)
    {
        game.ClosePanels();
        game.Clock.Pass(days * _secondsADay);
        game.Pass(15); // until the game has asked for the server's time
        game.Until(() => (long)SysMgr.GetInstance().ServerTime_Second > game.Clock.Seconds - 30);
        game.Pass(10); // until screens show the data of the new day
        game.ClosePanels();
    }
}
