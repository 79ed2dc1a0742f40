using R3;
using Vantor.Battle;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;

namespace Vantor.DevTools.Behaviours;

/// <summary>Plays the behaviours of heroes on a battlefield without the battle rules, once or in a loop, and at different speeds.</summary>
public sealed partial class BevViewer : SkillGraphRunner
{
    /// <summary>Id in the battle (mark id) of the hero who plays the behaviour.</summary>
    public const int Caster = 1;

    /// <summary>Id in the battle (mark id) of the hero at whom the behaviour is aimed.</summary>
    public const int Recipient = 2;

    // Keys of the viewer's values in the flow, the dictionary that the nodes of a running behaviour share.
    internal const string EndCallback = "OnChainOver"; // the callback for the end of the behaviour

    private const string _remaining = "Remaining"; // the number of nodes that are playing
    private const string _temporaryPrefix = "Passing "; // followed by the name of an entity that disappears by itself
    private const string _stopped = "Stopped"; // true if the behaviour was stopped before its end

    /// <summary>The agent that plays the behaviour as in a battle; null if none is playing.</summary>
    private Comp_BevAgent? comp_BevAgent;
    private IDisposable? _repeatTimer;
    private int frameFactor;

    /// <summary>Whether <see cref="Stop"/> is running. The behaviour's end is then not reported.</summary>
    private bool _isStopping;

    /// <summary>Whether a behaviour starts again one second after its end.</summary>
    public bool loop { get; set; }

    /// <summary>The number of the battle's next logic frame, in which <see cref="GetEntity"/> can begin to create an entity.</summary>
    public int NextFPS => BattleScheduler.singleton.NextAFPS;

    /// <summary>
    /// The speed of the battle, as a <see cref="GameSpeed"/>. Setting the last value again does nothing, even if a pause has
    /// changed the speed.
    /// </summary>
    public int GameFrameFactor
    {
        get => frameFactor;
        set
        {
            if (frameFactor != value)
            {
                frameFactor = value;
                BattleScheduler.singleton.ChangeGameSpeed((GameSpeed)value);
            }
        }
    }

    /// <summary>Counts a node that starts playing.</summary>
    public static void Increase(Dictionary<string, object?> flow) => flow[_remaining] = GetRemianCount(flow) + 1;

    /// <summary>Returns how many nodes are still playing.</summary>
    public static int GetRemianCount(Dictionary<string, object?> flow) => InternalProcessSys.ReadParameter<int>(flow, _remaining);

    /// <summary>Counts a node that has ended. After the last node, reports the end of the behaviour.</summary>
    public static void Decrease(Dictionary<string, object?> flow)
    {
        flow[_remaining] = GetRemianCount(flow) - 1;
        if (GetRemianCount(flow) > 0)
        {
            return;
        }
        var leftovers = InternalProcessSys.GetEntityDic(flow)!.Keys.Where(name => !flow.ContainsKey(_temporaryPrefix + name)).ToArray();
        if (leftovers.Length > 0 && !flow.ContainsKey(_stopped))
        {
            Log.Error($"当前表现链有实体未设置销毁，请检查当前链中配置的实体名称！，实体名称：{string.Concat(leftovers.Select(static name => $"{name}, "))}"); // "The behaviour leaves entities that it doesn't destroy."
        }
        (flow.GetValueOrDefault(EndCallback) as Action<bool>)?.Invoke(leftovers.Length == 0);
    }

    /// <summary>Marks a behaviour as stopped, so that entities it leaves behind are no error.</summary>
    internal static void MarkStopped(Dictionary<string, object?> flow) => flow[_stopped] = true;

    /// <summary>Marks an entity that disappears by itself. Such an entity can outlast the behaviour without an error.</summary>
    internal static void MarkTemporary(Dictionary<string, object?> flow, string name) => flow[_temporaryPrefix + name] = true;

    /// <summary>Starts a new battle with an empty field.</summary>
    public void Reset()
    {
        Stop();
        BattleScheduler.singleton.FinishBattle(onFinish: null);
        BattleScheduler.singleton.Begin_EditorBattle();
    }

    /// <summary>Pauses or resumes the battle. After a pause, the speed is always normal.</summary>
    public void Pause(bool isPaused) => BattleScheduler.singleton.ChangeGameSpeed(isPaused ? GameSpeed._0X : GameSpeed.Normal);

    /// <summary>Stops the behaviour. It isn't repeated, even if <see cref="loop"/> is set.</summary>
    public void Stop()
    {
        _repeatTimer?.Dispose();
        _repeatTimer = null;
        _isStopping = true;
        StopBehaviour(isSuccess: false);
        _isStopping = false;
        if (comp_BevAgent != null)
        {
            comp_BevAgent.onEnd = null;
            comp_BevAgent.status = E_BevAgentStatus.INTERRUPT;
            comp_BevAgent = null;
        }
    }

    /// <summary>Selects a behaviour, for example that of a skill, and removes the entities that were left on the field.</summary>
    /// <param name="categoryGraph">The graph with all behaviours of a category.</param>
    /// <param name="head">The node in this graph at which the selected behaviour begins.</param>
    public void ChangeCategorySkill(BevFlowScript categoryGraph, SkillStartEvent head)
    {
        if (graph != categoryGraph || categoryGraph.primeNode != head)
        {
            graph = categoryGraph;
            categoryGraph.primeNode = head;
            Destroy_InEditor(callback: null, clear: false);
        }
    }

