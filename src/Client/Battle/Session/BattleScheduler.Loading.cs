using BattleServerMsg;
using R3;
using Vantor.Battle.Components;
using Vantor.Controller.Sound;

namespace Vantor.Battle;

/// <content>Everything is built while the field can't be seen: behind clouds, or behind what whoever has asked for the battle shows.</content>
public sealed partial class BattleScheduler
{
    private const int _cloudSound = 331;

    /// <summary>A building that doesn't appear holds up the battle for so many seconds at most.</summary>
    private const float _patience = 10;

    /// <summary>Who comes back to a battle sees it once he is so many frames behind.</summary>
    private const int _nearlyThere = 30;

    private Action? onPreLoad;
    private Action<BattleMessageEnum.InitialOver>? onAfterLoad;

    /// <summary>The field can't be seen any more. Null where it needn't be waited for.</summary>
    private Observable<Unit>? LoadingEvent;
    private IDisposable? _covering;
    private bool bPreloadAsync;

    /// <summary>It has been covered.</summary>
    private bool loadBevOver;

    /// <summary>All is known of the battle, and waits to be built.</summary>
    private bool serverDataOver;

    /// <summary>Ends with the battle, and with it whoever still waits for something to be built.</summary>
    private CancellationTokenSource? loadingTaskSource;

    /// <summary>Waits for the other player.</summary>
    private Action? onReady;

    /// <summary>How much of a battle has been loaded, from 0 to 1.</summary>
    public Action<float>? loadProgressAction { get; set; }

    /// <summary>For the next battle. Without anything it loads behind clouds, which open at the end.</summary>
    /// <param name="onPreLoad">Shows the loading in its own way.</param>
    /// <param name="loadingEvent">Comes when that covers the field; without it, it does so at once.</param>
    /// <param name="onAfterLoad">Also told when there is no battle.</param>
    /// <param name="isAsync">What is made ahead comes one by one.</param>
    public void SetLoading(Action? onPreLoad = null, Observable<Unit>? loadingEvent = null, Action<BattleMessageEnum.InitialOver>? onAfterLoad = null, bool isAsync = false)
    {
        (this.onPreLoad, LoadingEvent, this.onAfterLoad, bPreloadAsync) = (onPreLoad, loadingEvent, onAfterLoad, isAsync);
    }

    private void LoadingMask()
    {
        if (onPreLoad != null)
        {
            onPreLoad();
        }
        else
        {
            var clouds = CloudPlayer.GetInstance();
            SoundController.singleton.PlaySound(_cloudSound, null);
            clouds.SearchCloudIn();
            LoadingEvent = Observable.FromEvent(covered => clouds.CloudOverEvent += covered, covered => clouds.CloudOverEvent -= covered);
        }
        _covering = LoadingEvent?.Subscribe(_ =>
        {
            loadBevOver = true;
            LoadWhenHidden();
        });
    }

    private void LoadWhenHidden()
    {
        if (serverDataOver && !ServerError && (loadBevOver || LoadingEvent == null))
        {
            serverDataOver = false; // once
            Internal_OnDataOver().Forget();
        }
    }

    private void OnInitialOver(BattleMessageEnum.InitialOver result)
    {
        if (onAfterLoad != null)
        {
            onAfterLoad(result);
        }
        else
        {
            CloudPlayer.GetInstance().SearchCloudOut();
        }
    }

    /// <summary>The next battle is hidden as usual.</summary>
    private void ClearLoading()
    {
        SetLoading();
        _covering?.Dispose();
        (loadBevOver, serverDataOver, ServerError, IsStarting) = (false, false, false, false);
        (onReady, loadProgressAction) = (null, null);
        loadingTaskSource?.Cancel();
        loadingTaskSource = null;
    }

    private Task Internal_OnDataOver() => OrBack(async () =>
    {
        var data = comp_DataMgr!;
        _world!.comp_MsgLogic!.BattleID = data.battleID;
        if (!data.playerDics.TryGetValue(data.ownerUID, out var ownId))
        {
            throw new InvalidDataException("it is without its own player");
        }
        await Build(data, ownId);
        if (data.eBattleStatus == 0)
        {
            NormalEnter(ownId);
        }
        else
        {
            await Reconnect(ownId);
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
                SceneController.singleton.LeaveBattle();
            }
        }
    }

    /// <summary>Puts all who are known on the field, in the engine and to be seen.</summary>
    private async Task Build(Comp_DataMgr data, int ownId)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.BattleLinkResult { eResult = 1, comp_Data = data });
        MessageBroker.Default.Publish(new BattleMessageEnum.FrameStatusMsg { Status = (short)E_CombatState.RUNNING });

        var cancel = loadingTaskSource!.Token;
        Preload(data, data.roleDatas.Values, isFirst: true, bPreloadAsync);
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

        void OnCreated(int army)
        {
            ended++;
            loadProgressAction?.Invoke((float)ended / loads.Count);
        }
    }

    /// <summary>A player's buildings: each task ends when one stands.</summary>
    /// <param name="condition">Without it, whoever the player is.</param>
    /// <param name="callback">Told the building's army.</param>
    private static List<Task> CreatePlayerBuildingsByTask(RoleData role, Func<RoleData, bool>? condition, Action<int>? callback, CancellationToken cancel) =>
        [.. BuildingsOf(role, condition).Select(unit => new AsyncLoadOperation(() => Tasks.Until(() => unit.created, cancel)).Do(() => callback?.Invoke(unit.armyId)))];

    private static IEnumerable<BattleUnitData> BuildingsOf(RoleData role, Func<RoleData, bool>? condition) => condition?.Invoke(role) == false ? []
        : role.Armies.Values.Where(static army => army.eEntity == E_Entity.Build).SelectMany(static army => army.UnitDatas);

    private void NormalEnter(int curPlayerId)
    {
        OnLoadedOver(1, curPlayerId);
        if (HasField && comp_DataMgr!.eBattleStatus == 1) // one that the game plays with itself may begin at once
        {
            Transfer2Dll.BattleStart(comp_DataMgr.battleID);
            ECombatPhase = E_CombatPhase.IN_BATTLE;
        }
    }

    /// <summary>The battle is under way already: it is computed anew, fast, until it has nearly caught up, or is decided.</summary>
    private async Task Reconnect(int curPlayerId)
    {
        var data = comp_DataMgr!;
        if (data.roleDatas[curPlayerId].eBattleStatus == 1)
        {
            BattleStart();
        }
        Transfer2Dll.BattleStart(data.battleID);
        foreach (var role in data.roleDatas.Values.Where(static role => role.eBattleStatus == 1 && role.camp != E_Camp.Defend))
        {
            Transfer2Dll.Arrange_PlayerStart(data.battleID, role.userID, role.fps + 1);
        }
        ECombatPhase = E_CombatPhase.IN_BATTLE;
        await Tasks.Until(() => ActionFps + _nearlyThere >= data.serverFPS || ECombatPhase == E_CombatPhase.SETTLEMENT, loadingTaskSource!.Token);
        OnLoadedOver(2, curPlayerId);
    }

    /// <param name="initType">1 before the battle starts, 2 when it is under way.</param>
    private void OnLoadedOver(int initType, int curPlayerId)
    {
        var data = comp_DataMgr!;
        MessageBroker.Default.Publish(new BattleMessageEnum.InitialReady
        {
            resp = initType,
            ownPlayerId = curPlayerId,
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
                resp = initType,
                ownPlayerId = curPlayerId,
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
    }
}
