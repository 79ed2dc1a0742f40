using BattleServerMsg;
using R3;
using Vantor.Battle.Components;
using Vantor.Net;
using Vantor.UI;
using Vantor.UI.Battle.HomeLandDefense;

namespace Vantor.Tests.Battle;

/// <summary>Tests the Homeland Defence, in which monsters attack the player's own island in three rounds.</summary>
public sealed class DefenceTests : IDisposable
{
    /// <summary>The button that selects the defence in the choice of battles.</summary>
    private const string _defence = "InletItem1";

    /// <summary>Seconds after which the current round is over.</summary>
    private const int _longerThanARound = 200;

    private readonly TestGame _game = TestGame.Playing();

    /// <summary>The numbers of the rounds that the server has announced. The server doesn't announce the first round.</summary>
    private readonly List<int> _rounds = [];

    private BattleMessageEnum.BattleEnd? _end;

    private static BattleScheduler Battle => BattleScheduler.singleton;

    public void Dispose() => _game.Dispose();

    /// <summary>The game is restarted during the battle, and the player returns to the battle.</summary>
    [Fact]
    public void Defence_gives_a_reward_for_each_won_round()
    {
        var gold = PlayerSys.GetInstance().GetResource_Gold();
        RecordBattleWithStrongHeroes();
        Begin();
        ContinueBattleUntil(() => _rounds.Count == 1);
        Assert.Equal("Round 2 begins!", _game.TextOf("Text_Tip"));
        _game.Pass(6);
        Assert.False(_game.IsShown("Text_Tip"));
        Assert.StartsWith("01:5", _game.TextOf("Text_Time")); // each round has two minutes
        var frame = Battle.ActionFps;

        _game.Restart();
        RecordBattleWithStrongHeroes();
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE && Battle.ActionFps >= frame, "the return to the battle");
        Assert.Equal(1, PlayerSys.GetInstance().GetPlayerData().HomeDefRound); // the server has stored that round 1 is won
        ContinueBattleUntil(() => _end != null);

        Assert.Equal([2, 2, 3], _rounds); // after the restart, the server announces round 2 again
        Assert.Equal((1, 1, 3), (_end!.result, _end.CheckPointID, _end.waveCount)); // a victory in stage 1, with three rounds won
        Assert.True(PlayerSys.GetInstance().GetResource_Gold() > gold);
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        _game.Press("Button_Quit");
        _game.Until(() => _game.IsShown("Text_Stage"), "the return to the choice of battles");
        Assert.Equal(("Stage 2", "Fight"), (_game.TextOf("Text_Stage"), _game.TextOf("Button_Enter")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Cancelled_defence_returns_to_the_battle_choice(bool isOpponentMissing)
    {
        Prepare();
        if (isOpponentMissing)
        {
            // Says that there is no opponent, which closes the panel. Nothing else sends this message yet.
            SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Battle_Link, 0, false);
        }
        else
        {
            _game.Press("Btn_Close");
        }
        _game.Until(() => SceneController.CurView == E_ViewStatus.HOME && _game.IsShown("BattleInletPanel(Clone)"), "the choice");
        _game.Press("BattleInletPanel(Clone)/Button_Close");
        _game.Pass(1);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_LodingOver, 0, 0); // reports the end of loading, which must not open the panel again
        _game.Pass(1);
        Assert.False(_game.IsShown("BattleInletPanel(Clone)"));
    }

    [Fact]
    public void Defence_lost_in_round_one_is_not_shown_as_defeat()
    {
        Begin();
        const int maxSeconds = 130;
        var isAlarmShown = false;
        for (var second = 0; !_game.IsShown("Button_Quit") && second < maxSeconds; second++)
        {
            _game.Pass(1);
            isAlarmShown |= _game.IsShown("UI_Alart"); // because the player's core is hit
        }
        Assert.True(isAlarmShown);
        Assert.True(_game.IsShown("GO_Victory"));
        Assert.StartsWith("No new round cleared", _game.TextOf("Text_Exp"));
        Assert.Equal(0, PlayerSys.GetInstance().GetPlayerData().HomeDefRound);
    }

    [Fact]
    public void Battlefield_remains_visible_behind_the_result_when_time_runs_out()
    {
        const int roundMilliseconds = 5000;
        MessageBroker.Default.Receive<BattleMessageEnum.BattleLinkResult>().Subscribe(static message => message.comp_Data!.totalTime = roundMilliseconds);
        Begin();
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        _game.Pass(3);
        Assert.Equal(E_CombatPhase.SETTLEMENT, Battle.ECombatPhase); // the battlefield is removed when this phase ends
        _game.Press("Button_Quit");
        _game.Until(() => _game.IsShown("Text_Stage"), "the return to the choice of battles");
    }

