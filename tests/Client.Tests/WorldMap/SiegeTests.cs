using MailMsg;
using MapMsg;
using RankMsg;
using Vantor.Sys.Item;
using Vantor.UI.Activity;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.MonsterSiege;
using DeathReason = MapMsg.MSG_PUSH_MAP_MONSTER_COMMON_DEATH.Types.EM_MONSTER_DEATH_REASON;

namespace Vantor.Tests.WorldMap;

/// <summary>
/// Tests the siege by monsters, whose phases follow the server's clock. Players get rewards for defeated monsters, and reward boxes for points.
/// <c>ScoreFlag</c> has a bit for each box that the player has opened.
/// </summary>
public sealed class SiegeTests : IDisposable
{
    // Bits of the flag that says what a player has done in the siege.
    private const int _hasFought = int.MinValue;
    private const int _hasMonsterReward = 1;
    private const int _hasEliteReward = 2;

    /// <summary>Seconds from the beginning of a siege to that of the next one.</summary>
    private const int _day = 86_400;

    /// <summary>Enough experience for the level that opens the siege.</summary>
    private const int _experience = 1200;

    private readonly TestGame _game = TestGame.Playing();

    private static MainMapSys MapSystem => MainMapSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Siege_starts_and_ends_by_the_clock()
    {
        const int secondsBeforeNextSiege = 650; // a siege ends 600 seconds before the next one begins
        TestGame.Give(ResourceType.RT_AccountExp, _experience);
        _game.Pass(1);
        _game.Until(static () => MapSystem.nextSiegeOpenTime > 0, "the time of the next siege");
        var opened = MapSystem.nextSiegeOpenTime;
        _game.Clock.Pass(opened - (long)SysMgr.GetInstance().ServerTime_Second + 5);
        _game.Until(() => MapSystem.curSiegeOpenTime == opened, "the beginning of the siege");
        _game.Until(() => IsAnnounced("The monster siege has begun. Drive them back!"), "the announcement");

        _game.Clock.Pass(_day - secondsBeforeNextSiege);
        _game.Pass(60);
        _game.Until(static () => MapSystem.siegeState == SiegeState.Ended, "the end of the siege");
        Assert.Equal((0, opened + _day), (MapSystem.curPhase, MapSystem.nextSiegeOpenTime));
        var npcs = _game.Server!.Game.Map.Monsters.Siege.Units.Select(static unit => unit.DescribeState()).OfType<MSG_MAP_MONSTER_SIEGE_NPC>().ToArray();
        Assert.NotEmpty(npcs);
        const int fullHealth = 3600;
        Assert.All(npcs, static npc => Assert.Equal((fullHealth, 0), (npc.Hp, npc.DeathTm))); // nobody attacks them any more, so they are unharmed

        _game.Clock.Pass(300);
        _game.Until(() => IsAnnounced("Monsters are gathering. A siege is about to begin!"), "the announcement of the next siege");
        Assert.Equal(SiegeState.Ready, MapSystem.siegeState);

        bool IsAnnounced(string text) => _game.IsShown("MonsterSiegeTips(Clone)") && _game.TextOf("Text_Tips") == text;
    }

    [Fact]
    public void Players_who_fight_are_ranked()
    {
        const ulong simulatedPlayer = 1001;
        MSG_RESP_RANK_SIEGE_PLAYER? answer = null;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_MonsterSiege_RankPlayer, (_, _, reply) => (answer = (MSG_RESP_RANK_SIEGE_PLAYER)reply!) != null);
        Assert.Equal((0u, null), (RequestRanks().TotalCount, RequestRanks().OwnRank));

