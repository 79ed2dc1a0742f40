using BattleServerMsg;
using R3;
using Vantor.Battle.Components;
using Vantor.Game.Map;
using Vantor.UI.Arena.Peak;

namespace Vantor.Battle;

/// <content>
/// The part that replays past battles. They are computed again from reports, which contain the players, the random seed, and all actions with their
/// frames.
/// </content>
public sealed partial class BattleScheduler
{
    /// <summary>Longest duration of a replay in milliseconds: that of a battle between players.</summary>
    private const int _replayTime = 120_000;

    /// <summary>Number of cells along one side of the field.</summary>
    private const int _replayFieldSize = 3 * GridMath.kGridCnt;

    /// <summary>
    /// Increases whenever a battle ends or is replaced by another one, and when the player leaves the game. If it changes while a report is loading, the
    /// replay doesn't begin.
    /// </summary>
    internal int LeaveCount { get; private set; }

    /// <summary>Replays a battle whose report is on the report server.</summary>
    /// <param name="utcTimeStamp">When the battle was fought, in seconds since 1970.</param>
    /// <param name="GZId">The number of the report.</param>
    /// <param name="callback">Called with whether there is a report.</param>
    public Task ShowBattleRecord(long utcTimeStamp, ulong GZId, Action<bool>? callback = null) =>
        Replay(utcTimeStamp, GZId, outcome => callback?.Invoke(outcome != ReplayOutcome.NotFound));

    /// <summary>Replays a battle whose report is on the report server.</summary>
    /// <param name="time">When the battle was fought, in seconds since 1970.</param>
    /// <param name="onOutcome">Called once, before the replay begins.</param>
    internal async Task Replay(long time, ulong id, Action<ReplayOutcome> onOutcome)
    {
        var (leaveCount, view) = (LeaveCount, SceneController.CurView);
        if (await BattleReports.Find(time, id) is not { } report)
        {
            onOutcome(ReplayOutcome.NotFound);
        }
        else if (Requested || ECombatPhase != E_CombatPhase.Exit || leaveCount != LeaveCount // there is another battle, or the player has left
            || SceneController.CurView != view || CameraMove.GetInstance().IsPlayerLeaving // or is elsewhere, for example in the layout editor
            || UIMgr.instance.PanelOpened<RealTimeMatchingPanel>()) // the replay would hide the search for an opponent
        {
            onOutcome(ReplayOutcome.Abandoned);
        }
        else
        {
            onOutcome(ReplayOutcome.Begins);
            await _ShowGZ(report);
        }
    }

    /// <summary>Replays a battle whose report is at this address.</summary>
    public async Task ShowBattleRecord(string address)
    {
        if (await BattleReports.Load(address) is { } report)
        {
            await _ShowGZ(report);
        }
    }

    /// <summary>Replays a battle from its report. Reports are stored as .gz files, hence the name.</summary>
    private async Task _ShowGZ(MSG_BATTLE_REPORT report)
    {
        var type = (E_CombatType)report.BattleType;
        EnterBattle();
        SetLoading();
        LoadingMask();
        await Tasks.Until(() => loadBevOver, loadingTaskSource!.Token); // until clouds cover the window
        CreateBattleField(report.BattleId, type);
        SceneController.singleton.EnterBattle(type);
        ECombatPhase = E_CombatPhase.PREPARE;
        await RunOrLeaveOnError(() => RunReplay(report));
    }

    private async Task RunReplay(MSG_BATTLE_REPORT report)
    {
        var data = comp_DataMgr!;
        FillData(report, data);
        var initiator = data.playerDics[report.InitiatorId];
        await BuildBattle(data, initiator);
        OnLoadedOver(_newBattleLoadedCode, initiator); // reports that the replay is loaded
        // Transfer2Dll starts the battle in the battle rules.
        Transfer2Dll.PrepareRun(data.battleID);
        Transfer2Dll.BattleStart(data.battleID);
        foreach (var role in data.roleDatas.Values.Where(static role => role.camp != E_Camp.Defend))
        {
            Transfer2Dll.Arrange_PlayerStart(data.battleID, role.userID, role.fps + 1); // in the frame after the player has entered
        }
        PublishFieldStart();
        BattleStart();
        // A battle only advances to confirmed frames. In a replay, OnSetServerFPS confirms each frame.
        Comp_FrameScheduler.Register_Internal_TimeTick(OnSetServerFPS);
        MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Take(1)
            .Subscribe(_ => Comp_FrameScheduler.UnRegister_Internal_TimeTick(OnSetServerFPS));
    }

    /// <summary>Fills the data of the battle from its report.</summary>
    private void FillData(MSG_BATTLE_REPORT report, Comp_DataMgr data)
    {
        data.ePattern = E_Pattern.Record;
        data.eBattleStatus = 0; // 0 before the start, then 1
        data.totalTime = _replayTime;
        data.initiatorUID = report.InitiatorId;
        data.targetUID = report.TargetId;
        data.ownerUID = report.TargetId == PlayerSys.OwnId ? report.TargetId : report.InitiatorId;
        data.randomSeed = report.RandomSeed;
        data.size = (_replayFieldSize, _replayFieldSize);
        data.defBossHp = report.DefBossHp;
        foreach (var player in report.Players)
        {
            BattleRoster.Resp_Battle_Add_Player(data, player);
        }
        data.st_Actions.AddRange(report.Actions);
        AddRewards(data, report.Items, report.Resources);
    }
}
