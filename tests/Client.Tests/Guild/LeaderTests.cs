using Vantor.Sys.Guild;

namespace Vantor.Tests.Guild;

/// <summary>Tests how a guild develops in ten days: under a simulated leader, and under the player, who does nothing for it.</summary>
public sealed class LeaderTests : IDisposable
{
    private const int _secondsADay = 86_400;
    private const int _tenDays = 10 * _secondsADay;

    private readonly TestGame _game = TestGame.Playing();

    private LocalServices.Guild Guild => _game.Server!.Game.Guilds.Of(PlayerSys.GetInstance().GetUserId())!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Simulated_leader_develops_the_guild_gradually()
    {
        const int highestUseCost = 60; // merit for one use of a technology at its highest level
        _game.JoinGuild();
        Guild.Merit = highestUseCost; // enough for the leader to use a technology, whose icon then appears
        _game.Clock.Pass(_tenDays);
        _game.Until(static () => GuildSys.GetInstance().GuildData?.GuildMsgData?.Level > 1, "a higher level");
        _game.Until(() => _game.IsShown("TechEffectIcon(Clone)"), "the icon of a technology");
        // No building has a higher level than the guild.
        Assert.All(Guild.Territory.BuildData.GroupBy(static building => building.BuildId), kind => Assert.InRange(kind.Max(static building => building.Level), 1, Guild.Info.Level));
        Assert.InRange(Guild.Territory.BuildData.Count, 5, 9); // a new guild has one building

        var changes = Guild.Log.Where(static entry => (EM_GuildLogType)entry.LogType is EM_GuildLogType.E_LEVEL_UP or EM_GuildLogType.E_BUILDING_LEVEL_UP or EM_GuildLogType.E_DEVELOPMENT);
        Assert.All(changes.GroupBy(static entry => entry.LogTime / _secondsADay), static day => Assert.InRange(day.Count(), 1, 12)); // not all on one day
        _game.Press("Btn_Menu_Guild");
        _game.Press("Btn_Type3");
        _game.Press("Button_Log");
        _game.Until(static () => Scene.FindAll<Label>().Exists(static label => label.Text == "Our territory has a better building"), "the log entry");
    }

    [Fact]
    public void Guild_led_by_the_player_does_not_develop_itself()
    {
        _game.CreateOwnGuild();
        _game.Clock.Pass(_tenDays);
        _game.Pass(1);
        Assert.Equal((1, 1), (Guild.Info.Level, Guild.TerritoryAt(_game.Clock.Seconds).BuildData.Count));
        // RtUnlock: not unlocked yet.
        Assert.True(Guild.Technology.SlotsMap.Values.All(static slot => slot is { Status: GuildTechMsg.SLOTS_STATUS.RtUnlock, SkillLv: 1 }));
    }
}
