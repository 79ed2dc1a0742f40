using GuildMsg;
using MapMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Mail;
using Vantor.UI;
using Vantor.UI.Guild;
using Vantor.UI.Team;
using Vantor.UI.Treasure;
using Vantor.UI.World;
using Vantor.UI.WorldMap;

namespace Vantor.Tests.Guild;

/// <summary>Tests the guild's hunt, from its booking to the rewards. The tests begin on a Tuesday at noon, and the hunt begins at 7 p.m.</summary>
public sealed class HuntTests : IDisposable
{
    private const int _secondsAnHour = 3600;

    /// <summary>Seconds from noon until the hunt has been running for some minutes.</summary>
    private const double _secondsUntilHunt = 7.2 * _secondsAnHour;

    private readonly TestGame _game = TestGame.Playing();

    private static GuildHuntingSys Hunting => GuildHuntingSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Guild_hunts_on_its_evening_and_is_rewarded()
    {
        _game.JoinGuild(); // its leader, a simulated player, has booked this evening
        var evening = _game.Clock.GetUtcNow().AddHours(7).ToLocalTime(); // shown in the player's own time zone
        OpenHuntPanel();
        _game.Until(() => _game.IsShown("Text_Tips") && _game.TextOf("Text_Tips").StartsWith($"Next hunt: {evening.DayOfWeek}", StringComparison.Ordinal), "the evening");
        Assert.False(_game.IsShown("Btn_Battle"));

        var guilds = _game.Server!.Game.Guilds;
        using (_game.Server.Game.TakeTurn()) // so that no other thread saves the guild meanwhile
        {
            guilds.Hunts.GetBookedHunt(guilds.Of(PlayerSys.OwnId)!)!.Attacks[PlayerSys.OwnId] = 9; // the player has one attack left
        }
        _game.Clock.Pass(_secondsUntilHunt);
        _game.Until(() => _game.IsShown("Btn_Battle") && _game.TextOf("Text_Tips") == "Attacks left: 1/10", "the hunt");
        Hunting.Clear(); // as at a login during the hunt
        Hunting.RequestGuildHuntInfo();
        _game.Until(static () => Hunting.curHuntState == GUILD_HUNT_STATE_TYPE.EHungting);
        _game.Press("Btn_Battle");
        _game.Until(static () => Hunting.map is var map && map != null && map.isEnter, "the hunting ground");
        _game.Pass(3);

        // On the hunting ground, the player can see team invitations and invite members, but can't go to a treasure on the world map.
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_WorldMap_TeamInviter, 0, new ST_MAP_PLAYER_SIMPLE_INFO { UserId = 9, Name = "Rowan" });
        Assert.True(_game.IsShown("Btn_TeamInvitations"));
        Assert.True(TeamInviteItem.CanInviteFromGuild(GuildSys.GetInstance().GuildData!.GuildId)); // members of the player's own guild
        UIMgr.instance.OpenPanel<TreasureInfoPanel>().InitUIInfo(new() { item_id = 5041 });
        _game.Press("Btn_Go");
        _game.WaitForMessage("Leave this place first.");
        Assert.True(_game.IsShown("Btn_Go"));
        UIMgr.instance.ClosePanel<TreasureInfoPanel>();

        DefeatMonster();
        const string attacks = "Text _Cnt"; // this control's name contains a space
        _game.Until(() => _game.IsShown("GuildHuntMiniMap(Clone)") && _game.TextOf(attacks) == "Attacks left: 0/10", "the ranking of the hunt");
        Assert.NotEqual("0", _game.TextOf("HuntRankItem0/Text_Score"));
        Assert.True(int.Parse(_game.TextOf("HuntRankItem0/Text_Score")) >= int.Parse(_game.TextOf("HuntRankItem1/Text_Score")));

