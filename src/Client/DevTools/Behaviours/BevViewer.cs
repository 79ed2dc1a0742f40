using System.Collections;
using R3;
using Vantor.Battle;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;
using Vantor.Controller.Loading;

namespace Vantor.DevTools.Behaviours;

/// <summary>Plays the behaviours of heroes in a battle without rules, again and again, slower or faster.</summary>
public sealed partial class BevViewer : SkillGraphRunner
{
    /// <summary>The marks of the two heroes on the field.</summary>
    public const int Caster = 1;
    public const int Recipient = 2;

    internal const string OnChainOver = "OnChainOver";

    private const string _remaining = "Remaining";
    private const string _passing = "Passing ";
    private const string _abandoned = "Abandoned";

    private Comp_BevAgent? comp_BevAgent;
    private IDisposable? _again;
    private int frameFactor;
    private bool _isStopping;

    /// <summary>What has ended plays again a second later.</summary>
    public bool loop { get; set; }

    public int NextFPS => BattleScheduler.singleton.NextAFPS;

    /// <summary>A <see cref="GameSpeed"/>. The one that was chosen last isn't set again.</summary>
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

    /// <summary>One more node plays.</summary>
    public static void Increase(Dictionary<string, object?> flow) => flow[_remaining] = GetRemianCount(flow) + 1;

    public static int GetRemianCount(Dictionary<string, object?> flow) => InternalProcessSys.ReadParameter<int>(flow, _remaining);

    /// <summary>One has ended. After the last, nothing that the behaviour has made should be left.</summary>
    public static void Decrease(Dictionary<string, object?> flow)
    {
        flow[_remaining] = GetRemianCount(flow) - 1;
        if (GetRemianCount(flow) > 0)
        {
            return;
        }
        var left = InternalProcessSys.GetEntityDic(flow)!.Keys.Where(name => !flow.ContainsKey(_passing + name)).ToArray();
        if (left.Length > 0 && !flow.ContainsKey(_abandoned))
        {
            Log.Error($"当前表现链有实体未设置销毁，请检查当前链中配置的实体名称！，实体名称：{string.Concat(left.Select(static name => $"{name}, "))}");
        }
        (flow.GetValueOrDefault(OnChainOver) as Action<bool>)?.Invoke(left.Length == 0);
    }

    /// <summary>It was stopped: what it leaves behind isn't its fault.</summary>
    internal static void Abandon(Dictionary<string, object?> flow) => flow[_abandoned] = true;

    /// <summary>It goes by itself, after a while.</summary>
    internal static void MarkPassing(Dictionary<string, object?> flow, string name) => flow[_passing + name] = true;

    /// <summary>Begins with an empty field.</summary>
    public void Reset()
    {
        Stop();
        BattleScheduler.singleton.FinishBattle(null);
        BattleScheduler.singleton.Begin_EditorBattle();
    }

    /// <summary>Loads the design tables again, and with them all behaviours. The battle goes on.</summary>
    /// <param name="loaded">Called when that is done.</param>
    public void Reload(Action? loaded)
    {
        BevListMgr.BevChains.Clear();
        BevListMgr.CommonBevChains.Clear();
        StartRoutine(ExecuteLoad());

        IEnumerator ExecuteLoad()
        {
            yield return Loading_GameData.LoadTables();
            loaded?.Invoke();
        }
    }

    /// <summary>Afterwards time passes as usual, whatever was chosen before.</summary>
    public void Pause(bool isPaused) => BattleScheduler.singleton.ChangeGameSpeed(isPaused ? GameSpeed._0X : GameSpeed.Normal);

    /// <summary>What was stopped isn't repeated.</summary>
    public void Stop()
    {
        _again?.Dispose();
        _again = null;
        _isStopping = true;
        StopBehaviour(false);
        _isStopping = false;
        if (comp_BevAgent != null)
        {
            comp_BevAgent.onEnd = null;
            comp_BevAgent.status = E_BevAgentStatus.INTERRUPT;
            comp_BevAgent = null;
        }
    }

