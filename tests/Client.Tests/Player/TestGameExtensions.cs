namespace Vantor.Tests.Player;

internal static class TestGameExtensions
{
    /// <summary>Waits until the player's island and the main screen have been shown for a moment.</summary>
    public static void WaitForIsland(this TestGame game)
    {
        game.Pass(0.5); // when the player changes the account or the language, the old screen is still there at first
        game.Until(() => game.IsShown("Canvas_Main(Clone)") && !game.IsShown("LoginLoader(Clone)"), "the island");
        game.Pass(0.5);
    }
}
