using BattleServerMsg;
using R3;
using Vantor.Battle.Components;
using Vantor.Controller.Sound;
using Vantor.UI.Arena.Showdown;

namespace Vantor.Battle;

/// <content>
/// The part that loads a battle: hides the field behind clouds or another screen, builds the battle there, and shows the field again.
/// </content>
public sealed partial class BattleScheduler
{
    // The steps of loading, in the order of the methods below:
    // 1. The server announces a battle, and LoadingMask hides the field.
    // 2. As soon as the field is hidden and the server has sent all data, Internal_OnDataOver builds the battle.
    // 3. NormalEnter enters a new battle. After a lost connection, Reconnect returns to the running battle instead. Both call OnLoadedOver.
    // 4. OnLoadedOver publishes InitialReady. If the opponent plays live, it waits until both have loaded the battle. Then it publishes InitialOver.
    // 5. RemoveLoadingMask receives InitialOver, and shows the field.

    // Values of resp in the messages InitialReady and InitialOver.
    private const int _loadingFailedCode = 0;
    private const int _newBattleLoadedCode = 1;
    private const int _runningBattleLoadedCode = 2;

    private const int _cloudSound = 331;

    /// <summary>Longest time to wait for missing buildings, in seconds.</summary>
    private const float _buildingTimeout = 10;

    /// <summary>After a reconnect, the battle is shown when it is at most this many frames behind the server.</summary>
    private const int _maxFramesBehind = 30;

    /// <summary>Called to hide the field in another way than with clouds; null to use clouds. An empty method if the field is already hidden.</summary>
    private Action? onPreLoad;

    /// <summary>Called after loading; null to open the clouds.</summary>
    private Action<BattleMessageEnum.InitialOver>? onAfterLoad;

    /// <summary>Raised when the field is hidden; null if <see cref="onPreLoad"/> hides it at once.</summary>
    private Observable<Unit>? LoadingEvent;
    private IDisposable? _hiddenSubscription;

    /// <summary>Whether <see cref="LoadingEvent"/> has been raised.</summary>
    private bool loadBevOver;

    /// <summary>Whether to create only one model of each kind per frame.</summary>
    private bool bPreloadAsync;

    /// <summary>Whether the server has sent all data of the battle. False again when the player asks for another opponent.</summary>
    private bool serverDataOver;

    /// <summary>Cancelled when the battle ends, to stop all tasks that are still loading it.</summary>
    private CancellationTokenSource? loadingTaskSource;

    /// <summary>Called when the other player has loaded the battle, too; null if the battle doesn't wait for another player.</summary>
    private Action? onReady;

    /// <summary>Called with the progress of loading a battle, from 0 to 1.</summary>
    public Action<float>? loadProgressAction { get; set; }

    private bool IsFieldHidden => loadBevOver || LoadingEvent == null;

    /// <summary>Sets how the next battle is hidden while it is loaded. Without arguments, clouds hide the field.</summary>
    /// <param name="onPreLoad">Called to hide the field in another way than with clouds. Pass an empty method if the field is already hidden.</param>
    /// <param name="loadingEvent">Raised when the field is hidden; null if <paramref name="onPreLoad"/> hides it at once.</param>
    /// <param name="onAfterLoad">Called after loading, also if it has failed.</param>
    /// <param name="isAsync">Whether to create only one model of each kind per frame.</param>
    public void SetLoading(Action? onPreLoad = null, Observable<Unit>? loadingEvent = null, Action<BattleMessageEnum.InitialOver>? onAfterLoad = null, bool isAsync = false)
    {
        (this.onPreLoad, LoadingEvent, this.onAfterLoad, bPreloadAsync) = (onPreLoad, loadingEvent, onAfterLoad, isAsync);
    }

    /// <summary>Hides the field behind clouds or another screen.</summary>
    private void LoadingMask()
    {
        if (onPreLoad != null)
        {
            onPreLoad();
        }
        else
        {
            var clouds = CloudPlayer.GetInstance();
            SoundController.singleton.PlaySound(_cloudSound, source: null);
            clouds.SearchCloudIn();
            LoadingEvent = Observable.FromEvent(handler => clouds.CloudOverEvent += handler, handler => clouds.CloudOverEvent -= handler);
        }
        _hiddenSubscription = LoadingEvent?.Subscribe(_ =>
        {
            loadBevOver = true;
            LoadWhenHidden();
        });
    }

