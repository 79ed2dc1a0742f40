using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Pools;
using Vantor.Battle.Processing;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <summary>The world of one battle: its systems, in the order in which they run, and its field.</summary>
internal sealed class BattleWorld
{
    private readonly EntityWorld world = new();

    /// <summary>The entity with the data of the field, such as the clock.</summary>
    private Entity battleField;

    /// <summary>The entity with the pools of models.</summary>
    private Entity actorPoolMgr;

    /// <summary>The scene with the islands; null in battles of developer tools.</summary>
    private MapFight? mapFight;

    /// <summary>Systems that run once for each logic frame, when the server has confirmed it.</summary>
    public SystemGroup? serverSystems { get; private set; }

    /// <summary>Systems that run with every tick, even while the battle waits for the server.</summary>
    public SystemGroup? runtimeSystems { get; private set; }

    /// <summary>Whether the field exists, so that players can be added.</summary>
    public bool HasBattlefield => battleField.IsAlive;

    /// <summary>The actions that will be shown in later frames.</summary>
    public Comp_TriggerMgr? comp_TriggerMgr { get; private set; }

    /// <summary>The clock of the battle.</summary>
    public Comp_FrameScheduler? comp_FrameScheduler { get; private set; }

    /// <summary>The connection to the battle rules.</summary>
    public Comp_MsgLogic? comp_MsgLogic { get; private set; }

    /// <summary>The entities by their mark ids.</summary>
    public MarkedEntities Marks { get; } = new();

    public Entity NewEntity() => world.NewEntity();

    public SystemGroup NewSystems() => new(world);

    /// <summary>Creates the field and all systems, with a clock that doesn't run yet.</summary>
    /// <param name="onTick">Called in each tick, with its number and its length in milliseconds.</param>
    /// <param name="onLogicFrame">Called in each logic frame, with its number and its length in milliseconds.</param>
    public void ECSWorld_Initial(Comp_DataMgr data, Action<int, int> onTick, Action<int, int> onLogicFrame)
    {
        var root = new SceneObject("BattleField_Entity");
        var clock = new Sys_FrameScheduler();
        serverSystems = NewSystems().Inject(data);
        AddServerSystems(serverSystems);
        runtimeSystems = NewSystems().Inject(data).Inject(Marks);
        AddRuntimeSystems(runtimeSystems, clock);
        if (data.Kind.IsInsidePanel)
        {
            runtimeSystems.Add(new Sys_CameraFollow()); // a second camera, which films the battle for a panel
        }
        Init_BattleField(data.battleID, root);
        Comp_FrameScheduler.Register_Internal_TimeTick(onTick);
        Comp_FrameScheduler.Register_Action_TimeTick(onLogicFrame);

        root.AddComponent<MonoScheduler>().onUpdate = clock.OnUpdate;
        if (data.Kind.Process != E_ProcessType.Editor)
        {
            Init_MapFight(data.battleID);
        }
        serverSystems.Init();
        runtimeSystems.Init();
    }

    public void RunTick() => runtimeSystems?.Run();

    public void RunLogicFrame() => serverSystems?.Run();

    public void Dispose_BattleField()
    {
        comp_FrameScheduler?.Reset();
        comp_MsgLogic?.Reset();
        comp_TriggerMgr?.Reset();
        (comp_FrameScheduler, comp_MsgLogic, comp_TriggerMgr) = (null, null, null);
        battleField.Destroy();
        actorPoolMgr.Destroy();
    }

    /// <summary>Closes the scene with the islands.</summary>
    public void Dispose_MapFight()
    {
        mapFight.IfThere(static map => map.CloseMap());
        mapFight = null;
    }

    public void ECSWorld_Destroy()
    {
        runtimeSystems?.Destroy();
        serverSystems?.Destroy();
        world.Clear();
        Tween.DropManual(); // ends the battle's tweens, which would otherwise continue in the next battle
    }

    private void Init_BattleField(ulong battleId, SceneObject root)
    {
        battleField = BattleScheduler.NewEntityWith<Comp_ActorNode>(E_Entity.Mgr, out _, out var actor);
        actor.InitTrans();
        actor.actorTrans.SetUTransform(root.Transform);
        comp_TriggerMgr = battleField.Add<Comp_TriggerMgr>();
        comp_FrameScheduler = battleField.Add<Comp_FrameScheduler>();
        comp_FrameScheduler.ActionFps = 0;
        comp_MsgLogic = battleField.Add<Comp_MsgLogic>();
        comp_MsgLogic.BattleID = battleId;
        battleField.Add<Comp_Operation>();

        actorPoolMgr = BattleScheduler.NewEntityWith<Comp_ActorPoolMgr>(E_Entity.Mgr, out _, out var pools);
        pools.poolTransform = new SceneObject("ActorPoolMgr_Entity", new Transform(), root.Transform).Transform;
    }

    private void Init_MapFight(ulong battleId)
    {
        mapFight = MapFight.GetInstance();
        mapFight.MapInit(battleId, MapData.GetInstance().mapId);
    }

    private static void AddServerSystems(SystemGroup systems)
    {
        systems.Add(Sys_PluginBattle.singleton);
        systems.Add(new Sys_TriggerMgr());
    }

    private static void AddRuntimeSystems(SystemGroup systems, Sys_FrameScheduler clock)
    {
        systems.Add(Sys_DataMgr.singleton);
        systems.Add(clock);
        systems.Add(Sys_BevAgent.singleton);
        systems.Add(new InternalProcessSys());

        // Each of these systems carries out one kind of IBattleAction.
        systems.Add(new ProcessingSys_Start_End());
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
        systems.Add(new ProcessingSys_ReleaseMagic());
        systems.Add(new ProcessingSys_Movement());
        systems.Add(new ProcessingSys_RefreshPlayerHP());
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
}
