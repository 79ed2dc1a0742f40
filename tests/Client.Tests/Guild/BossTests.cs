using GuildMsg;
using GuildQuestMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Mail;
using Vantor.Tests.WorldMap;

namespace Vantor.Tests.Guild;

/// <summary>Tests the guild's boss, from its awakening to the rewards.</summary>
public sealed class BossTests : IDisposable
{
    private const int _secondsAnHour = 3600;

    /// <summary>Number of the text that is the subject of all mails with boss rewards.</summary>
    private const int _rewardMailText = 676500;

    private readonly TestGame _game = TestGame.Playing();

    public BossTests()
    {
        _game.JoinGuild();
        _game.Pass(2); // the leader, a simulated player, wakes the boss as soon as the player has joined
        _game.Press("Btn_Menu_Guild");
        _game.Until(() => _game.IsShown("GO_BossRedPoint"), "a dot for the boss");
        _game.Press("Button_Boss");
        _game.Until(() => _game.IsShown("GO_BossDamage") && _game.TextOf("Text_Cost") == "Attempts left: 2/2", "the boss");
    }

    private static GuildBossSys BossSys => GuildBossSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Members_damage_the_boss_and_are_rewarded()
    {
        const int damage = 60_000;
        _game.Press("Button_Go");
        Fight(damage);
        _game.Press("Btn_Back");
        _game.Press("Btn_Ok");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME, "the player's island");
        _game.Pass(3);