    /// <summary>Builds the battle if the field is hidden and the server has sent everything.</summary>
    private void LoadWhenHidden()
    {
        if (IsFieldHidden && serverDataOver && !ServerError)
        {
            _hiddenSubscription?.Dispose(); // build the battle only once
            Internal_OnDataOver().Forget();
        }
    }

    /// <summary>Builds the battle from the server's data, and enters it.</summary>
    private Task Internal_OnDataOver() => RunOrLeaveOnError(async () =>
    {
        var data = comp_DataMgr!;
        _world!.comp_MsgLogic!.BattleID = data.battleID;
        if (!data.playerDics.TryGetValue(data.ownerUID, out var ownId))
        {
            throw new InvalidDataException("the battle's data don't contain the local player");
        }
        await BuildBattle(data, ownId);
        var isRunning = data.eBattleStatus != 0;
        if (isRunning)
        {
            await Reconnect(ownId);
        }
        else
        {
            NormalEnter(ownId);
        }
    });

    /// <summary>Runs the steps that begin a battle. If one fails, ends the battle and returns the player to the former view.</summary>
    private async Task RunOrLeaveOnError(Func<Task> steps)
    {
        var world = _world;
        try
        {
            await steps();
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

    /// <summary>
    /// Adds all players who have joined so far to the battle rules. Waits until the buildings of those who were there from the start are on the field.
    /// </summary>
    private async Task BuildBattle(Comp_DataMgr data, int ownId)
    {
        const short battleTakesPlace = 1;
        MessageBroker.Default.Publish(new BattleMessageEnum.BattleLinkResult { eResult = battleTakesPlace, comp_Data = data });
        MessageBroker.Default.Publish(new BattleMessageEnum.FrameStatusMsg { Status = (short)E_CombatState.RUNNING });

        var cancel = loadingTaskSource!.Token;
        Preload(data, data.roleDatas.Values, includesCommonModels: true, bPreloadAsync);
        var (loads, createdCount) = (new List<Task>(), 0);
        foreach (var role in data.roleDatas.Values)
        {
            // role.fps is the frame in which the player joined; 0 is the start. The battle rules create the buildings of later players only in that frame.
            loads.AddRange(CreatePlayerBuildingsByTask(role, static role => role.fps == 0, OnCreated, cancel));
        }
        BattleRoster.SpawnBattleLogic(data, ownId);
        var deadline = Time.Now + _buildingTimeout;
        await Tasks.Until(() => loads.TrueForAll(static load => load.IsCompleted) || Time.Now >= deadline, cancel);
        if (createdCount < loads.Count)
        {
            Log.Error($"battle {data.battleID} begins without {loads.Count - createdCount} of its buildings");
        }
        Log.Info("预加载完成"); // everything is loaded

        void OnCreated(int army)
        {
            createdCount++;
            loadProgressAction?.Invoke((float)createdCount / loads.Count);
        }
    }

    /// <summary>Returns a task for each of the player's buildings. The task only waits until the battle rules have created the building.</summary>
    /// <param name="condition">Returns whether to include this player's buildings; null to include them always.</param>
    private static List<Task> CreatePlayerBuildingsByTask(RoleData role, Func<RoleData, bool>? condition, Action<int>? callback, CancellationToken cancel) =>
        [.. BuildingsOf(role, condition).Select(building =>
            new AsyncLoadOperation(() => Tasks.Until(() => building.created, cancel)).Do(() => callback?.Invoke(building.armyId)))];

    /// <summary>Returns a player's buildings; none if the player doesn't meet the condition.</summary>
    private static IEnumerable<BattleUnitData> BuildingsOf(RoleData role, Func<RoleData, bool>? condition) => condition?.Invoke(role) == false ? []
        : role.Armies.Values.Where(static army => army.eEntity == E_Entity.Build).SelectMany(static army => army.UnitDatas);

    /// <summary>Enters a battle that hasn't started yet.</summary>
    private void NormalEnter(int curPlayerId)
    {
        OnLoadedOver(_newBattleLoadedCode, curPlayerId);

        // Some battles start as soon as they are loaded, inside OnLoadedOver. They are started a second time here, which has no effect.
        var hasStarted = HasBattlefield && comp_DataMgr!.eBattleStatus == 1;
        if (hasStarted)
        {
            Transfer2Dll.BattleStart(comp_DataMgr!.battleID); // starts the battle in the battle rules
            ECombatPhase = E_CombatPhase.IN_BATTLE;
        }
    }

    /// <summary>Returns to a running battle: computes it again from the start, at high speed, until it is almost as far as the server.</summary>
    private async Task Reconnect(int curPlayerId)
    {
        var data = comp_DataMgr!;
        var takesPart = data.roleDatas[curPlayerId].eBattleStatus == 1;
        if (takesPart)
        {
            BattleStart(); // reports that the local player takes part
        }
        Transfer2Dll.BattleStart(data.battleID); // starts the battle in the battle rules
        foreach (var role in data.roleDatas.Values.Where(static role => role.eBattleStatus == 1 && role.camp != E_Camp.Defend))
        {
            Transfer2Dll.Arrange_PlayerStart(data.battleID, role.userID, role.fps + 1); // in the frame after the player has entered
        }
        ECombatPhase = E_CombatPhase.IN_BATTLE;
        await Tasks.Until(() => ActionFps + _maxFramesBehind >= data.serverFPS || ECombatPhase == E_CombatPhase.SETTLEMENT, loadingTaskSource!.Token);
        OnLoadedOver(_runningBattleLoadedCode, curPlayerId);
    }

    /// <summary>Ends the loading. If the opponent plays live, first waits until both have loaded the battle.</summary>
    /// <param name="initType"><see cref="_newBattleLoadedCode"/> or <see cref="_runningBattleLoadedCode"/>.</param>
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
        var waitsForOtherPlayer = data.Kind.Process == E_ProcessType.PVP && data.ePattern != E_Pattern.Record && ECombatPhase != E_CombatPhase.SETTLEMENT;
        if (waitsForOtherPlayer)
        {
            onReady = Finish;
            Request_Battle_Ready(data.battleID, data.ownerUID);
        }
        else
        {
            Finish();
        }

        void Finish()
        {
            onReady = null;
            PublishLoadingResult(new BattleMessageEnum.InitialOver
            {
                resp = initType,
                ownPlayerId = curPlayerId,
                eCombatType = data.eCombatType,
                targetId = data.targetUID,
            });
        }
    }

    /// <summary>Tells the server that this device has loaded the battle.</summary>
    private static void Request_Battle_Ready(ulong battleId, ulong userId) => Send(new MSG_REQUEST_BATTLE_READY { BattleId = battleId, PlayerId = userId });

    /// <summary>Publishes that the battle is loaded, or that this has failed. Also starts battles that begin as soon as they are loaded.</summary>
    private void PublishLoadingResult(BattleMessageEnum.InitialOver result)
    {
        Post(SysMessageTypes.SMT_Enter_Battle_InitialOver, result.resp, result);
        MessageBroker.Default.Publish(result);
        var isLoaded = result.resp != _loadingFailedCode;
        if (isLoaded && comp_DataMgr!.Kind.StartsWhenLoaded)
        {
            Request_BattleStart(comp_DataMgr.battleID, (int)E_Direction.Left, angle: 0);
        }
    }

    /// <summary>Shows the field, or the former view if loading has failed.</summary>
    private void RemoveLoadingMask(BattleMessageEnum.InitialOver result)
    {
        if (onAfterLoad != null)
        {
            onAfterLoad(result);
        }
        else
        {
            CloudPlayer.GetInstance().SearchCloudOut();
            if (result.resp == _newBattleLoadedCode && comp_DataMgr is { Kind.IsAutomatic: true, ePattern: E_Pattern.Battle })
            {
                // Usually, the screen on which the player has chosen the opponent opens the formation. But it has been closed if another battle has begun since.
                UIMgr.instance.OpenPanel<ArenaMatchPanel>();
            }
        }
    }

    /// <summary>Resets the loading, so that clouds hide the next battle.</summary>
    private void ClearLoading()
    {
        SetLoading();
        _hiddenSubscription?.Dispose();
        (loadBevOver, serverDataOver, ServerError, IsStarting) = (false, false, false, false);
        (onReady, loadProgressAction) = (null, null);
        loadingTaskSource?.Cancel();
        loadingTaskSource = null;
    }
}
