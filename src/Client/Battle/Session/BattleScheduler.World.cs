using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Pools;
using Vantor.Battle.Processing;
using Vantor.Controller.Scene;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <content>The world of a battle: what works in it, and in which order.</content>
public sealed partial class BattleScheduler
{
    private EntityWorld? world;

    /// <summary>They run once for each logic frame.</summary>
    private SystemGroup? serverSystems;

    /// <summary>They run with every client tick, whether the battle goes on or waits for the others.</summary>
    private SystemGroup? runtimeSystems;

    private Entity battleField;
    private Entity actorPoolMgr;
    private Comp_ActorNode? comp_FieldActor;
    private Comp_TriggerMgr? comp_TriggerMgr;
    private Comp_FrameScheduler? comp_FrameScheduler;
    private Comp_MsgLogic? comp_MsgLogic;
    private Comp_Operation? comp_Op;
    private Comp_ActorPoolMgr? comp_ActorPoolMgr;
    private MapFight? mapFight;

    /// <summary>What is known of the battle; after it, of the last one. Null before the first.</summary>
    public Comp_DataMgr? comp_DataMgr { get; private set; }

    private static void AddServerSystems(SystemGroup systems)
    {
        systems.Add(Sys_PluginBattle.singleton);
        systems.Add(new Sys_TriggerMgr());
    }

    private static void AddRuntimeSystems(SystemGroup systems, Sys_FrameScheduler clock, E_CombatType type)
    {
        systems.Add(Sys_DataMgr.singleton);
        systems.Add(clock);
        systems.Add(Sys_BevAgent.singleton);
        systems.Add(new InternalProcessSys());
        systems.Add(new ProcessingSys_Create());
        systems.Add(new ProcessingSys_AnimBridge());
        systems.Add(new ProcessingSys_AnimNode());
        systems.Add(new ProcessingSys_DTAnimation());
        systems.Add(new ProcessingSys_ConditionBranch());
        systems.Add(new ProcessingSys_Random());
        systems.Add(new ProcessingSys_Delay());
        systems.Add(new ProcessingSys_DestroyEntity());
        systems.Add(new ProcessingSys_PlaySound());
        systems.Add(new ProcessingSys_Enable());
        systems.Add(new ProcessingSys_MaterialEffect());
        systems.Add(new ProcessingSys_GetHit());
        systems.Add(new ProcessingSys_SetScale());
        systems.Add(new ProcessingSys_SetPosition());
        systems.Add(new ProcessingSys_SetRotation());
        systems.Add(new ProcessingSys_TweenShake());
        systems.Add(new ProcessingSys_SetParent());
        systems.Add(new ProcessingSys_SetLineRender());
        systems.Add(new ProcessingSys_TweenEaseMove());
        systems.Add(new ProcessingSys_TweenEaseBezierPath());
        systems.Add(new ProcessingSys_TransferOperation());
        systems.Add(new ProcessingSys_Movement());
        systems.Add(new ProcessingSys_SyncProperty());
        systems.Add(new ProcessingSys_BuffAction());
        systems.Add(new ProcessingSys_PostEvent());
        systems.Add(new ProcessingSys_LockTarget());
        systems.Add(new ProcessingSys_RayCastPos());
        systems.Add(new ProcessingSys_MeleeAtk());
        systems.Add(new ProcessingSys_CamGazeTo());
        systems.Add(new ProcessingSys_CameraMotion());
        systems.Add(new ProcessingSys_InterruptAnim());
        systems.Add(Sys_ActorPoolMgr.singleton);
        systems.Add(new Sys_AnimationBoot());
        systems.Add(new Sys_Movement());
        systems.Add(new Sys_Crowd());
        systems.Add(new Sys_InputOperation());
        systems.Add(new Sys_BoundaryMgr());
        systems.Add(new Sys_Director());
    }

    /// <summary>Stands ready for a battle's players. A battle that is linked again keeps what it has.</summary>
    private void CreateBattleField(ulong battleId, E_CombatType type)
    {
        comp_DataMgr ??= new Comp_DataMgr();
        comp_DataMgr.Reset();
        if (comp_MsgLogic != null)
        {
            comp_MsgLogic.BattleID = battleId;
        }
        comp_DataMgr.battleID = battleId;
        comp_DataMgr.eCombatType = type;
        foreach (var (name, effect) in SchemeMgr.singleton.GetAnimModuleResMgr().GetAnimConfigInfo("Setting", 0)?.effectConfigs ?? [])
        {
            comp_DataMgr.SettingConfigs[name] = effect;
        }
        if (ECombatPhase != E_CombatPhase.PREPARE)
        {
            ECSWorld_Initial(type, battleId);
        }
    }

    private void ECSWorld_Destroy()
    {
        runtimeSystems?.Destroy();
        serverSystems?.Destroy();
        world?.Clear();
        runtimeSystems = null;
        serverSystems = null;
        world = null;
    }

    private void ECSWorld_Initial(E_CombatType type, ulong battleId)
    {
        var root = new SceneObject("BattleField_Entity");
        var clock = new Sys_FrameScheduler();
        serverSystems = new SystemGroup(world!).Inject(comp_DataMgr!);
        AddServerSystems(serverSystems);
        runtimeSystems = new SystemGroup(world!).Inject(comp_DataMgr!);
        AddRuntimeSystems(runtimeSystems, clock, type);
        Init_BattleField(battleId, root);

        root.AddComponent<MonoScheduler>().onUpdate = clock.OnUpdate;
        if (type.GetProcessType() != E_ProcessType.Editor)
        {
            Init_MapFight(battleId);
        }
        serverSystems.Init();
        runtimeSystems.Init();
    }

    private void Init_BattleField(ulong battleId, SceneObject root)
    {
        battleField = NewEntity(E_Entity.Mgr, out _);
        comp_FieldActor = battleField.Add<Comp_ActorNode>();
        comp_FieldActor.InitTrans();
        comp_FieldActor.actorTrans.SetUTransform(root.Transform);
        comp_TriggerMgr = battleField.Add<Comp_TriggerMgr>();
        comp_FrameScheduler = battleField.Add<Comp_FrameScheduler>();
        comp_FrameScheduler.ActionFps = 0;
        Comp_FrameScheduler.Register_Internal_TimeTick(OnClientUpdate);
        Comp_FrameScheduler.Register_Action_TimeTick(OnLogicFrameUpdate);
        comp_MsgLogic = battleField.Add<Comp_MsgLogic>();
        comp_MsgLogic.BattleID = battleId;
        comp_Op = battleField.Add<Comp_Operation>();

        actorPoolMgr = NewEntityWith<Comp_ActorPoolMgr>(E_Entity.Mgr, out _, out var pools);
        comp_ActorPoolMgr = pools;
        pools.poolTransform = new SceneObject("ActorPoolMgr_Entity", new Transform(), root.Transform).Transform;
    }

    private void Dispose_BattleField()
    {
        comp_FieldActor = null;
        comp_Op = null;
        comp_ActorPoolMgr = null;
        comp_FrameScheduler = null;
        comp_MsgLogic = null;
        comp_TriggerMgr = null;
        battleField.Destroy();
        actorPoolMgr.Destroy();
    }

    private void Init_MapFight(ulong battleId)
    {
        if (mapFight == null)
        {
            mapFight = MapFight.GetInstance();
            mapFight.MapInit(battleId, MapData.GetInstance().mapId);
        }
    }

    private void Dispose_MapFight()
    {
        mapFight.Tell(static map => map.CloseMap());
        mapFight = null;
    }
}
