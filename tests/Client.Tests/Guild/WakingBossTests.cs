using Vantor.Sys.Guild;

namespace Vantor.Tests.Guild;

/// <summary>Tests how a guild's leader wakes the boss.</summary>
public sealed class WakingBossTests
{
    [Fact]
    public void Waking_the_boss_is_paid_from_the_guilds_funds()
    {
        using var game = TestGame.Playing();
        game.CreateOwnGuild();
        game.Server!.Game.Guilds.Of(PlayerSys.OwnId)!.Boss.Highest = 2;
        var money = Money;
        game.Press("Btn_Menu_Guild");
        game.Press("Button_Boss");
        game.Until(() => game.IsShown("GO_DamageReward"), "the sleeping boss");
        Assert.True(game.IsShown("Text_Tip")); // the tip to fight together
        game.Press("Item0"); // the first boss, which is cheaper than the second one
        var role = game.Server.Game.Find(PlayerSys.OwnId)!.Role;
        (var level, role.Level) = (role.Level, 12);
        game.Press("Button_Go");
        game.WaitForMessage("Unlocks at level 13");
        role.Level = level;
        game.Press("Button_Go");
        game.Until(() => game.IsShown("GO_BossDamage") && game.TextOf("Text_Cost") == "Attempts left: 2/2", "the awake boss");
        game.Until(() => game.TextOf("Text_Time").StartsWith("Ends in 59m", StringComparison.Ordinal), "the remaining time");
        Assert.InRange(money - Money, 900, 1000); // waking the boss costs 1000, but the members have earned some funds in the meantime
    }

    private static int Money => GuildSys.GetInstance().GuildData!.GuildMsgData!.Money;
}