        var user = PlayerSys.GetInstance().GetUserId();
        var monsters = _game.Server!.Game.Map.Monsters;
        monsters.EndAttack(monsters.Lords.First(), simulatedPlayer, damage: 5000, isBeaten: false);
        monsters.EndAttack(monsters.Lords.First(), user, damage: 15_000, isBeaten: false);
        Assert.Equal([user, simulatedPlayer], RequestRanks().RankList.Select(static line => line.UserId));
        Assert.Equal(0, RequestRanks().OwnRank.Rank); // 0 is the first place, although requests count from 1
        Assert.Empty(RequestRanks(first: 3).RankList);
        UIMgr.instance.OpenPanel<MonsterSiegeRankPanel>();
        _game.Until(() => _game.IsShown("RankItemSelf"), "the ranking");
        Assert.Equal(("1", true), (_game.TextOf("RankItemSelf/Text_Rank"), _game.IsShown("RankItemSelf/GO_Reward")));

        MSG_RESP_RANK_SIEGE_PLAYER RequestRanks(int first = 1)
        {
            answer = null;
            MapSystem.RequestMonsterSiegeRank_Player(first, stopIdx: 10);
            _game.Until(() => answer != null, "the ranks");
            return answer!;
        }
    }

    [Fact]
    public void Unclaimed_rewards_arrive_by_mail_at_the_next_siege()
    {
        const int rewardMailText = 682035;
        var server = _game.Server!.Game;
        var user = PlayerSys.GetInstance().GetUserId();
        var monsters = server.Map.Monsters;
        server.Find(user)!.Siege = new() { SiegeNumber = monsters.SiegeNumber, Kills = [5, 3, 0], Flag = _hasFought | _hasEliteReward };
        monsters.EndAttack(monsters.Lords.First(), user, damage: 15_000, isBeaten: false);

        _game.Clock.Pass(_day);
        _game.Until(() => FindMail() != null, "the mail");
        // One item is the reward for 5 monsters. A second item and 1000 gold are the reward for the player's points.
        Assert.Equal([(151u, 2u)], FindMail()!.ItemData.Select(static item => (item.ItemId, item.Count)));
        Assert.Equal([1000L], FindMail()!.ResourceData.Select(static resource => resource.Count));

        _game.Clock.Pass(_day);
        _game.Pass(2);
        Assert.Single(server.Find(user)!.Mailbox.MailData, static mail => mail.Desc == rewardMailText); // the next siege brings no second mail

        MAIL_INFO? FindMail() => server.Find(user)!.Mailbox.MailData.FirstOrDefault(static mail => mail.Desc == rewardMailText);
    }

    /// <summary>There are three rewards: for 5 defeated monsters, for 3 elites, and for 1 lord. Only players who have fought can claim them.</summary>
    [Theory]
    [InlineData(_hasFought, 5, 2, 0, true)]
    [InlineData(0, 5, 3, 1, false)]
    [InlineData(_hasFought | _hasMonsterReward, 5, 2, 0, false)]
    [InlineData(_hasFought | _hasMonsterReward, 5, 3, 0, true)]
    [InlineData(_hasFought | _hasMonsterReward | _hasEliteReward, 9, 9, 1, true)]
    public void Reward_is_available_after_enough_victories_unless_already_claimed(int flag, int monsters, int elites, int lords, bool isAvailable)
    {
        TestGame.Give(ResourceType.RT_AccountExp, _experience);
        _game.Pass(1);
        MapSystem.siegeUIData = new() { SiegeScoreGlobalRewardFlag = flag, CurKillCommonCnt = monsters, CurKillBossCnt = elites, CurKillLordCnt = lords };
        Assert.Equal(isAvailable, MapSystem.hasAvailableReward);
    }

    [Fact]
    public void Rewards_are_claimed_with_a_click_once_in_each_siege()
    {
        const int token = 151; // id of an item that is in every reward
        TestGame.Give(ResourceType.RT_AccountExp, _experience);
        _game.Pass(1);
        var server = _game.Server!.Game;
        var monsters = server.Map.Monsters;
        server.Find(PlayerSys.OwnId)!.Siege = new() { SiegeNumber = monsters.SiegeNumber, Kills = [0, 3, 0], Flag = _hasFought };
        monsters.EndAttack(monsters.Lords.First(), PlayerSys.OwnId, damage: 15_000, isBeaten: false); // brings 150 points
        UIMgr.instance.OpenPanel<ActivityBasePanel>().SetSelectTab(UiActivityType.MonsterSiege);
        _game.Until(static () => MapSystem.hasAvailableReward);
        Scene.FindAll<MonsterSiegeKillRewardItem>().Single(static box => box.rewardIndex == 1).Owner.Name = "Elites";
        _game.Press("Elites/Btn_Reward");
        _game.Until(static () => ItemSys.GetInstance().GetItemCount(token) == 3, "the reward for 3 elites");
        Assert.False(MapSystem.hasAvailableReward);

        UIMgr.instance.OpenPanel<MonsterSiegeRankPanel>();
        _game.Until(() => _game.TextOf("Text_OwnScore") == "Your score: 150");
        Scene.FindAll<MonsterSiegeRewardBoxItem>().Single(static box => box.rewardIndex == 0).Owner.Name = "Points";
        _game.Press("Points/Image");
        _game.Until(static () => ItemSys.GetInstance().GetItemCount(token) == 4, "the reward for 100 points");
        Assert.Equal(1, MapSystem.siegeScoreFlag);
        _game.Clock.Pass(_day);
        _game.Until(static () => MapSystem.siegeScoreFlag == 0, "the next siege");
    }

    [Fact]
    public void Event_centre_shows_the_siege_and_its_ranking()
    {
        TestGame.Give(ResourceType.RT_AccountExp, _experience);
        _game.Pass(1);
        UIMgr.instance.OpenPanel<ActivityBasePanel>().SetSelectTab(UiActivityType.MonsterSiege);
        _game.Until(() => _game.IsShown("Text_LordNum") && _game.TextOf("Text_LordNum") == "0/1", "the state of the siege");
        Assert.StartsWith("The siege ends in  17:", _game.TextOf("Text_Phase"), StringComparison.Ordinal);
        Assert.False(_game.IsShown("Btn_Activity6/Image_Flag")); // nothing can be claimed yet
        Assert.False(_game.IsShown("Dot_MiniRank"));

        MapSystem.siegeUIData = new() { CurPlayerScore = 100 };
        _game.Until(() => _game.IsShown("Dot_MiniRank"), "the red dot for a box that can be opened");
        MapSystem.siegeUIData = new() { SiegeScoreGlobalRewardFlag = _hasFought, CurKillCommonCnt = 5 };
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Activity_Refresh, 0, null);
        _game.Until(() => _game.IsShown("Btn_Activity6/Image_Flag"), "the mark for a reward that can be claimed");

        _game.Press("Btn_MiniRank");
        _game.Until(() => _game.IsShown("Tips"), "the empty ranking");
        Assert.Equal("Your score: 0", _game.TextOf("Text_OwnScore"));
        MapSystem.RequestMonsterSiegeGetScoreReward(0); // the first box, for which the player has no points on the server
        _game.Until(() => _game.IsShown("Text_Msg1"), "the refusal");
        UIMgr.instance.OpenPanel<MonsterSiegeMiniRankTips>();
        _game.Until(() => _game.IsShown("Text_Tips"), "the short ranking");
    }

    [Fact]
    public void Siege_is_new_until_the_player_has_looked_at_it_once()
    {
        TestGame.Give(ResourceType.RT_AccountExp, _experience);
        _game.Pass(1);
        Assert.True(MapSystem.IsSiegeNew);
        UIMgr.instance.OpenPanel<ActivityBasePanel>().SetSelectTab(UiActivityType.MonsterSiege);
        _game.Until(static () => !MapSystem.IsSiegeNew);

        _game.Restart();
        _game.Until(static () => MapSystem.siegeState == SiegeState.Opened, "the siege");
        Assert.False(MapSystem.IsSiegeNew);
        MapSystem.curSiegeOpenTime++; // the next siege
        Assert.True(MapSystem.IsSiegeNew);
    }

    [Fact]
    public void Siege_progress_is_reloaded_at_login()
    {
        TestGame.Give(ResourceType.RT_AccountExp, _experience);
        _game.Pass(1);
        MapSystem.siegeUIData = new() { SiegeScoreGlobalRewardFlag = _hasFought, CurKillCommonCnt = 5 }; // only in the client
        Assert.True(MapSystem.hasAvailableReward);
        var monsters = _game.Server!.Game.Map.Monsters;
        _game.Server.Game.Find(PlayerSys.GetInstance().GetUserId())!.Siege = new() { SiegeNumber = monsters.SiegeNumber, ScoreFlag = 2 }; // the second box is open
        SysMgr.GetInstance().Reload(ForceReload: true);
        _game.Until(static () => MapSystem.siegeScoreFlag == 2, "the opened boxes");
        Assert.False(MapSystem.hasAvailableReward);
    }

    [Fact]
    public void Refused_reward_shows_a_message()
    {
        var messages = new List<(int, object?)>();
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_ShowMessage, (_, result, data) =>
        {
            messages.Add((result, data));
            return true;
        });
        MapSystem.RequestMonsterSiegeGetGlobalScoreReward(1);
        _game.Until(() => messages.Count > 0, "the refusal");
        Assert.Equal([(0, MessagePanelMgr.GetRefusalText((int)MapRetCode.Msg_Error_Map_SiegeNotAtkMonster))], messages);
    }

    [Fact]
    public void Lords_are_removed_before_their_death_is_announced()
    {
        var deaths = new List<(int Result, bool IsLordListed)>();
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_WorldMap_LordMonsterDeath, (_, result, id) =>
        {
            deaths.Add((result, MapSystem.siegeLordDic.ContainsKey((ulong)id!)));
            return true;
        });
        _game.Until(static () => MapSystem.siegeLordDic.Count > 0, "a lord");
        var count = MapSystem.siegeLordDic.Count;
        // A death without a monster's id means that all lords are gone.
        _game.Server!.Game.Send(new MSG_PUSH_MAP_MONSTER_COMMON_DEATH { DeathList = { new MSG_PUSH_MAP_MONSTER_COMMON_DEATH.Types.INNER_ST_DEATH_INFO() } });
        _game.Until(static () => MapSystem.siegeLordDic.Count == 0, "the end of all lords");
        _game.Pass(0.1);
        Assert.Equal(Enumerable.Repeat((0, false), count), deaths);
    }

    [Theory]
    [InlineData(DeathReason.AtkDeath, true)]
    [InlineData(DeathReason.NaturalDeath, false)]
    public void Only_lords_killed_in_battle_are_announced_as_defeated(DeathReason reason, bool isAnnounced)
    {
        var messages = new List<string?>();
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_ShowMessage, (_, _, text) =>
        {
            messages.Add(text as string);
            return true;
        });
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => MapSystem.map!.isEnter && MapSystem.siegeLordDic.Count > 0, "a lord");
        var death = new MSG_PUSH_MAP_MONSTER_COMMON_DEATH.Types.INNER_ST_DEATH_INFO { MonsterId = MapSystem.siegeLordDic.Keys.First(), DeathReason = reason };
        _game.Server!.Game.Send(new MSG_PUSH_MAP_MONSTER_COMMON_DEATH { DeathList = { death } });
        _game.Until(() => !MapSystem.siegeLordDic.ContainsKey(death.MonsterId), "the death of the lord");
        _game.Pass(0.2);
        Assert.Equal(isAnnounced, messages.Exists(static text => text?.EndsWith("has been defeated!", StringComparison.Ordinal) == true));
    }
}
