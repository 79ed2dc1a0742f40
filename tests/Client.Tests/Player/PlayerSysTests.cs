using AccountMsg;
using ActivityMsg;
using ArenaMsg;
using DuplicateMsg;
using Vantor.Data.Language;
using Vantor.Sys.Activity;
using Vantor.Sys.Arena;
using Vantor.Sys.Building;
using Vantor.UI.Battle.BattleInlet;

namespace Vantor.Tests.Player;

/// <summary>Tests what the game does with the data that the server sends about the player.</summary>
public sealed class PlayerSysTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    /// <summary>The received bus messages as "kind result data". The data are empty for null.</summary>
    private readonly List<string> _messages = [];

    private static PlayerSys Player => PlayerSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Balances_are_updated_and_announced()
    {
        const int gold = (int)ResourceType.RT_Gold;
        Hear(SysMessageTypes.SMT_PlayerResourceUpdate, SysMessageTypes.SMT_ShowPlayerResource);
        Send(new MSG_RESP_UPDATERESOURCE { ResType = gold, ResValue = 500 });
        Send(new MSG_RESP_UPDATERESOURCE { ResType = gold, ResValue = (1L << 32) + 5 }); // the client only uses the lower 32 bits, which contain 5
        _game.Until(() => _messages.Count == 4);
        Assert.Equal(["SMT_PlayerResourceUpdate 1 500", "SMT_ShowPlayerResource 0 ", "SMT_PlayerResourceUpdate 1 5", "SMT_ShowPlayerResource 0 "], _messages);
        Assert.Equal(5u, Player.GetResource_Gold());
        Assert.Equal(0u, Player.GetPlayerResource()[ResourceType.RT_AchievementPoint]);
    }

    [Fact]
    public void Refused_account_changes_have_no_effect()
    {
        var (name, face, language) = (Player.GetPlayerData().Name, Player.GetPlayerData().FaceId, GameStringMgr.GetInstance().CurLanguageId);
        Hear(SysMessageTypes.SMT_PlayerNameUpdate);
        Send(new MSG_RESP_CHANGE_ACCOUNT_INFO { RetCode = 1, Type = EM_ACCOUNT_ATTR_TYPE.EAatLanguage });
        Send(new MSG_RESP_CHANGE_ACCOUNT_INFO { RetCode = 1, Type = EM_ACCOUNT_ATTR_TYPE.EAatFaceId, Value = new() { StringVal = "9" } });
        Send(new MSG_RESP_ACTIVE_FACE_ID { RetCode = 1 });
        Send(new MSG_RESP_CHANGE_NAME { RetCode = 4, Name = "Taken" });
        _game.Until(() => _messages.Count == 1);
        Assert.Equal(["SMT_PlayerNameUpdate 4 "], _messages);
        Assert.Equal((name, face, language), (Player.GetPlayerData().Name, Player.GetPlayerData().FaceId, GameStringMgr.GetInstance().CurLanguageId));
        Assert.Equal(GameStatus.Playing, SysMgr.GetInstance().CurStatus);
    }

    [Fact]
    public void Data_of_the_previous_player_is_cleared()
    {
        Player.GetPlayerResource()[ResourceType.RT_AchievementPoint] = 7;
        // Resource lists the balances in the order of their types: here, the player has 1 gold and 2 gems.
        var role = new MSG_DBSERVER_ROLEINFO { UserId = Player.GetUserId(), Resource = { 0, 1, 2 }, Language = (uint)GameStringMgr.GetInstance().CurLanguageId };
        Player.Clear();
        Send(role); // the player signs in again, and keeps the data
        _game.Until(() => Player.GetUserId() != 0);
        // "1" is the default portrait, because the record has none.
        Assert.Equal((7u, "1"), (Player.GetPlayerResource()[ResourceType.RT_AchievementPoint], Player.GetPlayerData().FaceId));
        Assert.NotNull(Player.GetPlayerData().PowerData);

        Player.GetPlayerData().SkyArenaLowToHigh = true;
        Send(new MSG_NOTICE_FIRST_RECHARGE_INFO { GetFirstRechargeDay = 1 });
        Send(new MSG_RESP_RANK_SELF { ArenaType = EM_ARENA_TYPE.EArenaShowdown, Point = 40, Ranking = 7 });
        _game.Until(static () => ActivitySys.GetInstance().CheckFirstRecharge() && ArenaSys.GetInstance().GetShowdownRankData()?.Point == 40, "the gift and the rank");
        PointRankChangeTipPanel.StoreAsSeen(InletType.ShowdownArena);
        role.UserId++;
        Send(role); // another player signs in
        _game.Until(() => Player.GetUserId() == role.UserId);
        Assert.Equal((false, 0), (Player.GetPlayerData().SkyArenaLowToHigh, ActivitySys.GetInstance().FirstRechargeFlag));
        UIMgr.instance.OpenPanel<PointRankChangeTipPanel>().ShowTipView(InletType.ShowdownArena);
        Assert.Contains("40", _game.TextOf("Text_PointChange"), StringComparison.Ordinal); // the new player hasn't seen any points yet, so all 40 are a gain
        Assert.Equal((0u, 2u), (Player.GetPlayerResource()[ResourceType.RT_AchievementPoint], Player.GetResource_Gemstone()));
        Assert.Null(Player.GetPlayerData().PowerData);

        // A third player signs in. The player's power arrives before the record of the player, and stays.
        role.UserId++;
        Player.SetUserId(role.UserId, "");
        Send(new MSG_NOTICE_POWER { Power = 5 });
        Send(role);
        _game.Until(() => Player.GetPlayerData().PowerData != null);
        _game.Pass(0.1);
        Assert.Equal(5u, Player.GetPlayerData().PowerData!.Power);
    }

    /// <param name="level">The required level.</param>
    /// <param name="stage">The required stage of the expedition; 0 for none.</param>
    /// <param name="arena">The required arena tier; 0 for none.</param>
    /// <param name="wonStage">The last stage that the player has won; 0 for none. The player's level and arena tier are 1.</param>
    [Theory]
    [InlineData(99, 0, 0, 0, false)]
    [InlineData(1, 100101, 0, 0, false)]
    [InlineData(1, 100101, 0, 100101, true)]
    [InlineData(1, 0, 1, 0, true)]
    [InlineData(1, 0, 2, 0, false)]
    public void Features_open_by_level_expedition_and_arena(short level, int stage, int arena, int wonStage, bool isOpen)
    {
        Send(new MSG_RESP_KING_EXPEDITION_INFO { Data = new() { CurStageId = wonStage } });
        _game.Until(() => Sys.KingExpedition.KingExpeditionSys.GetInstance().GetCurStage() == wonStage);
        SetRequirements(level, stage, arena);
        Assert.Equal(isOpen, Player.CheckFunctionOpened(Feature.SkyArena));
    }

    /// <param name="stage">The required stage of the expedition; 0 for none, -1 if the feature never opens.</param>
    /// <param name="arena">The required arena tier; 0 for none, -1 if the feature never opens.</param>
    /// <param name="text">Id of the text that the caller wants to show instead of the usual one; 0 for none.</param>
    [Theory]
    [InlineData(99, 0, 0, 0)] // shows nothing if only the level is missing
    [InlineData(1, -1, 0, 0, "SMT_ShowMessage 400038 ")] // "Coming soon"
    [InlineData(1, 0, -1, 55, "SMT_ShowMessage 55 ")]
    [InlineData(1, 100101, 0, 0, "SMT_ShowMessage 0 Stage 1-1 The old fence opens this")]
    [InlineData(1, 0, 2, 0, "SMT_ShowMessage 0 Reach arena tier 2 to unlock")]
    public void Locked_feature_says_what_unlocks_it(short level, int stage, int arena, int text, params string[] expected)
    {
        SetRequirements(level, stage, arena);
        Hear(SysMessageTypes.SMT_ShowMessage);
        Assert.False(Player.CheckFunctionOpened(Feature.SkyArena, ShowTip: true, TextId: text));
        _game.Pass(0.1);
        Assert.Equal(expected, _messages);
    }

    [Theory]
    [InlineData(1, "Unlocks at level 5")]
    [InlineData(5, "Starts in 2d")] // the pass starts five days after the registration
    public void Activity_pass_says_whether_the_level_or_time_is_missing(int level, string expected)
    {
        Player.GetPlayerData().Level = level;
        // Two days are left, and a minute more, because the test takes time.
        SysMgr.GetInstance().RegisterTime = SysMgr.Now - (3 * SysMgr.SecondsADay) + 60;
        Hear(SysMessageTypes.SMT_ShowMessage);
        Assert.False(Player.CheckFunctionOrExplain(Feature.ActivityPass));
        _game.Pass(0.1);
        Assert.Equal([$"SMT_ShowMessage 0 {expected}"], _messages);
    }

    [Fact]
    public void Advert_count_is_reset_on_a_new_day()
    {
        var now = SysMgr.GetInstance().ServerTime_Second;
        Hear(SysMessageTypes.SMT_ADWelfareReturn);
        Send(new MSG_DBSERVER_AD_INFO()); // without adverts
        Send(new MSG_RESP_AD_WELFARE { AdType = EM_AD_TYPE.EArenaPointProtect }); // announced on the bus, but not counted, because the advert isn't listed
        Send(new MSG_DBSERVER_AD_INFO { AdDatas = { new ST_AD_DATA { AdType = EM_AD_TYPE.EArenaPointProtect, DayUseCount = 1 } } });
        Send(new MSG_RESP_AD_WELFARE { AdType = EM_AD_TYPE.EArenaBoxSpeedUp }); // ignored, because the game doesn't use this kind of advert
        Send(new MSG_RESP_AD_WELFARE { AdType = EM_AD_TYPE.EArenaPointProtect }); // announced, and counted as the second use of the day
        _game.Until(() => _messages.Count == 2);
        var advert = Player.GetPlayerData().playerAdData![0];
        Assert.Equal(2, advert.DayUseCount);
        Assert.InRange((ulong)advert.LastUseTime, now, now + 60);

        _game.Clock.Pass(86_400);
        _game.Until(() => advert.DayUseCount == 0);
    }

    [Fact]
    public void Advert_is_available_again_after_midnight()
    {
        Hear(SysMessageTypes.SMT_ADWelfareReturn);
        _game.Clock.Pass(SysMgr.SecondsADay - (SysMgr.Now % SysMgr.SecondsADay) - 30);
        Player.RequestADWelfare(EM_AD_TYPE.EArenaPointProtect);
        _game.Until(() => _messages.Count == 1, "the first reward");
        _game.Clock.Pass(60); // from half a minute before midnight to half a minute after it
        Player.RequestADWelfare(EM_AD_TYPE.EArenaPointProtect);
        _game.Until(() => _messages.Count == 2, "the next day's reward");
    }

    [Fact]
    public void Power_rank_and_push_settings_and_advert_rewards_are_updated()
    {
        Hear(SysMessageTypes.SMT_PlayerPowerRank, SysMessageTypes.SMT_ADWelfareReturn);
        Player.SetPushMark(2, Open: false);
        _game.Until(() => Player.GetPlayerData().PushMark == 2); // a bit for each type of push messages that is off, here for the second type
        Player.RequestADWelfare(EM_AD_TYPE.EArenaPointProtect);
        Player.RequestADWelfare(EM_AD_TYPE.EArenaPointProtect); // refused, because it comes right after the first
        Player.RequestPowerRank();
        _game.Until(() => _messages.Any(message => message.Contains("PowerRank")));
        Assert.Equal(2, _messages.Count);
        Assert.Contains("\"powerRank\": 9, \"bestPowerRank\": 9", _messages[1]); // behind the eight simulated players
        Assert.Equal(1, Player.GetPlayerData().playerAdData![0].DayUseCount);

        // The player has the highest power for a moment, so the best rank becomes 1.
        var others = _game.Server!.Game.SimulatedPlayers.All.Select(static other => other.Power).ToList();
        others.ForEach(static power => power.Power = 0);
        // This request to build nothing is invalid, but the server calculates the player's power after it.
        BuildingSys.GetInstance().CreateBuilding(0, 0, 0, Flag: 0);
        _game.Pass(1);
        others.ForEach(static power => power.Power = ulong.MaxValue);
        Player.RequestPowerRank();
        _game.Until(() => _messages.Count == 3);
        Assert.Contains("\"powerRank\": 9, \"bestPowerRank\": 1", _messages[2]);
    }

    private void Send(Google.Protobuf.IMessage message) => _game.Server!.Game.Send(message);

    private void Hear(params SysMessageTypes[] kinds)
    {
        foreach (var kind in kinds)
        {
            SysMessageMgr.GetInstance().RegiesterMessage(kind, (_, result, data) =>
            {
                _messages.Add($"{kind} {result} {data}");
                return true;
            });
        }
    }

    private static void SetRequirements(short level, int stage, int arena)
    {
        var row = SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(Feature.SkyArena)!;
        (row.Level, row.OpenDungeon, row.OpenArena) = (level, stage, arena);
    }
}
