using Vantor.Sys.Guild;
using Vantor.Sys.Player;

namespace Vantor.Tests.Guild;

internal static class GuildSteps
{
    private const int _experience = 10;
    private const ulong _openToAll = 3;

    /// <summary>The player joins a guild that takes everybody.</summary>
    public static void JoinGuild(this TestGame game)
    {
        game.GrowUp();
        GuildSys.GetInstance().RequestJoinGuild(_openToAll, 1);
        game.Until(() => GuildSys.GetInstance().hasGuild);
    }

    /// <summary>The player reaches the level that guilds need.</summary>
    public static void GrowUp(this TestGame game)
    {
        game.Server!.Game.Give(PlayerSys.GetInstance().GetUserId(), -_experience, 100_000);
        game.Until(() => game.IsShown("Btn_Menu_Guild"));
        game.Pass(5);
        while (game.IsShown("TipsPaneBase(Clone)")) // the new level is celebrated
        {
            game.Press(Key.Escape);
            game.Pass(1);
        }
    }
}
