using BattleServerMsg;
using R3;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Battle.Define;
using Vantor.Game.Map;
using Vantor.Sys.Player;

namespace Vantor.Tests.Battle;

/// <summary>The defence of the player's own island.</summary>
public sealed class DefenceTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    private static BattleScheduler Battle => BattleScheduler.singleton;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Wave_after_wave_lands_until_the_last_is_beaten_and_each_round_brings_its_reward()
    {
        const int openTo = 12;
        const int strong = 60;
        var player = PlayerSys.GetInstance().GetPlayerData();
        player.Level = openTo;
        var rounds = new List<int>();
        BattleMessageEnum.BattleEnd? end = null;
        using var announced = MessageBroker.Default.Receive<BattleMessageEnum.HomeDefendRoundChanged>().Subscribe(message => rounds.Add(message.round));
        using var ended = MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(message => end = message);
        using var strengthened = MessageBroker.Default.Receive<BattleMessageEnum.BattleLinkResult>()
            .Subscribe(static message => message.comp_Data!.TryGetRoleData(message.comp_Data.ownerUID)!.Armies.Values.ToList().ForEach(static army => army.Level = strong));
        var gold = PlayerSys.GetInstance().GetResource_Gold();

        _game.Press("Btn_Battle");
        _game.Press("Btn_HomeLandDefense");
        Assert.Equal("Stage 1", _game.TextOf("Text_Stage"));
        _game.Press("Button_Enter");
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("Button_Battle"), "the defence");
        _game.Pass(2);
        _game.Press("Button_Battle");
        for (var second = 0; end == null && second < 400; second++)
        {
            SendHeroes();
            var confirmed = Battle.comp_DataMgr!.serverFPS;
            _game.Pass(1);
            _game.Until(() => end != null || Battle.comp_DataMgr!.serverFPS > confirmed, "the server's next frames");
        }

        Assert.Equal([2, 3], rounds);
        Assert.Equal((1, 1, 3), (end!.result, end.CheckPointID, end.waveCount));
        Assert.True(PlayerSys.GetInstance().GetResource_Gold() > gold);
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        _game.Press("Button_Quit");
        _game.Until(() => _game.IsShown("Text_Stage"), "the way back");
        Assert.Equal("Stage 2", _game.TextOf("Text_Stage"));
        Assert.Equal((2, 0), (player.HomeDefStage, player.HomeDefRound));
    }

    /// <summary>Everyone who isn't on the field, to the enemy's core.</summary>
    internal static void SendHeroes()
    {
        var data = Battle.comp_DataMgr!;
        var own = data.TryGetRoleData(data.ownerUID);
        var home = own == null ? null : Sys_DataMgr.Get_HomeEntity(own.battlePlayerTmpID).Get<Comp_HomeNode>();
        if (home == null || Battle.ECombatPhase != E_CombatPhase.IN_BATTLE)
        {
            return;
        }
        var core = Sys_DataMgr.Get_Entity(home.coreBuildinMarkID, E_Entity.Build).Get<Comp_ActorNode>()!.actorTrans.Pos * GridMath.kFloatMultiple;
        foreach (var army in own!.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero && !army.UnitDatas[0].used))
        {
            BattleScheduler.TransferOperationData(data.battleID, new ST_ACTION
            {
                Type = PLAYER_ACTION_TYPE.EReleaseHero,
                PlayerId = own.userID,
                ConfigId = army.ArmyId,
                Fps = Battle.NextAFPS + 1,
                TPosX = (int)core.X,
                TPosY = (int)core.Z,
            });
        }
    }
}