    /// <summary>Chooses a behaviour. What the last one has left goes.</summary>
    public void ChangeCategorySkill(BevFlowScript category, SkillStartEvent head)
    {
        if (graph != category || category.primeNode != head)
        {
            graph = category;
            category.primeNode = head;
            Destroy_InEditor(null, clear: false);
        }
    }

    /// <summary>As the table has it. It isn't told how long a blow takes, nor where it strikes.</summary>
    /// <param name="onEnd">Not told of one that is repeated.</param>
    public void ShowSkillBevChain(Action<bool>? onEnd = null)
    {
        if (graph?.primeNode is not { } head || SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(graph.category, head.Bev.BevID) is not { } chain)
        {
            return;
        }
        var agent = Sys_BevAgent.Play(chain, Caster, [Recipient], onEnd: (_, isSuccess) =>
        {
            comp_BevAgent = null; // it will serve others
            End(() => ShowSkillBevChain(onEnd), onEnd, isSuccess);
        });
        comp_BevAgent = agent.status == E_BevAgentStatus.CLOSED ? null : agent;
    }

    /// <summary>As a graph: node by node.</summary>
    public void ShowGraph(Action<bool>? onEnd = null) => StartBehaviour(isSuccess =>
    {
        if (!_isStopping)
        {
            StopBehaviour(isSuccess);
            End(() => ShowGraph(onEnd), onEnd, isSuccess);
        }
    });

    /// <summary>Puts somebody or something on the field.</summary>
    /// <param name="bFps">The frame in which that begins; <paramref name="eFps"/> is the one in which it ends.</param>
    /// <param name="side">From where he has come: he looks away from it.</param>
    public void GetEntity(E_Entity kind, int markId, int playerId, int bFps, int eFps, int tableId, Vector3 position, int level, Action<FinishedCallBackParams>? onFinished = null, E_Direction side = E_Direction.Middle)
    {
        var place = position / GridMath.gridSize.X;
        level = kind == E_Entity.Build ? Math.Max(level, 1) : level;
        BattleScheduler.AddTriggerAction(new TriggerData_Create(markId, bFps, eFps, new()
        {
            eFunction = kind,
            markID = markId,
            playerID = playerId,
            gridPos = ((int)place.X, (int)place.Z),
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
        BattleScheduler.singleton.FinishBattle(null);
    }

    private void End(Action again, Action<bool>? onEnd, bool isSuccess)
    {
        if (loop)
        {
            _again = Observable.Timer(TimeSpan.FromSeconds(1)).Subscribe(_ => again());
        }
        else
        {
            onEnd?.Invoke(isSuccess);
        }
    }

    /// <summary>Takes away all but the heroes and buildings.</summary>
    /// <param name="callback">Told when nothing of it is left.</param>
    /// <param name="clear">Also what belongs to the field.</param>
    private static void Destroy_InEditor(Action? callback, bool clear)
    {
        if (BattleScheduler.singleton.ECombatPhase == E_CombatPhase.Exit)
        {
            return;
        }
        E_Entity[] kinds = [E_Entity.Event, E_Entity.BevAgent, E_Entity.Actor, E_Entity.Plot, E_Entity.Home, E_Entity.UIElement, .. clear ? [E_Entity.Static] : (ReadOnlySpan<E_Entity>)[]];
        var things = kinds.SelectMany(Sys_DataMgr.Get_AllEntity).Select(static thing => thing.Get<Comp_Entity>()!.MarkID).ToArray();
        var left = things.Length;
        BattleScheduler.NewEventEntityWith<CompEvent_DestroyEntity>().structs.AddRange(things.Select(thing => new Struct_DestroyEntity { markID = thing, onFinished = _ => left-- }));
        Comp_FrameScheduler.Register_BuildIn_Tick(Watch);

        void Watch(float seconds, float realSeconds)
        {
            var isBattleOver = BattleScheduler.singleton.ECombatPhase == E_CombatPhase.Exit;
            if (left > 0 && !isBattleOver)
            {
                return;
            }
            Comp_FrameScheduler.UnRegister_BuildIn_Tick(Watch);
            if (!isBattleOver)
            {
                BattleMessageEnum.Clear();
                callback?.Invoke();
            }
        }
    }
}