    [Fact]
    public void Battlefield_remains_visible_behind_the_result_when_a_round_is_won_as_time_runs_out()
    {
        Begin();
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the fight");
        _game.Clock.Pass(_longerThanARound);
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.SETTLEMENT, "the end");
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_BATTLE_END { BattleId = Battle.comp_DataMgr!.battleID, EndType = BATTLE_RESULT_TYPE.EDefWin }); // reports the round as won
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        _game.Pass(3);
        Assert.Equal(E_CombatPhase.SETTLEMENT, Battle.ECombatPhase); // the battlefield is removed when this phase ends
    }

    /// <summary>The server reports two won rounds. The second one is new if the client hasn't counted it yet, or if there are rewards.</summary>
    /// <param name="countedRounds">Number of won rounds that the client has counted before the result.</param>
    [Theory]
    [InlineData(1, 0, "Round 2 cleared")]
    [InlineData(2, 1, "Round 2 cleared")]
    [InlineData(2, 0, "No new round cleared")]
    public void Result_names_a_won_round_only_if_it_is_new(int countedRounds, int rewards, string expected)
    {
        var end = new BattleMessageEnum.BattleEnd { waveCount = 2, lastRoundId = countedRounds, items = [.. Enumerable.Repeat(new RewardItem(5001, 1), rewards)] };
        Assert.StartsWith(expected, BattleKinds.Of(E_CombatType.HomeLand_Defense).ResultText(end, 0)); // 0: no damage to an enemy's core
    }

    [Fact]
    public void Player_is_defeated_before_the_result_is_shown_when_time_runs_out()
    {
        var isDefeated = false;
        MessageBroker.Default.Receive<BattleMessageEnum.PlayerDefeated>().Subscribe(message => isDefeated |= message.userID == Battle.comp_DataMgr!.ownerUID);
        Begin();
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the fight");
        _game.Clock.Pass(_longerThanARound);
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.SETTLEMENT, "the end");
        Assert.False(_game.IsShown("Button_Quit"));
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        Assert.True(isDefeated);
    }

    /// <param name="marks">
    /// How two neighbouring stages look. "c" marks the player's current stage, ">" the selected one. Then follows the number of won rounds, or "locked".
    /// </param>
    /// <param name="button">The caption of the button that begins the battle.</param>
    [Theory]
    [InlineData(0, 0, ">0/3 locked", "Locked")] // the server hasn't sent the player's stage yet, so the first one is shown as open
    [InlineData(1, 2, "c>2/3 locked", "Fight")]
    [InlineData(30, 1, "3/3 c>1/3", "Fight")]
    public void Stages_show_the_players_progress(int stage, int round, string marks, string button)
    {
        var player = PlayerSys.GetInstance().GetPlayerData();
        (player.Level, player.HomeDefStage, player.HomeDefRound) = (12, stage, round);
        _game.Press("Btn_Battle");
        _game.Press(_defence);
        _game.Pass(0.5);
        var list = Scene.FindAll<HomeLandDefense_BarrierItem2>().OrderBy(static cell => cell.GetItemId());
        Assert.Contains(marks, string.Join(' ', list.Select(static cell =>
        {
            var stage = cell.Owner.GetComponentsInChildren<HomeLandDefense_Barrier>()[0].Owner.Controls();
            // The skin's names are misleading: GO_UnLock marks a locked stage, GO_Sel the current one, and GO_GoOn the selected one.
            var (isLocked, isCurrent, isSelected) = (stage.Get("GO_UnLock").ActiveSelf, stage.Get("GO_Sel").ActiveSelf, stage.Get("GO_GoOn").ActiveSelf);
            return isLocked ? "locked" : $"{(isCurrent ? "c" : "")}{(isSelected ? ">" : "")}{stage.Get<Label>("Text_Pass").Text}";
        })));
        Assert.Equal(button, _game.TextOf("Button_Enter"));
    }

    private void Begin()
    {
        Prepare();
        _game.Press("Button_Battle");
    }

    /// <summary>Opens the first stage. The enemies wait until the player begins.</summary>
    private void Prepare()
    {
        const int levelForDefence = 12;
        PlayerSys.GetInstance().GetPlayerData().Level = levelForDefence;
        _game.Press("Btn_Battle");
        _game.Press(_defence);
        Assert.Equal("Stage 1", _game.TextOf("Text_Stage"));
        // The second round comes from the lower right (side 3), the others from the upper right (side 2).
        Assert.Equal([2, 3, 2], Scene.FindAll<HomeLandDefense_RewardBox>().Select(static round => Enumerable.Range(1, 4).Single(side => round.Owner.Controls().Get($"Side{side}").ActiveSelf)));
        _game.Press("Button_Enter");
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("Button_Battle"), "the defence");
        _game.Pass(2);
    }

    /// <summary>Records rounds and results. Also raises the heroes' level.</summary>
    private void RecordBattleWithStrongHeroes()
    {
        const int winningLevel = 60;
        MessageBroker.Default.Receive<BattleMessageEnum.HomeDefendRoundChanged>().Subscribe(message => _rounds.Add(message.round));
        MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(message => _end = message);
        MessageBroker.Default.Receive<BattleMessageEnum.BattleLinkResult>()
            .Subscribe(static message => message.comp_Data!.TryGetRoleData(message.comp_Data.ownerUID)!.Armies.Values.ToList().ForEach(static army => army.Level = winningLevel));
    }

    /// <summary>Lets the battle run until a condition holds. Each second, tries to send the heroes who aren't on the field yet.</summary>
    private void ContinueBattleUntil(Func<bool> isOver)
    {
        const int maxSeconds = 400;
        for (var second = 0; !isOver() && second < maxSeconds; second++)
        {
            SendHeroes();
            var confirmed = Battle.comp_DataMgr!.serverFPS; // number of the last frame that the server has confirmed
            _game.Pass(1);
            _game.Until(() => _end != null || Battle.comp_DataMgr!.serverFPS > confirmed, "the server's next frames");
        }
    }

    /// <summary>Sends all heroes who aren't on the field yet to the player's own core.</summary>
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
