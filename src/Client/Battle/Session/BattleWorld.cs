using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Pools;
using Vantor.Battle.Processing;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <summary>The world of one battle: what works in it, in which order, and the field on which it is seen.</summary>
internal sealed class BattleWorld
{
    private readonly EntityWorld _entities = new();
    private Entity _field;
    private Entity _pools;
    private MapFight? _map;

    /// <summary>They run once for each logic frame.</summary>
    public SystemGroup? ServerSystems { get; private set; }

    /// <summary>They run with every client tick, whether the battle goes on or waits for the others.</summary>
    public SystemGroup? RuntimeSystems { get; private set; }

    /// <summary>Players can be put on the field.</summary>
    public bool IsOpen => _field.IsAlive;

    public Comp_TriggerMgr? Triggers { get; private set; }

    public Comp_FrameScheduler? Clock { get; private set; }

    public Comp_MsgLogic? Logic { get; private set; }

    public MarkedEntities Marks { get; } = new();

    public Entity NewEntity() => _entities.NewEntity();

    public SystemGroup NewSystems() => new(_entities);

    public void ECSWorld_Initial(Comp_DataMgr data, Action<int, int> onTick, Action<int, int> onLogicFrame)
    {
        var root = new SceneObject("BattleField_Entity");
        var clock = new Sys_FrameScheduler();
        ServerSystems = NewSystems().Inject(data);
        AddServerSystems(ServerSystems);
        RuntimeSystems = NewSystems().Inject(data).Inject(Marks);
        AddRuntimeSystems(RuntimeSystems, clock);
        if (data.Kind.IsPicture)
        {
            RuntimeSystems.Add(new Sys_CameraFollow());
        }
        Init_BattleField(data.battleID, root);
        Comp_FrameScheduler.Register_Internal_TimeTick(onTick);
        Comp_FrameScheduler.Register_Action_TimeTick(onLogicFrame);

        root.AddComponent<MonoScheduler>().onUpdate = clock.OnUpdate;
        if (data.Kind.Process != E_ProcessType.Editor)
        {
            _map = MapFight.GetInstance();
            _map.MapInit(data.battleID, MapData.GetInstance().mapId);
        }
        ServerSystems.Init();
        RuntimeSystems.Init();
    }

    public void RunTick() => RuntimeSystems?.Run();

    public void RunLogicFrame() => ServerSystems?.Run();

    public void ECSWorld_Destroy()
    {
        Clock = null;
        Logic = null;
        Triggers = null;
        _field.Destroy();
        _pools.Destroy();
        _map.Tell(static map => map.CloseMap());
        RuntimeSystems?.Destroy();
        ServerSystems?.Destroy();
        _entities.Clear();
        Tween.DropManual(); // the camera outlives the battle, and would go on moving in the next one
    }

    private void Init_BattleField(ulong battleId, SceneObject root)
    {
        _field = BattleScheduler.NewEntityWith<Comp_ActorNode>(E_Entity.Mgr, out _, out var actor);
        actor.InitTrans();
        actor.actorTrans.SetUTransform(root.Transform);
        Triggers = _field.Add<Comp_TriggerMgr>();
        Clock = _field.Add<Comp_FrameScheduler>();
        Clock.ActionFps = 0;
        Logic = _field.Add<Comp_MsgLogic>();
        Logic.BattleID = battleId;
        _field.Add<Comp_Operation>();

        _pools = BattleScheduler.NewEntityWith<Comp_ActorPoolMgr>(E_Entity.Mgr, out _, out var pools);
        pools.poolTransform = new SceneObject("ActorPoolMgr_Entity", new Transform(), root.Transform).Transform;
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
