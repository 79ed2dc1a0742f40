using BattleServerMsg;
using GameUtils;
using Vantor.Battle.Components;
using Vantor.Battle.Services;

namespace Vantor.Battle;

/// <summary>Manages the battle on this device, from the request to the end. There is only one at a time.</summary>
public sealed partial class BattleScheduler : Singleton<BattleScheduler>
{
    /// <summary>The world of the running battle; null when there is no battle.</summary>
    private BattleWorld? _world;
    private E_CombatPhase eCombatPhase = E_CombatPhase.Exit;

    /// <summary>Replaces the game server in some kinds of battle; null in all others.</summary>
    private BuiltInServer? builtInServer;

    private BattleScheduler() => ProcessWide.AddReset(() => comp_FrameScheduler?.Reset());

    /// <summary>The data of the current or the last battle; null before the first one.</summary>
    public Comp_DataMgr? comp_DataMgr { get; private set; }

    /// <summary>Number of the logic frame that is computed now or next, from 0.</summary>
    public int ActionFps => comp_FrameScheduler?.ActionFps ?? 0;

    /// <summary>Number of the logic frame after <see cref="ActionFps"/>.</summary>
    public int NextAFPS => ActionFps + 1;

    /// <summary>Length of the last tick in milliseconds. Ticks update the scene, also while the battle waits for the server.</summary>
    public int CSliceTime { get; private set; }

    /// <summary>Length of the last logic frame in milliseconds.</summary>
    public int SSliceTime { get; private set; }

    public GameSpeed CurGameSpd => comp_FrameScheduler?.SpeedFactor ?? GameSpeed.Normal;

    /// <summary>The phase of the battle. After SETTLEMENT, it can only change to Exit.</summary>
    public E_CombatPhase ECombatPhase
    {
        get => eCombatPhase;
        set => eCombatPhase = eCombatPhase == E_CombatPhase.SETTLEMENT && value != E_CombatPhase.Exit ? eCombatPhase : value;
    }

    private Comp_FrameScheduler? comp_FrameScheduler => _world?.comp_FrameScheduler;

    /// <summary>Whether the battlefield exists, so that players can be added.</summary>
    private bool HasBattlefield => _world?.HasBattlefield == true;

    /// <summary>Whether the battle rules know the battle. Until then, its data are collected, and <see cref="BuildBattle"/> passes them on.</summary>
    private bool IsBuilt => comp_FrameScheduler?.Status == E_CombatState.RUNNING;

    public override void OnSingletonInit()
    {
        base.OnSingletonInit();
        RegisterNetMsg();
    }

    public void ChangeGameSpeed(GameSpeed speed)
    {
        if (comp_FrameScheduler is { } clock && clock.SpeedFactor != speed)
        {
            clock.SpeedFactor = speed;
            Comp_FrameScheduler.Invoke_GameSpeedChange(speed);
        }
    }

    /// <summary>Passes an action of a player on to the battle rules.</summary>
    public static void TransferOperationData(ulong battleId, ST_ACTION action) => BattleRoster.TransferAction(battleId, action);

    /// <summary>Confirms the next logic frame in replays and developer tools, because there is no server that does.</summary>
    internal void OnSetServerFPS(int fps, int sliceTime) => comp_DataMgr!.serverFPS = fps;

    /// <summary>Receives the frames that the server confirms, with the players' actions. Requests missing frames again.</summary>
    private void Resp_SyncFPS(MSG_RESP_SYNC_FPS message)
    {
        if (comp_DataMgr is not { } data || data.battleID != message.BattleId)
        {
            return;
        }
        // serverFPS is the last frame of the previous message, so this message should begin with the frame after it. FpsBegin is 0 if unknown.
        if (message.FpsBegin != 0 && message.FpsBegin > data.serverFPS + 1)
        {
            Send(new MSG_REQUEST_SYNC_CURRENT_FPS { BattleId = data.battleID, PlayerId = data.ownerUID, CurFps = data.serverFPS });
            return;
        }
        data.st_Actions.AddRange(message.Action);
        if (IsBuilt)
        {
            BattleRoster.TransferActions(data);
        }
        data.serverFPS = message.FpsEnd;
    }

    /// <summary>Prepares for a new battle or replay. If another battle is still open, it ends now.</summary>
    private void EnterBattle()
    {
        EndOpenBattle();
        ECombatPhase = E_CombatPhase.Enter;
        ECSWorld_StartUp();
    }

    private void ECSWorld_StartUp()
    {
        loadingTaskSource = new CancellationTokenSource();
        _world = new BattleWorld();
    }

    /// <summary>Ends the battle that is still open, and closes all panels. Does nothing if there is none.</summary>
    private void EndOpenBattle()
    {
        if (ECombatPhase != E_CombatPhase.Exit)
        {
            FinishBattle(onFinish: null);
            UIMgr.instance.CloseAll();
        }
    }

    /// <summary>Clears the data for a new battle. Creates the field if there is none yet.</summary>
    private void CreateBattleField(ulong battleId, E_CombatType type)
    {
        comp_DataMgr ??= new Comp_DataMgr();
        comp_DataMgr.Reset();
        if (_world?.comp_MsgLogic is { } logic)
        {
            logic.BattleID = battleId;
        }
        comp_DataMgr.battleID = battleId;
        comp_DataMgr.eCombatType = type;
        // The entry "Setting" of this table isn't a unit: it holds settings for all battles.
        foreach (var (name, effect) in SchemeMgr.singleton.GetAnimModuleResMgr().GetAnimConfigInfo("Setting", sort: 0)?.effectConfigs ?? [])
        {
            comp_DataMgr.SettingConfigs[name] = effect;
        }
        if (ECombatPhase != E_CombatPhase.PREPARE) // in this phase, the field exists, and only the opponent changes
        {
            _world!.ECSWorld_Initial(comp_DataMgr, OnClientUpdate, OnLogicFrameUpdate);
        }
    }

    private void OnClientUpdate(int fps, int sliceTime)
    {
        CSliceTime = sliceTime;
        Tween.AdvanceManual(sliceTime / 1000f);
        _world?.RunTick();
    }

    private void OnLogicFrameUpdate(int fps, int sliceTime)
    {
        SSliceTime = sliceTime;
        if (ECombatPhase == E_CombatPhase.IN_BATTLE)
        {
            comp_DataMgr!.totalTime -= sliceTime; // in spite of the name, the time left
        }
        var frame = BattleMessageEnum.Create<BattleMessageEnum.ActionFpsMsg>();
        (frame.ActionFps, frame.SliceTime, frame.TotalTime) = (fps, sliceTime, comp_DataMgr!.totalTime);
        MessageBroker.Default.Publish(frame);
        _world?.RunLogicFrame();
    }
}
