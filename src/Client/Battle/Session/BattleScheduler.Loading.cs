using BattleServerMsg;
using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <content>
/// The way into a battle: the server announces it, links it, and tells who fights; then everything is built behind the clouds.
/// </content>
public sealed partial class BattleScheduler
{
    private const int _battling = 85012;

    /// <summary>A building that doesn't appear holds up the battle for so many seconds at most.</summary>
    private const float _patience = 10;

    /// <summary>Who comes back to a battle sees it once he is so many frames behind.</summary>
    private const int _nearlyThere = 30;

    private readonly BattleCurtain _curtain;
    private CancellationTokenSource? loadingTaskSource;

    /// <summary>Waits for the other player.</summary>
    private Action? onReady;

    /// <summary>How much of a battle has been loaded, from 0 to 1.</summary>
    public Action<float>? loadProgressAction { get; set; }

    /// <summary>For the next battle. Without them it loads behind clouds, which open at the end.</summary>
    /// <param name="afterLoad">Also told when there is no battle.</param>
    /// <param name="preLoad">Shows the loading in its own way.</param>
    public void SetLoading(Action<BattleMessageEnum.InitialOver>? afterLoad, Action? preLoad = null) => _curtain.Prepare(afterLoad, preLoad);

    /// <summary>Another system has asked for the battle, and doesn't get it.</summary>
    public void LinkErrorAndExit(byte code, E_CombatType type) => Handler_OnLinkBattle((BATTLE_ERROR_TYPE)code, 0, type);

    internal void Resp_PrepareBattle()
    {
        EnterBattle();
        _curtain.Close();
    }

