using AccountMsg;
using ArenaMsg;
using BattleServerMsg;
using GuildMsg;
using MailMsg;
using Vantor.Battle;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Tests the raids of simulated players on the player's island.</summary>
public class RaidedIslandTests
{
    private const ulong _self = 7;
    private const int _secondsAnHour = 3600;
    private const int _gold = (int)ResourceType.RT_Gold;

    [Theory]
    [InlineData(true, 3, 0)] // too short an absence
    [InlineData(false, 12, 0)] // the player doesn't take part in raids
    [InlineData(true, 12, 1)]
    public void Only_players_who_raid_are_raided_during_long_absences(bool joinsRaids, int hoursAway, int expectedRaids)
    {
        using var player = new Player();
        player.Server.AreSimulatedPlayersActive = true;
        player.Give(ResourceType.RT_Gold, 10_000);
        if (joinsRaids)
        {
            player.Ask(new MSG_REQUEST_ARENA_PLUNDER_JOIN_SEASON(), MSG_RESP_ARENA_PLUNDER_JOIN_SEASON.Parser);
        }
        var before = player.Resources[_gold];
        var protections = player.Hear(MSG_NOTICE_LOOT_DEFENSE_TIME.Parser);

        player.LogInAs(8); // another account, so that the island's owner is away
        player.Clock.Pass(hoursAway * _secondsAnHour);
        player.LogInAs(_self);
        player.Ask(new MSG_REQUEST_BATTLE { Type = (int)E_CombatType.Plunder }, MSG_RESP_BATTLE.Parser); // ends the protection that followed the raid
        player.RestartAndLogIn(); // a second login brings no more raids
        var mails = player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData;
        var reports = mails.Where(static mail => mail.Battle != null).ToList();
        Assert.Equal((expectedRaids, expectedRaids), (reports.Count, protections.Count));
        Assert.All(reports, report => Assert.Contains(mails, mail => mail.Battle == null && mail.SendTime == report.SendTime)); // the mail about the raid
        Assert.All(reports, static report => Assert.Equal(report.Battle.Defender.ResourceData.Count > 0, report.Battle.Result.Winner == report.Battle.Attacker.UserId)); // only a raider who has won takes something
        Assert.Equal(before - reports.Sum(static report => report.Battle.Defender.ResourceData.FirstOrDefault()?.Count ?? 0), player.Resources[_gold]);
        Assert.InRange(player.Resources[_gold], before * 95 / 100, before); // a raid takes 5 percent at most
    }

    [Fact]
    public void Protected_island_is_not_raided()
    {
        using var player = new Player();
        const int secondsAway = 12 * _secondsAnHour;
        player.Server.AreSimulatedPlayersActive = true;
        player.Server.Find(_self)!.RaidedAt = player.Server.Clock.Seconds + secondsAway - GlobalInfo.LootProtectTime; // protected until the player is back
        player.Ask(new MSG_REQUEST_ARENA_PLUNDER_JOIN_SEASON(), MSG_RESP_ARENA_PLUNDER_JOIN_SEASON.Parser);
        player.LogInAs(8);
        player.Clock.Pass(secondsAway);
        player.LogInAs(_self);
        Assert.DoesNotContain(player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData, static mail => mail.Battle != null);
    }

    [Fact]
    public void Members_of_a_guild_do_not_raid_each_other()
    {
        const ulong openGuild = 3;
        const int member = 5; // the rank
        const int raids = 4;
        ulong[] strangers = [1003, 1005]; // the leaders of the other guilds
        using var player = new Player();
        player.Server.AreSimulatedPlayersActive = true;
        player.Give(ResourceType.RT_AccountExp, 1_000_000); // guilds require a certain level
        player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = openGuild }, MSG_RESP_APPLY_JOIN_GUILD.Parser);
        foreach (var other in player.Server.SimulatedPlayers.All.Select(static other => other.Role.UserId).Except(strangers))
        {
            player.Server.Guilds.Find(openGuild)!.Ranks.TryAdd(other, member);
        }
        player.Ask(new MSG_REQUEST_ARENA_PLUNDER_JOIN_SEASON(), MSG_RESP_ARENA_PLUNDER_JOIN_SEASON.Parser);
        for (var i = 0; i < raids; i++)
        {
            Assert.Contains(player.Ask(new MSG_REQUEST_BATTLE { Type = (int)E_CombatType.Plunder }, MSG_RESP_BATTLE_DATA_END.Parser).TargetId, strangers);
            player.LogInAs(8);
            player.Clock.Pass(12 * _secondsAnHour);
            player.LogInAs(_self);
        }
        var reports = player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData.Where(static mail => mail.Battle != null).ToList();
        Assert.Equal(raids, reports.Count);
        Assert.All(reports, report => Assert.Contains(report.Battle.Attacker.UserId, strangers));
    }
}
