using Vantor.BattleEngine;
using Vantor.Sys.Guild;

namespace Vantor.Tests.Guild;

/// <summary>Steps that several tests need: to join or found a guild, and to win a battle against a monster.</summary>
internal static class GuildSteps
{
    /// <summary>Number of the resource "experience". Resources are given as items with the negative number as id.</summary>
    private const int _experience = 10;

    /// <summary>Id of a guild that admits all players at once.</summary>
    private const ulong _openGuildId = 3;

    /// <summary>Lets the player join a guild that admits all players at once.</summary>
    public static void JoinGuild(this TestGame game)
    {
        game.ReachHighestLevel();
        GuildSys.GetInstance().RequestJoinGuild(_openGuildId, guildServerId: 1);
        game.Until(() => GuildSys.GetInstance().hasGuild);
    }

    /// <summary>Lets the player create the guild "Tidewater". Two simulated players join the guild.</summary>
    public static void CreateOwnGuild(this TestGame game)
    {
        const int gems = 2;
        game.ReachHighestLevel();
        game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), -gems, 600);
        GuildSys.GetInstance().CreateGuild("Tidewater", "TIDE", languageType: 2, warFlagIndex: 0, notice: "Welcome");
        for (var i = 0; i < 2; i++)
        {
            game.Clock.Pass(21); // a simulated player comes every 20 seconds
            game.Pass(1);
        }
        game.Until(static () => GuildSys.GetInstance().GuildData?.GuildMsgData?.MemberCount == 3);
    }

    /// <summary>Raises the player to the highest level. Does nothing if the player can already use guilds.</summary>
    public static void ReachHighestLevel(this TestGame game)
    {
        if (game.IsShown("Btn_Menu_Guild"))
        {
            return;
        }
        game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), -_experience, 100_000);
        game.Until(() => game.IsShown("Btn_Menu_Guild"));
        game.Until(() => game.IsShown("UnLockNewBuildingPanel(Clone)"), "the announcement of the new level");
        game.ClosePanels();
    }

    /// <summary>Starts a battle against a monster, lets it end at once, and closes the result. Returns whether the result says that the player has won.</summary>
    /// <param name="damage">Damage to the monster's core that the client reports to the server.</param>
    /// <param name="expectedText">Text that the result must show below its title.</param>
    public static bool Win(this TestGame game, long damage = 0, string expectedText = "")
    {
        const int left = 2;
        game.Until(() => game.IsShown("SelectAttackDestPanel(Clone)"), "the choice of a side");
        game.Pass(3);
        var data = BattleScheduler.singleton.comp_DataMgr!;
        BattleScheduler.singleton.Request_BattleStart(data.battleID, left, angle: 0);
        game.Until(() => game.IsShown("Button_Exit"), "the battle");
        game.Pass(3);
        const int attackersWin = 1;
        var message = new BMSG_RESULT { result = attackersWin, dataLen = 1 }; // dataLen is the number of players in the message
        (message.playerId[0], message.defCoreDamage[0]) = (data.ownerUID, damage);
        BattleRuleMessages.Send(BMsgTypes._BMSG_RESULT, message);
        game.Until(() => game.IsShown("Button_Quit"), "the result");
        game.Pass(1);
        var hasWon = game.IsShown("GO_Victory");
        game.Until(() => expectedText == "" || (game.IsShown("Text_Exp") && game.TextOf("Text_Exp").Contains(expectedText, StringComparison.Ordinal)), expectedText);
        game.Press("Button_Quit");
        return hasWon;
    }
}