    internal void Handler_OnLinkBattle(BATTLE_ERROR_TYPE error, ulong battleId, E_CombatType type)
    {
        if (error != BATTLE_ERROR_TYPE.EtNone)
        {
            if (error == BATTLE_ERROR_TYPE.EtBattling)
            {
                MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(_battling), null, isSingle: true, showCloseBtn: false);
            }
            ErrorAndExitBattle();
            return;
        }
        if (_world == null) // the player has left before there was anybody to fight
        {
            Send(new MSG_REQUEST_BATTLE_END { BattleId = battleId, EndType = BATTLE_RESULT_TYPE.EPlayerExit });
            return;
        }
        CreateBattleField(battleId, type);
        if (ECombatPhase == E_CombatPhase.PREPARE)
        {
            return;
        }
        if (!BattleKinds.Of(type).IsPicture)
        {
            SceneController.singleton.EnterBattle(type);
        }
        ECombatPhase = E_CombatPhase.PREPARE;
    }

    internal void Resp_Battle_Data(MSG_RESP_BATTLE_DATA message)
    {
        if (!HasField || comp_DataMgr is not { } data)
        {
            return;
        }
        data.battleID = message.BattleId;
        data.eCombatType = (E_CombatType)message.BattleType;
        data.ePattern = E_Pattern.Battle;
        data.targetUID = message.TargetId;
        data.initiatorUID = message.InitiatorId;
        data.ownerUID = PlayerSys.GetInstance().GetUserId();
        data.randomSeed = message.Random;
        data.size = (message.Width, message.Height);
        data.totalTime = message.TotalTime;
        data.roundTime = message.TotalTime;
        data.defBossHp = message.DefBossHp;
        data.optionDir = message.OptionalDirection;
        foreach (var player in message.Players)
        {
            BattleRoster.Resp_Battle_Add_Player(data, player);
        }
        data.st_Actions.AddRange(message.Actions);
    }

    internal void Resp_Battle_DataOver(MSG_RESP_BATTLE_DATA_END message)
    {
        if (message.Error != BATTLE_ERROR_TYPE.EtNone)
        {
            ErrorAndExitBattle();
            SceneController.singleton.Back();
            return;
        }
        if (HasField && comp_DataMgr is { } data)
        {
            data.eBattleStatus = (short)message.StartTag;
            data.eCombatType = (E_CombatType)message.BattleType;
            _curtain.OnData();
        }
    }

    /// <summary>There is no battle, or it has broken off before it began.</summary>
    private void ErrorAndExitBattle()
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.BattleLinkResult());
        var result = new BattleMessageEnum.InitialOver { ownPlayerId = -1, eCombatType = (E_CombatType)(-1) };
        TellLoaded(result);
        FinishBattle(null);
    }

    private Task Internal_OnDataOver() => OrBack(async () =>
    {
        var data = comp_DataMgr!;
        _world!.Logic!.BattleID = data.battleID;
        if (!data.playerDics.TryGetValue(data.ownerUID, out var ownId))
        {
            throw new InvalidDataException("it is without its own player");
        }
        var cancel = await Build(data, ownId);
        if (data.eBattleStatus == 0)
        {
            OnLoadedOver(1, ownId);
        }
        else
        {
            await Reconnect(data, ownId, cancel);
        }
    });

    /// <summary>A battle that can't be built doesn't keep the player behind clouds.</summary>
    private async Task OrBack(Func<Task> build)
    {
        var world = _world;
        try
        {
            await build();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error(error, $"battle {comp_DataMgr?.battleID} can't be built");
            if (world != null && _world == world)
            {
                ErrorAndExitBattle();
                SceneController.singleton.Back();
            }
        }
    }

    /// <summary>Puts all who are known on the field, in the engine and to be seen.</summary>
    /// <returns>Cancelled with the battle.</returns>
    private async Task<CancellationToken> Build(Comp_DataMgr data, int ownId)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.BattleLinkResult { eResult = 1, comp_Data = data });
        MessageBroker.Default.Publish(new BattleMessageEnum.FrameStatusMsg { Status = (short)E_CombatState.RUNNING });

        loadingTaskSource = new CancellationTokenSource();
        var cancel = loadingTaskSource.Token;
        Preload(data, data.roleDatas.Values, isFirst: true);
        var (loads, ended) = (new List<Task>(), 0);
        foreach (var role in data.roleDatas.Values)
        {
            // Those who come later bring their buildings then.
            loads.AddRange(CreatePlayerBuildingsByTask(role, static role => role.fps == 0, OnCreated, cancel));
        }
        BattleRoster.SpawnBattleLogic(data, ownId);
        var latest = Time.Now + _patience;
        await Tasks.Until(() => loads.TrueForAll(static load => load.IsCompleted) || Time.Now >= latest, cancel);
        if (ended < loads.Count)
        {
            Log.Error($"battle {data.battleID} begins without {loads.Count - ended} of its buildings");
        }
        Log.Info("预加载完成");
        return cancel;

        void OnCreated(int army)
        {
            ended++;
            loadProgressAction?.Invoke((float)ended / loads.Count);
        }
    }

    /// <summary>A player's buildings: each task ends when one stands.</summary>
    /// <param name="condition">Without it, whoever the player is.</param>
    /// <param name="callback">Told the building's army.</param>
    private static List<Task> CreatePlayerBuildingsByTask(RoleData role, Func<RoleData, bool>? condition, Action<int>? callback, CancellationToken cancel)
    {
        return [.. BuildingsOf(role, condition).Select(Wait)];

        async Task Wait(BattleUnitData unit)
        {
            await Tasks.Until(() => unit.created, cancel);
            callback?.Invoke(unit.armyId);
        }
    }

    private static IEnumerable<BattleUnitData> BuildingsOf(RoleData role, Func<RoleData, bool>? condition) => condition?.Invoke(role) == false ? []
        : role.Armies.Values.Where(static army => army.eEntity == E_Entity.Build).SelectMany(static army => army.UnitDatas);

    /// <summary>The battle is under way already: it is computed anew, fast, until it has nearly caught up, or is decided.</summary>
    private async Task Reconnect(Comp_DataMgr data, int ownId, CancellationToken cancel)
    {
        if (data.roleDatas[ownId].eBattleStatus == 1)
        {
            BattleStart();
        }
        Transfer2Dll.BattleStart(data.battleID);
        foreach (var role in data.roleDatas.Values.Where(static role => role.eBattleStatus == 1 && role.camp != E_Camp.Defend))
        {
            Transfer2Dll.Arrange_PlayerStart(data.battleID, role.userID, role.fps + 1);
        }
        ECombatPhase = E_CombatPhase.IN_BATTLE;
        await Tasks.Until(() => ActionFps + _nearlyThere >= data.serverFPS || ECombatPhase == E_CombatPhase.SETTLEMENT, cancel);
        OnLoadedOver(2, ownId);
    }

    /// <param name="kind">1 before the battle starts, 2 when it is under way.</param>
    private void OnLoadedOver(int kind, int ownId)
    {
        var data = comp_DataMgr!;
        MessageBroker.Default.Publish(new BattleMessageEnum.InitialReady
        {
            resp = kind,
            ownPlayerId = ownId,
            eCombatType = data.eCombatType,
            targetId = data.targetUID,
        });
        if (data.Kind.Process != E_ProcessType.PVP || data.ePattern == E_Pattern.Record || ECombatPhase == E_CombatPhase.SETTLEMENT)
        {
            Finish();
            return;
        }
        onReady = Finish;
        Request_Battle_Ready(data.battleID, data.ownerUID);

        void Finish()
        {
            onReady = null;
            var over = new BattleMessageEnum.InitialOver
            {
                resp = kind,
                ownPlayerId = ownId,
                eCombatType = data.eCombatType,
                targetId = data.targetUID,
            };
            TellLoaded(over);
        }
    }

    private static void Request_Battle_Ready(ulong battleId, ulong userId) => Send(new MSG_REQUEST_BATTLE_READY { BattleId = battleId, PlayerId = userId });

    private void TellLoaded(BattleMessageEnum.InitialOver result)
    {
        Post(SysMessageTypes.SMT_Enter_Battle_InitialOver, result.resp, result);
        MessageBroker.Default.Publish(result);
        if (result.resp != 0 && comp_DataMgr!.Kind.StartsWhenLoaded)
        {
            Request_BattleStart(comp_DataMgr.battleID, (int)E_Direction.Left, 0);
        }
        _curtain.Open(result);
    }
}