        _game.Press("Btn_Menu_Guild");
        _game.Press("Button_Boss");
        _game.Until(() => _game.IsShown("Rank0") && _game.TextOf("Text_Cost") == "Attempts left: 1/2", "the ranking");
        Assert.Equal("60000", _game.TextOf("Text_Damage"));
        _game.Press("Button_Reward");
        _game.Until(() => _game.IsShown("RewardTip(Clone)"), "the reward that the player has claimed");
        Assert.Equal(5u, PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_GuildContribution]);
        _game.Pass(0.5); // an earlier tap could belong to a double click on the button
        _game.Press("SV_Rewards"); // a tap between the rewards closes their panel
        _game.Until(() => !_game.IsShown("RewardTip(Clone)"));

        // After an hour the boss rests, and the best members are rewarded. Unclaimed rewards arrive by mail on the next day.
        _game.Clock.Pass(_secondsAnHour);
        _game.Until(() => _game.TextOf("Text_Time").StartsWith("Ready again in 2", StringComparison.Ordinal), "the resting boss");
        _game.Clock.Pass(24 * _secondsAnHour);
        _game.Pass(2);
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList()?.MailData.Count(static mail => mail.Name == _rewardMailText) == 2, "the mails for the ranking and with the unclaimed rewards");
    }

    [Fact]
    public void Defeated_boss_makes_way_for_the_next_one()
    {
        var guilds = _game.Server!.Game.Guilds;
        using (_game.Server.Game.TakeTurn())
        {
            var guild = guilds.Of(PlayerSys.OwnId)!;
            guilds.Bosses.AddDamage(guild, guild.Master, int.MaxValue);
        }
        _game.Until(() => _game.TextOf("Text_Time").StartsWith("Ready again in ", StringComparison.Ordinal), "the defeat");
        _game.Press("Item1");
        _game.Until(() => _game.IsShown("GO_HistoryInfo"), "the next boss, which is no longer locked");
    }

    [Fact]
    public void Boss_reward_is_kept_after_leaving_the_guild()
    {
        _game.Press("Button_Go");
        Assert.True(Fight(0)); // the battle counts as won, whatever the damage is
        Assert.True(Fight(60_000, attemptsLeft: 1));
        GuildSys.GetInstance().RequestExitGuild();
        _game.Pass(1);
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList()?.MailData.Any(static mail => mail.Name == _rewardMailText) == true, "the mail");

        // The red dot for the old guild's boss must not appear in the player's new guild, which can be founded after 12 hours.
        const int gems = (int)ResourceType.RT_Gem;
        Assert.True(GuildQuestSys.GetInstance().GBossRedPointState);
        _game.Clock.Pass(12 * _secondsAnHour);
        _game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), -gems, 600); // more than a new guild costs; resources have negative ids
        GuildSys.GetInstance().CreateGuild("Tidewater", "TIDE", languageType: 2, warFlagIndex: 0, notice: "");
        _game.Until(static () => GuildSys.GetInstance().hasGuild, "the new guild");
        Assert.False(GuildQuestSys.GetInstance().GBossRedPointState);
    }

    [Theory]
    [InlineData(false)] // the player is expelled
    [InlineData(true)]
    public void Player_without_guild_leaves_the_boss_map(bool isDissolved)
    {
        _game.Press("Button_Go");
        _game.Until(static () => BossSys.map is var map && map != null && map.isEnter, "the boss's map");
        _game.Pass(3);
        _game.Server!.Game.Send(isDissolved ? new MSG_DISSOLVE_GUILD() : new MSG_NOTICE_KICK_OUT_GUILD { Name = "Isolde" });
        _game.Until(() => _game.IsShown("Btn_Ok"), "the message");
        _game.Press("Btn_Ok");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME, "the player's island");
    }

    [Fact]
    public void Boss_panel_stays_closed_if_the_player_was_expelled_during_the_battle()
    {
        _game.Press("Button_Go");
        _game.Until(static () => BossSys.map is var map && map != null && map.isEnter, "the boss's map");
        _game.Pass(3);
        GuildQuestSys.GetInstance().RequestGBossOperate(BOSS_OPERATE_TYPE.BoEnter, BossSys.map!.data.homeLayerData.GetUnitDatas(EUnitType.LordMonster).Single().id, bossListId: 0);
        _game.Until(() => _game.IsShown("SelectAttackDestPanel(Clone)"), "the choice of a side");
        _game.Server!.Game.Send(new MSG_NOTICE_KICK_OUT_GUILD { Name = "Isolde" });
        _game.Win();
        _game.Until(() => _game.IsShown("Btn_Ok"), "the message");
        _game.Pass(3);
        Assert.False(_game.IsShown("GuildQuestPanel(Clone)")); // it would stay open on the player's island
    }

    [Fact]
    public void Player_who_has_closed_the_panel_doesnt_enter_the_boss_map()
    {
        _game.ClosePanels();
        GuildQuestSys.GetInstance().RequestGBossOperate(BOSS_OPERATE_TYPE.BoEnterScene, monsterId: 0, bossListId: 0); // as if the answer to "Button_Go" came late
        _game.Pass(1);
        _game.Press("Btn_World");
        _game.Until(static () => MainMapSys.GetInstance().map is var map && map != null && map.data.homeLayerData.GetUnitDatas(EUnitType.Home).Count() > 1, "other islands on the world map");
    }

    [Fact]
    public void Other_members_move_on_the_boss_map()
    {
        _game.Press("Button_Go");
        _game.Until(static () => BossSys.map is var map && map != null && map.isEnter, "the boss's map");
        // The player moves far away from the others, because simulated players don't move while the player is next to them.
        var (x, y) = BossSys.map!.data.homeLayerData.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!.cellPos;
        BossSys.map.RequestMoveToTargetPos(BossSys.map.GetServerWorldPosByHomePos((x, y - 8)), client_ret_arg: 0);
        _game.Server!.Game.AreSimulatedPlayersActive = true;
        _game.Until(static () => BossSys.map!.data.homeLayerData.GetUnitDatas(EUnitType.Home).Any(static home => home.id != PlayerSys.GetInstance().GetUserId() && home.state == EUnitState.Move), "a member whose island moves");
    }

    [Fact]
    public void Battles_of_strong_simulated_players_have_different_results()
    {
        const int maxDamage = 72_900; // the most that a battle can do to this boss
        var guild = _game.Server!.Game.Guilds.Of(PlayerSys.GetInstance().GetUserId())!;
        _game.Server.Game.Find(guild.Master)!.Power.Power = 1_000_000;
        long[] damages = [GetNextDamage(), GetNextDamage(), GetNextDamage()]; // three, because two can be equal by chance
        Assert.InRange(damages[0], maxDamage / 2, maxDamage);
        Assert.Contains(damages, damage => damage != damages[0]);

        long GetNextDamage()
        {
            guild.Boss.Fights.Clear(); // otherwise the leader could only fight twice
            var earlierDamage = guild.Boss.TotalDamage;
            _game.Clock.Pass(_secondsAnHour / 12);
            _game.Until(() => guild.Boss.TotalDamage > earlierDamage, "the battle of the guild's leader");
            return guild.Boss.TotalDamage - earlierDamage;
        }
    }

    [Fact]
    public void Islands_sail_around_the_boss()
    {
        _game.Press("Button_Go");
        _game.Until(static () => BossSys.map is var map && map != null && map.isEnter, "the boss's map");
        _game.Pass(3);
        var units = BossSys.map!.data.homeLayerData;
        var own = units.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;
        var boss = units.GetUnitDatas(EUnitType.LordMonster).Single();
        var shortestDistance = float.MaxValue;
        SailTo(boss.cellPos + (0, -4));
        SailTo(boss.cellPos + (0, 4)); // to the other side of the boss
        Assert.InRange(shortestDistance, 100, 400);

        void SailTo(Vector2Int cell)
        {
            _game.Pass(0.6); // the client ignores a request that comes less than 0.5 seconds after another
            BossSys.map!.RequestMoveToTargetPos(BossSys.map.GetServerWorldPosByHomePos(cell), client_ret_arg: 0);
            _game.Until(() =>
            {
                shortestDistance = MathF.Min(shortestDistance, Vector3.Distance(own.worldPos, boss.worldPos));
                return own.cellPos == cell;
            }, "the arrival");
        }
    }

    [Fact]
    public void Boss_panel_shows_the_latest_damage()
    {
        // The messages in this test contain invented numbers. Here, the player has claimed the first reward for the guild's damage, but not the second.
        _game.Server!.Game.Send(new MSG_RESP_GBOSS_LOAD { BossId = 1, SelectedBossId = 1, Status = BOSS_STATUS.BsActive, ActiveExpireAt = uint.MaxValue, PersonalDamage = 6_000_000_000, GotRewards = { [0] = GuildQuestSys.Claimed, [1] = GuildQuestSys.Claimable } });
        _game.Until(() => _game.TextOf("Text_Damage") == "6B");
        _game.Press("Item1"); // selects another boss
        _game.Until(() => _game.IsShown("Text_UnLock") && _game.TextOf("Text_UnLock").Contains("Storm drake"));
        // The time and the ranking stay when another boss is selected, and say to which boss they belong.
        _game.Until(() => _game.TextOf("Text_Time").StartsWith("Storm drake is awake for ", StringComparison.Ordinal));
        Assert.True(_game.IsShown("Button_DamageRank") && _game.TextOf("Text_Ranked").EndsWith("Storm drake", StringComparison.Ordinal));

        _game.Press("Button_DamageRank");
        _game.Until(() => _game.IsShown("BossDamageRankPanel(Clone)"), "the whole ranking");
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown("BossDamageRankPanel(Clone)"));

        // A notice with new damage selects the awake boss again.
        _game.Server.Game.Send(new MSG_RESP_GBOSS_OPERATE { Type = BOSS_OPERATE_TYPE.BoEnter, UsedChallenge = 2 }); // no attempts are left
        _game.Server.Game.Send(new MSG_NOTICE_GBOSS_INFO { BossId = 1, SelectedBossId = 1, Status = BOSS_STATUS.BsActive, ActiveExpireAt = uint.MaxValue, GuildDamage = 7_000_000_000 });
        _game.Until(() => _game.TextOf("Text_CurDamage") == "7B" && _game.TextOf("Text_MaxDamage") == "/50000"); // required for the second reward

        // The notice doesn't contain the player's own numbers, so the client asks for them.
        _game.Until(() => _game.IsShown("GO_BossDamage") && _game.TextOf("Text_Cost") == "Attempts left: 2/2", "the true number of attempts");
        _game.Pass(0.5);
        Assert.False(_game.IsShown("BossDamageRankPanel(Clone)")); // the new ranking doesn't open by itself
    }

    /// <summary>Fights the boss, and goes back to its map. Returns whether the player has won.</summary>
    /// <param name="damage">Damage to the boss that the client reports to the server.</param>
    /// <param name="attemptsLeft">Expected number of battles that the player has left before this one.</param>
    private bool Fight(long damage, int attemptsLeft = 2)
    {
        _game.Until(static () => BossSys.map is var map && map != null && map.isEnter, "the boss's map");
        _game.Pass(3);
        _game.Tap(Assert.Single(BossSys.map!.data.homeLayerData.GetUnitDatas(EUnitType.LordMonster)));
        Assert.Equal($"Fights left {attemptsLeft}", _game.TextOf("Text_Info"));
        _game.Press("FuncBtn_Attack");
        var hasWon = _game.Win(damage, expectedText: $"Damage dealt: {damage}");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.GUILD_BOSS, "the boss's map");
        _game.Until(() => _game.IsShown("Button_Go") && UIMgr.instance.GetBlocksRaycasts(), "the boss's panel, which opens after a battle");
        _game.Pass(1);
        _game.Press(Key.Escape);
        _game.Pass(1);
        return hasWon;
    }
}
