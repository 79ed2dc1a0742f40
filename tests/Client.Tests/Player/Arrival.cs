namespace Vantor.Tests.Player;

internal static class Arrival
{
    /// <summary>Waits until the player's island and the main screen are shown.</summary>
    public static void UntilHome(this TestGame game)
    {
        game.Pass(0.5);
        game.Until(() => game.IsShown("Canvas_Main(Clone)") && !game.IsShown("LoginLoader(Clone)"), "the island");
        game.Pass(0.5);
    }
}