        _game.Clock.Pass(2 * _secondsAnHour);
        _game.Until(() => _game.IsShown("Text_Msg1") && _game.TextOf("Text_Msg1").StartsWith("The guild hunt is over", StringComparison.Ordinal), "the message that the hunt is over");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME, "the player's island");
        WaitForReward();
    }

    [Fact]
    public void Player_reads_which_level_the_hunt_requires()
    {
        _game.JoinGuild();
        _game.Server!.Game.Find(PlayerSys.OwnId)!.Role.Level = 15;
        PlayerSys.GetInstance().GetPlayerData().Level = 15;
        _game.Clock.Pass(_secondsUntilHunt);
        _game.Until(GuildHuntPanel.HasNews, "the red dot");
        OpenHuntPanel();
        _game.Until(() => _game.IsShown("Btn_Battle"), "the hunt");
        _game.Press("Btn_Battle");
        _game.WaitForMessage("Unlocks at level 16");
    }

    [Fact]
    public void Island_stops_beside_a_monster_and_can_use_the_last_attack()
    {
        EnterHunt();
        var units = Hunting.map!.data.homeLayerData;
        var monster = units.GetUnitDatas(EUnitType.SiegeMonster).First();
        var target = Hunting.map.GetServerWorldPosByClientWorldPos(monster.worldPos);
        // Sends the island to the monster's own position. The client does so if the player clicks there before the monsters have loaded.
        MessageShortcuts.Send(new MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE { TargetPoint = new() { X = target.x, Y = target.y }, MoveSeqId = 1 });
        var island = units.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;
        _game.Pass(30);
        var distance = island.cellPos - monster.cellPos;
        Assert.Equal(2, Math.Max(Math.Abs(distance.x), Math.Abs(distance.y))); // the monster is three cells wide

        Hunting.remainAtkCnt = 1;
        new Function_Monster().AttackMonster(monster.uType, monster.id);
        _game.Until(() => _game.IsShown("SelectAttackDestPanel(Clone)"), "the last attack");
    }

    [Theory]
    [InlineData(EUnitType.Home)]
    [InlineData(EUnitType.SiegeMonster)]
    public void Island_sails_around_islands_and_monsters(EUnitType kind)
    {
        _game.Server!.Game.AreSimulatedPlayersActive = false; // other islands could sail across the player's, or leave no way around
        EnterHunt();
        var units = Hunting.map!.data.homeLayerData;
        var own = units.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;
        var others = units.GetUnitDatas(EUnitType.Home).Concat(units.GetUnitDatas(EUnitType.SiegeMonster)).Where(unit => unit != own).ToArray();
        // All units are in random places. Looks for one with room on two opposite sides.
        Vector2Int[] sides = [.. Enumerable.Range(3, 6).SelectMany(static distance => (Vector2Int[])[(distance, 0), (0, distance), (distance, distance), (distance, -distance)])];
        var (unit, side) = others.Where(unit => unit.uType == kind).SelectMany(_ => sides, static (unit, side) => (unit, side))
            .First(way => IsFree(way.unit.cellPos + way.side) && IsFree(way.unit.cellPos - way.side));
        var shortestDistance = int.MaxValue;
        SailTo(unit.cellPos + side);
        SailTo(unit.cellPos - side);
        Assert.InRange(shortestDistance, 2, 8);

        bool IsFree(Vector2Int cell) => others.All(other => GetDistance(other, cell) > (other.uType == EUnitType.Home ? 1 : 2)); // monsters are larger

        void SailTo(Vector2Int cell)
        {
            _game.Pass(0.6); // the client ignores a request that comes less than 0.5 seconds after another
            Hunting.map!.RequestMoveToTargetPos(Hunting.map.GetServerWorldPosByHomePos(cell), client_ret_arg: 0);
            _game.Until(() =>
            {
                shortestDistance = Math.Min(shortestDistance, GetDistance(unit, own.cellPos));
                return own.cellPos == cell;
            }, "the arrival");
        }

        static int GetDistance(UnitData unit, Vector2Int cell) => Math.Max(Math.Abs(unit.cellPos.x - cell.x), Math.Abs(unit.cellPos.y - cell.y));
    }

    [Theory]
    [InlineData(false)] // the player is expelled
    [InlineData(true)]
    public void Player_without_guild_leaves_the_hunting_ground(bool isDissolved)
    {
        EnterHunt();
        _game.Server!.Game.Send(isDissolved ? new MSG_DISSOLVE_GUILD() : new MSG_NOTICE_KICK_OUT_GUILD { Name = "Isolde" });
        _game.Until(() => _game.IsShown("Btn_Ok"), "the message");
        _game.Press("Btn_Ok");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME, "the player's island");
    }

    [Fact]
    public void End_of_the_hunt_closes_the_dissolution_message()
    {
        var exitRequestCount = 0;
        _game.Server!.Game.Received += (type, _) => exitRequestCount += type == MsgTypes._MSG_REQUEST_MAP_GUILD_HUNT_EXIT ? 1 : 0;
        EnterHunt();
        _game.Server!.Game.Send(new MSG_DISSOLVE_GUILD());
        _game.Until(() => _game.IsShown("Btn_Ok"), "the message");
        _game.Clock.Pass(2 * _secondsAnHour);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME, "the player's island");
        // The server has ended the hunt, so the client must not ask to leave it.
        Assert.Equal((false, 0), (_game.IsShown("Btn_Ok"), exitRequestCount));
    }

    [Fact]
    public void Hunting_evening_is_offered_again_a_week_later()
    {
        _game.CreateOwnGuild();
        OpenHuntPanel();
        var evening = _game.Clock.GetUtcNow().AddHours(7).ToLocalTime();
        Assert.True(IsOffered(evening));
        _game.Clock.Pass(10 * _secondsAnHour); // until the evening is over
        _game.Until(() => IsOffered(evening.AddDays(7)) && !IsOffered(evening), "the evening of the next week");
        Hunting.RequestGuildHuntInfo(); // the answer updates the list
        _game.Pass(1);
        Assert.Equal($"{evening.AddDays(6):yyyy/M/d}", _game.TextOf("Item0/Text_Day")); // Monday: the evenings keep their order
    }

    [Fact]
    public void Leader_books_a_hunt_on_Monday()
    {
        _game.CreateOwnGuild();
        OpenHuntPanel();
        _game.Press("Btn_Booking");
        _game.Until(() => _game.IsShown("Text_Msg1") && _game.TextOf("Text_Msg1").StartsWith("Booking is closed right now. It opens on ", StringComparison.Ordinal));

        _game.Clock.Pass(6 * 24 * _secondsAnHour); // from Tuesday to Monday
        _game.Until(() => Hunting.curHuntState == GUILD_HUNT_STATE_TYPE.EBooking && SysMgr.Today == SysMgr.DayOf(_game.Clock.GetUtcNow().ToUnixTimeSeconds()));
        _game.Press("Btn_Booking");
        _game.Until(() => _game.IsShown("GuildHuntBookingPanel(Clone)"));
        _game.Pass(0.5); // fills the list
        var evening = new DateTimeOffset(2030, 1, 8, 19, 0, 0, TimeSpan.Zero).ToLocalTime(); // Tuesday
        Scene.FindAll<GuildHuntBookingItem>().Last(row => IsShownIn(row, "Text_Day", $"{evening:yyyy/M/d}") && IsShownIn(row, "Text_Hour", $"{evening:H:mm}")).Owner.Name = "Tuesday";
        _game.Press("Tuesday/Btn");
        _game.Press("GuildHuntBookingPanel(Clone)/Btn_Booking");
        _game.Until(() => !_game.IsShown("GuildHuntBookingPanel(Clone)") && _game.IsShown("GO_Booked"), "the booking");
        Assert.StartsWith("Booking closes in 0", _game.TextOf("Text_Time"), StringComparison.Ordinal);
        Assert.StartsWith($"Next hunt: {evening.DayOfWeek}", _game.TextOf("Text_Tips"), StringComparison.Ordinal);
        _game.Clock.Pass(8 * _secondsAnHour);
        _game.Until(() => _game.IsShown("Btn_Group") && !_game.IsShown("Btn_Booking"), "the booked evening");
        _game.Press("Btn_Group");
        _game.Until(() => _game.IsShown("Text_Atk"), "the guilds that hunt on the same evening");

        // The result of a hunt stays the same, even if members leave the guild later.
        _game.Clock.Pass(7 * 24 * _secondsAnHour); // until the booked hunt is over
        WaitForReward();
        var guild = _game.Server!.Game.Guilds.Of(PlayerSys.GetInstance().GetUserId())!;
        Assert.Equal(guild.Hunts[0].End, guild.Log.Last(static entry => entry.LogType == (int)EM_GuildLogType.E_HUNT).LogTime); // not the later time at which the members get their rewards
        var result = LoadLastHunt();
        Assert.Contains(result, static guild => guild is { Name: "Tidewater", Score: > 0 }); // the player's guild, which has three members
        var members = GuildSys.GetInstance().GetMemberList()!;
        GuildSys.GetInstance().RequestRemoveMember(members.First(static member => member.UserId != PlayerSys.GetInstance().GetUserId()).UserId);
        _game.Until(static () => GuildSys.GetInstance().GuildData?.GuildMsgData?.MemberCount == 2);
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        Assert.Equal(result, LoadLastHunt());
    }

    private static bool IsShownIn(GuildHuntBookingItem row, string label, string text) => row.Owner.Controls().Get<Label>(label).Text == text;

    private static bool IsOffered(DateTimeOffset evening) => Scene.FindAll<Label>().Exists(label => label.Owner.Name == "Text_Day" && label.Text == $"{evening:yyyy/M/d}");

    private void WaitForReward()
    {
        const int guildHuntText = 676503;
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList()?.MailData.Any(static mail => mail.Name == guildHuntText) == true, "the reward");
    }

    private List<ST_GUILD_HUNT_GUILD_INFO> LoadLastHunt()
    {
        List<ST_GUILD_HUNT_GUILD_INFO>? guilds = null;
        using var subscription = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_GuildHunt_HistoryRank, (_, reply) => guilds = [.. ((MSG_RESP_GUILD_HUNT_HISTORY_SCORE_RANK)reply!).GuildList]);
        Hunting.RequestGuildHuntHistoryScoreRank();
        _game.Until(() => guilds != null, "the result");
        return guilds!;
    }

    private void OpenHuntPanel()
    {
        _game.Press("Btn_Menu_Guild");
        _game.Until(() => _game.IsShown("Button_Hunting"));
        _game.Press("Button_Hunting");
        _game.Until(() => _game.IsShown("GuildHuntPanel(Clone)"));
    }

    /// <summary>Joins a guild, and enters its hunting ground during the hunt.</summary>
    private void EnterHunt()
    {
        _game.JoinGuild();
        _game.Clock.Pass(_secondsUntilHunt);
        Hunting.RequestEnterScene();
        _game.Until(static () => Hunting.map is var map && map != null && map.isEnter, "the hunting ground");
        _game.Pass(3);
    }

    private void DefeatMonster()
    {
        var monster = Hunting.map!.data.homeLayerData.GetUnitDatas(EUnitType.SiegeMonster).First();
        var panel = UIMgr.instance.OpenPanel<MonsterInfoPanel>();
        panel.Init(EUnitType.SiegeMonster, monster.id, attackFunction: static (_, _) => false, canAttack: true, onClose: static () => { });
        Assert.False(_game.IsShown("GO_Loot"));
        Assert.StartsWith("Points for ", _game.TextOf("Text_HuntScore"), StringComparison.Ordinal);
        panel.Close();
        MapSys.GetInstance().RequestAttackMonster(monster.id, MapMsg.EM_ATK_MONSTER_MODEL.EAtkMonsterMonsterSiege);
        _game.Win(expectedText: "Points for ");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.GUILDHUNTING, "the hunting ground");
        _game.Pass(4);
    }
}
