using R3;
using Vantor.Battle;
using Vantor.Battle.Define;
using Vantor.Game.Map;

namespace Vantor.Tests.Battle;

public sealed class RaidTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    private static BattleScheduler Battle => BattleScheduler.singleton;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_raid_leads_to_another_players_base()
    {
        MapView.GetInstance().LoadingSet(static () => BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder));
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.PREPARE, "the link");
        var loaded = 0;
        MessageBroker.Default.Receive<BattleMessageEnum.InitialOver>().Subscribe(m => loaded = m.resp);
        try { _game.Until(() => loaded == 1, "the loading"); } catch (Exception e) { throw new Exception($"{Battle.comp_DataMgr!.eBattleStatus} {Battle.ActionFps} {string.Join(';', Battle.comp_DataMgr.roleDatas.Values.Select(r => $"{r.userID} {string.Join(',', r.Armies.Values.Select(a => $"{a.eEntity}{a.configId}:{string.Join('/', a.UnitDatas.Select(u => u.used + "" + u.created))}"))}"))}", e); }
    }
}
