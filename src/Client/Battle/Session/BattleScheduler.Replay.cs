using BattleServerMsg;
using R3;
using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <content>
/// The part that replays past battles. They are computed again from reports, which contain the players, the random seed, and all actions with their
/// frames.
/// </content>
public sealed partial class BattleScheduler
{
    /// <summary>Milliseconds that a battle between players can last. A replay also ends when the battle is decided.</summary>
    private const int _replayTime = 120_000;
    private const int _replayFieldSize = 3 * GridMath.kGridCnt;

    /// <summary>How often the player has left a battle or the game. If this changes while a report is loading, it isn't shown any more.</summary>
    internal int LeaveCount { get; private set; }

    /// <summary>Replays a battle whose report is on the report server.</summary>
    /// <param name="utcTimeStamp">When the battle was fought, in Unix seconds.</param>
    /// <param name="callback">Called with whether there is a report. It isn't shown if <see cref="CanShowReport"/> has become false meanwhile.</param>
    public async Task ShowBattleRecord(long utcTimeStamp, ulong GZId, Action<bool>? callback = null)
    {
        var leaveCount = LeaveCount;
        var report = await BattleReports.Find(utcTimeStamp, GZId);
        callback?.Invoke(report != null);
        if (report != null && CanShowReport(leaveCount))
        {
            await _ShowGZ(report);
        }
    }

    /// <summary>Whether the player has neither left nor requested another battle since a report was requested.</summary>
    /// <param name="leaveCount">Value of <see cref="LeaveCount"/> at the request.</param>
    internal bool CanShowReport(int leaveCount) => !Requested && ECombatPhase == E_CombatPhase.Exit && leaveCount == LeaveCount;

    /// <summary>Replays a battle whose report is at this address.</summary>
    public async Task ShowBattleRecord(string address)
    {
        if (await BattleReports.Download(address) is { } report)
        {
            await _ShowGZ(report);
        }
    }

    private async Task _ShowGZ(MSG_BATTLE_REPORT report)
    {
        var type = (E_CombatType)report.BattleType;
        if (report.Players.All(player => player.PlayerId != report.InitiatorId))
        {
            Log.Warning($"the report of battle {report.BattleId} doesn't contain player {report.InitiatorId}, who started it");
            return;
        }
        EnterBattle();
        SetLoading();
        LoadingMask();
        await Tasks.Until(() => loadBevOver, loadingTaskSource!.Token);
        CreateBattleField(report.BattleId, type);
        SceneController.singleton.EnterBattle(type);
        ECombatPhase = E_CombatPhase.PREPARE;
        await BuildOrLeave(() => Replay(report));
    }

    private async Task Replay(MSG_BATTLE_REPORT report)
    {
        var data = comp_DataMgr!;
        FillData(report, data);
        var ownId = data.playerDics[report.InitiatorId];
        await BuildBattle(data, ownId);
        OnLoadedOver(1, ownId);
        Transfer2Dll.PrepareRun(data.battleID);
        Transfer2Dll.BattleStart(data.battleID);
        foreach (var role in data.roleDatas.Values.Where(static role => role.camp != E_Camp.Defend))
        {
            Transfer2Dll.Arrange_PlayerStart(data.battleID, role.userID, role.fps + 1);
        }
        PublishFieldStart();
        BattleStart();
        Comp_FrameScheduler.Register_Internal_TimeTick(OnSetServerFPS);
        MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Take(1)
            .Subscribe(_ => Comp_FrameScheduler.UnRegister_Internal_TimeTick(OnSetServerFPS));
    }

    private void FillData(MSG_BATTLE_REPORT report, Comp_DataMgr data)
    {
        data.ePattern = E_Pattern.Record;
        data.eBattleStatus = 0;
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