    /// <summary>Plays the selected behaviour as in a battle. Nodes that need a duration or a target position from the battle get 0 instead.</summary>
    /// <param name="onEnd">Called at the end, unless the behaviour is repeated or stopped. The argument says whether it was played to its end.</param>
    public void ShowSkillBevChain(Action<bool>? onEnd = null)
    {
        if (graph?.primeNode is not { } head || SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(graph.category, head.Bev.BevID) is not { } chain)
        {
            return;
        }
        var agent = Sys_BevAgent.Play(chain, Caster, [Recipient], onEnd: (_, isSuccess) =>
        {
            comp_BevAgent = null; // this agent has ended, and another behaviour will reuse the object
            RepeatOrEnd(() => ShowSkillBevChain(onEnd), onEnd, isSuccess);
        });
        comp_BevAgent = agent.status == E_BevAgentStatus.CLOSED ? null : agent; // a closed agent has already ended
    }

    /// <summary>Plays the selected behaviour node by node, to test its graph. All conditions count as true.</summary>
    /// <param name="onEnd">
    /// Called at the end, unless the graph is repeated or stopped. False means that the behaviour has left entities that it should have destroyed.
    /// </param>
    public void ShowGraph(Action<bool>? onEnd = null) => StartBehaviour(isSuccess =>
    {
        if (!_isStopping)
        {
            StopBehaviour(isSuccess);
            RepeatOrEnd(() => ShowGraph(onEnd), onEnd, isSuccess);
        }
    });

    /// <summary>Creates a hero, a building or another entity on the field.</summary>
    /// <param name="bFps">Logic frame in which the creation begins. It ends in the logic frame <paramref name="eFps"/>.</param>
    /// <param name="side">The side behind the entity: with Left, the entity looks to the right. Middle counts as Right.</param>
    public void GetEntity(
        E_Entity kind, int markId, int playerId, int bFps, int eFps, int tableId, Vector3 position, int level,
        Action<FinishedCallBackParams>? onFinished = null, E_Direction side = E_Direction.Middle)
    {
        var cell = position / GridMath.gridSize.X;
        level = kind == E_Entity.Build ? Math.Max(level, 1) : level;
        BattleScheduler.AddTriggerAction(new TriggerData_Create(markId, bFps, eFps, new()
        {
            eFunction = kind,
            markID = markId,
            playerID = playerId,
            gridPos = ((int)cell.X, (int)cell.Z),
            tblID = tableId,
            level = level,
            eMarchingType = E_MarchingType.Ground,
            eDir = side,
            eCampSide = E_CampSide.Player_Side,
            hp = new(100, 100),
            enable = true,
            model = () => Sys_ActorPoolMgr.GetPool(tableId, kind, level: level)?.Rent().Transform,
            onFinished = onFinished,
        }));
    }

    protected override void Created() => BattleScheduler.singleton.Begin_EditorBattle();

    protected override void Destroyed()
    {
        Stop();
        base.Destroyed();
        BattleScheduler.singleton.FinishBattle(onFinish: null);
    }

    /// <summary>Plays the behaviour again after a second if <see cref="loop"/> is set. Otherwise, reports its end.</summary>
    private void RepeatOrEnd(Action repeat, Action<bool>? onEnd, bool isSuccess)
    {
        if (loop)
        {
            _repeatTimer = Observable.Timer(TimeSpan.FromSeconds(1)).Subscribe(_ => repeat());
        }
        else
        {
            onEnd?.Invoke(isSuccess);
        }
    }

    /// <summary>Removes running behaviours, effects, islands, and buildings with their plots. Heroes stay.</summary>
    /// <param name="callback">Called when everything has been removed. Not called if the battle ends first.</param>
    /// <param name="clear">Whether to remove static entities, too, such as the camera.</param>
    private static void Destroy_InEditor(Action? callback, bool clear)
    {
        if (BattleScheduler.singleton.ECombatPhase == E_CombatPhase.Exit)
        {
            return;
        }
        // An Actor is an effect or a missile, a Home an island. A Plot is removed together with the buildings on it.
        E_Entity[] kinds = [E_Entity.Event, E_Entity.BevAgent, E_Entity.Actor, E_Entity.Plot, E_Entity.Home, E_Entity.UIElement, .. clear ? [E_Entity.Static] : (ReadOnlySpan<E_Entity>)[]];
        var entities = kinds.SelectMany(Sys_DataMgr.Get_AllEntity).Select(static entity => entity.Get<Comp_Entity>()!.MarkID).ToArray();
        var remaining = entities.Length;
        BattleScheduler.NewEventEntityWith<CompEvent_DestroyEntity>().structs.AddRange(entities.Select(markId => new Struct_DestroyEntity { markID = markId, onFinished = _ => remaining-- }));
        Comp_FrameScheduler.Register_BuildIn_Tick(ClearMessagesWhenRemoved);

        void ClearMessagesWhenRemoved(float seconds, float realSeconds)
        {
            var isBattleOver = BattleScheduler.singleton.ECombatPhase == E_CombatPhase.Exit;
            if (remaining > 0 && !isBattleOver)
            {
                return;
            }
            Comp_FrameScheduler.UnRegister_BuildIn_Tick(ClearMessagesWhenRemoved);
            if (!isBattleOver)
            {
                BattleMessageEnum.Clear(); // empties the pools of messages, as after a battle
                callback?.Invoke();
            }
        }
    }
}
