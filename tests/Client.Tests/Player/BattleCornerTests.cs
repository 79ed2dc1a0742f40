using ArenaMsg;
using Assets.Scripts.Sys.Arena;
using DuplicateMsg;
using RewardBarMsg;

namespace Vantor.Tests.Player;

/// <summary>Tests the corner of the main screen that leads to the arenas and the expedition.</summary>
public sealed class BattleCornerTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    private static long Now => (long)SysMgr.GetInstance().ServerTime_Second;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Arena_box_is_refreshed_once_when_its_time_ends()
    {
        var skyArena = SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(Feature.SkyArena)!;
        (skyArena.Level, skyArena.OpenDungeon) = (1, 0); // opens the Sky Arena for a new player
        var requestCount = 0;
        _game.Server!.Game.Received += (kind, _) => Interlocked.Add(ref requestCount, kind == MsgTypes._MSG_REQUEST_REWARD_BAR_REFRESH ? 1 : 0);
        var endTime = (ulong)Now + 60;
        Send(new MSG_RESP_REWARD_BAR_LOAD { RefreshAt = endTime, Bars = { new REWARD_BAR_INFO { Status = BAR_STATUS.BsOpening, ExpiresAt = endTime }, new REWARD_BAR_INFO { SlotId = 1, Status = BAR_STATUS.BsUnopened } } });
        _game.Pass(3);
        Assert.Equal(0, requestCount);
        Assert.False(_game.IsShown("RewardBox_Flag"));

        Send(new LoginMsg.MSG_RESP_ACTIVE { ServerTm = ((long)endTime + 7) * 1000 }); // sets the clock to 7 seconds after the end
        _game.Until(() => _game.IsShown("RewardBox_Flag"));
        _game.Pass(3);
        Assert.Equal(1, requestCount);

        Send(new MSG_NOTICE_REMOVE_REWARD_BAR { Data = { 0, 1 } }); // removes both boxes
        _game.Until(() => !_game.IsShown("RewardBox_Flag"));
        Send(new MSG_NOTICE_UPDATE_REWARD_BAR { Data = { new REWARD_BAR_INFO { SlotId = 2, Status = BAR_STATUS.BsOpened } } });
        _game.Until(() => _game.IsShown("RewardBox_Flag"));
    }

    [Fact]
    public void Sky_Arena_closes_with_the_Peak_Arena_shortly_before_the_season_ends()
    {
        const int seasonSeconds = 28 * 86_400;
        Assert.False(_game.IsShown("Text_ArenaTime"));
        // The arenas close 1800 seconds before the season ends.
        Send(new MSG_NOTICE_ARENA_OPEN_ADVANCED { StartTime = Now - seasonSeconds + 1790 }); // ends in 1790 seconds
        _game.Until(() => _game.IsShown("Text_ArenaTime"));
        _game.Press("Button_Arena");
        _game.Until(() => _game.IsShown("Text_Msg1"));
        Assert.StartsWith("Season ends in ", _game.TextOf("Text_Msg1"));
        _game.Pass(3);

        Send(new MSG_NOTICE_ARENA_OPEN_ADVANCED { StartTime = Now - seasonSeconds + 1900 }); // ends in 1900 seconds
        _game.Until(static () => RealTimeArenaSys.GetInstance().GetPeakArenaRemainTime() > 1850);
        _game.Press("Button_Arena");
        _game.Until(() => _game.IsShown("Text_Training"), "the Sky Arena"); // new players train there first
    }

    [Fact]
    public void Failed_advert_shows_a_message()
    {
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_ADWelfareReturn, Result: 1, null); // any result but 0 is a failure
        _game.Until(() => _game.IsShown("Text_Msg1"));
        Assert.Equal("(Id=Null)观看视频失败.", _game.TextOf("Text_Msg1")); // "watching the video failed"
    }

    [Fact]
    public void Expedition_button_shows_the_next_stage()
    {
        Assert.False(_game.IsShown("Text_KingExpedition"));
        Send(new MSG_RESP_KING_EXPEDITION_INFO { Data = new() { CurStageId = 100101 } }); // the last stage that the player has won
        _game.Until(() => _game.IsShown("Text_KingExpedition"));
        Assert.Equal("1-2 Stony shore", _game.TextOf("Text_KingExpedition"));
    }

    private void Send(Google.Protobuf.IMessage message) => _game.Server!.Game.Send(message);
}
