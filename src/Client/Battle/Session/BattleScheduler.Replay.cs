using BattleServerMsg;
using R3;
using Vantor.Battle.Components;
using Vantor.Controller.Scene;
using Vantor.Controller.Sound;
using Vantor.Tools;
using Vantor.UI;

namespace Vantor.Battle;

/// <content>
/// A battle of the past is computed anew from its report: the same players, the same seed, and what each did in which frame.
/// </content>
public sealed partial class BattleScheduler
{
    private const int _replayTime = 120_000;
    private const int _replayFieldSize = 174;

    /// <summary>Reports lie in folders by the hour in which their battles were fought, on a clock so far from UTC.</summary>
    private const int _reportHours = -5;

    /// <summary>Shows a battle that the report server knows, and keeps its report.</summary>
    /// <param name="utcTimeStamp">Seconds.</param>
    /// <param name="callback">Told whether there is a report.</param>
    public async Task ShowBattleRecord(long utcTimeStamp, ulong GZId, Action<bool>? callback = null)
    {
        var time = DateTimeOffset.FromUnixTimeSeconds(utcTimeStamp).AddHours(_reportHours);
        var path = FormattableString.Invariant($"{time:yyyyMMdd}/{time:HH}/{BuildSettings.Get("GameId")}.{GZId}.gz");
        var file = Path.Combine(Folders.Data, "gzc", path);
        var report = File.Exists(file) ? File.ReadAllBytes(file) : await Download($"{BuildSettings.Get("ReportServer")}{path}");
        callback?.Invoke(report != null);
        if (report != null)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, report);
            await _ShowGZ(MSG_BATTLE_REPORT.Parser.ParseFrom(report));
        }
    }

    /// <summary>Shows a battle whose report lies at this address.</summary>
    public async Task ShowBattleRecord(string address)
    {
        if (await Download(address) is { } report)
        {
            await _ShowGZ(MSG_BATTLE_REPORT.Parser.ParseFrom(report));
        }
    }

    private static async Task<byte[]?> Download(string address)
    {
        var request = WebRequest.Get(address);
        await Tasks.Until(() => request.IsDone);
        if (!request.IsSuccess)
        {
            Log.Warning($"ShowBattleRecord Exception:{request.Error} by httpUrl:{address}");
        }
        return request.IsSuccess ? request.Bytes : null;
    }

    private async Task _ShowGZ(MSG_BATTLE_REPORT report)
    {
        var type = (E_CombatType)report.BattleType;
        if (report.Players.All(player => player.PlayerId != report.InitiatorId))
        {
            Log.Warning($"the report of battle {report.BattleId} lacks who began it");
            return;
        }
        EnterBattle();
        SoundController.singleton.PlaySound(_cloudSound, null);
        var covered = new TaskCompletionSource();
        CloudPlayer.GetInstance().SearchCloudIn();
        CloudPlayer.GetInstance().CloudOverEvent += () => covered.TrySetResult();
        await covered.Task;
        CreateBattleField(report.BattleId, type);
        SceneController.singleton.EnterBattle(type);
        ECombatPhase = E_CombatPhase.PREPARE;

        var data = comp_DataMgr!;
        FillFrom(report, data);
        var ownId = data.playerDics[report.InitiatorId];
        await Build(data, ownId);
        OnLoadedOver(1, ownId);
        Transfer2Dll.PrepareRun(data.battleID);
        Transfer2Dll.BattleStart(data.battleID);
        foreach (var role in data.roleDatas.Values.Where(static role => role.camp != E_Camp.Defend))
        {
            Transfer2Dll.Arrange_PlayerStart(data.battleID, role.userID, role.fps + 1);
        }
        TellFieldStart();
        BattleStart();
        Comp_FrameScheduler.Register_Internal_TimeTick(OnSetServerFPS);
        MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Take(1)
            .Subscribe(_ => Comp_FrameScheduler.UnRegister_Internal_TimeTick(OnSetServerFPS));
    }

    private void FillFrom(MSG_BATTLE_REPORT report, Comp_DataMgr data)
    {
        data.ePattern = E_Pattern.Record;
        data.eBattleStatus = 0;
        data.totalTime = _replayTime;
        data.initiatorUID = report.InitiatorId;
        data.targetUID = report.TargetId;
        data.ownerUID = report.TargetId == PlayerSys.GetInstance().GetUserId() ? report.TargetId : report.InitiatorId;
        data.randomSeed = report.RandomSeed;
        data.size = (_replayFieldSize, _replayFieldSize);
        data.defBossHp = report.DefBossHp;
        foreach (var player in report.Players)
        {
            Resp_Battle_Add_Player(player);
        }
        data.st_Actions.AddRange(report.Actions);
        AddRewards(data, report.Items, report.Resources);
    }
}
