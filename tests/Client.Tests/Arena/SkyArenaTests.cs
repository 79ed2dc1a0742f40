using ArenaMsg;
using BattleServerMsg;
using DuplicateMsg;
using Vantor.Battle;
using Vantor.Battle.Define;
using Vantor.Data.Scheme.Info;
using Vantor.Data.Scheme.Mgr;
using Vantor.Net;
using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;

namespace Vantor.Tests.Arena;

public sealed class SkyArenaTests : IDisposable
{
    private const int _victory = 30;

    private readonly TestGame _game = TestGame.Playing();

    public SkyArenaTests()
    {
        var gate = SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(FunctionOpenType.天空竞技场)!;
        gate.Level = 1;
    }

    private static BattleScheduler Battle => BattleScheduler.singleton;

    private static int Points => PlunderArenaSys.GetInstance().SeasonPoint;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_raid_leads_from_the_arena_back_to_it_with_points_a_report_and_a_box_that_opens_with_time()
    {
        FinishTraining();
        _game.Press("Button_Arena");
        _game.Until(() => _game.IsShown("GO_Empty"), "the empty places for boxes");
        Assert.Equal("0 / 150", _game.TextOf("Text_Point"));

        Fight(BATTLE_RESULT_TYPE.EAtkWin);
        Assert.Equal($"Points: +{_victory}", _game.TextOf("Text_Exp"));
        _game.Press("Button_Quit");
        _game.Until(() => _game.IsShown("GO_Video"), "the change of points");
        Assert.Equal($"+{_victory}", _game.TextOf("Text_PointChange"));
        Assert.Equal("Double my points", _game.TextOf("Text_ButtonPlay"));
        _game.Press("Button_PlayVideo");
        _game.Press("Btn_OK");
        _game.Until(static () => Points == 2 * _victory, "the double points");
        _game.Until(() => !_game.IsShown("GO_Video"));
        _game.Press("Text_Point");
        _game.Until(() => !_game.IsShown("GO_Point"));
        Assert.StartsWith("You beat ", _game.TextOf("WarScrollTextItem"));

        _game.Press("Button_UnLock");
        _game.Press("Button_Unlock");
        _game.Until(() => _game.IsShown("GO_ImmediatelyOpen"), "the opening");
        _game.Press("Btn_Close");
        _game.Clock.Forward(TimeSpan.FromHours(9));
        _game.Until(() => _game.IsShown("GO_Open"), "the open box");
        _game.Press("GO_Open");
        _game.Until(() => _game.IsShown("RewardBoxOpenTip(Clone)"), "what was in it");
    }

    private static void Send(Google.Protobuf.IMessage message) => NetManager.GetInstance().SendMessage_ProtoBuf(message);

    private void FinishTraining()
    {
        _game.Server!.Game.Send(new MSG_SYNC_NOVICE_DUPLICATE_INFO { Index = 2 });
        _game.Until(static () => KingExpeditionSys.GetInstance().GetKingExpeditionData()?.NoviceDuplicateIndex == 2);
    }

    private void Fight(BATTLE_RESULT_TYPE end)
    {
        _game.Press("Button_Battle");
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("GO_Loot"), "the opponent");
        _game.Pass(3);
        _game.Press("Button_Battle");
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        Send(new MSG_REQUEST_BATTLE_END { BattleId = Battle.comp_DataMgr!.battleID, EndType = end });
        _game.Until(() => _game.IsShown("Button_Mask") || _game.IsShown("Text_Exp"), "the result");
        if (_game.IsShown("Button_Mask"))
        {
            _game.Press("Button_Mask");
        }
    }
}
