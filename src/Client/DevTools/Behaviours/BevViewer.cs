using R3;
using Vantor.Battle;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;

namespace Vantor.DevTools.Behaviours;

/// <summary>Plays the behaviours of heroes in a battle without rules, again and again, slower or faster.</summary>
public sealed class BevViewer : SkillGraphRunner
{
    /// <summary>The marks of the two heroes on the field.</summary>
    public const int Caster = 1;
    public const int Recipient = 2;

    /// <summary>Seconds from a blow until it strikes.</summary>
    public const float Duration = 1;

    internal const string OnChainOver = "OnChainOver";

    private const string _remaining = "Remaining";
    private const string _passing = "Passing ";
    private const string _abandoned = "Abandoned";

    private Comp_BevAgent? comp_BevAgent;
    private IDisposable? _again;
    private int frameFactor;
    private bool _isPaused;

    /// <summary>What has ended plays again a second later.</summary>
    public bool loop { get; set; }

    /// <summary>Where spells strike.</summary>
    public static Vector3 TargetPos => Sys_DataMgr.Get_Entity(Recipient, E_Entity.eNull).Get<Comp_ActorNode>()?.actorTrans.Pos ?? default;

    public int NextFPS => BattleScheduler.singleton.NextAFPS;

    /// <summary>A <see cref="GameSpeed"/>.</summary>
    public int GameFrameFactor
    {
        get => frameFactor;
        set
        {
            frameFactor = value;
            SetSpeed();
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
        BattleScheduler.singleton.OpenEditorBattle();
        GameFrameFactor = frameFactor;
    }

    /// <summary>A speed that is chosen meanwhile counts afterwards.</summary>
    public void Pause(bool isPaused)
    {
        _isPaused = isPaused;
        SetSpeed();
    }

    /// <summary>What was stopped isn't repeated.</summary>
    public void Stop()
    {
        _again?.Dispose();
        _again = null;
        StopBehaviour();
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
            Destroy_InEditor();
        }
    }

    /// <summary>As the battle would play it.</summary>
    /// <param name="onEnd">Not told of one that is repeated.</param>
    public void ShowSkillBevChain(Action<bool>? onEnd = null)
    {
        if (graph?.primeNode is not { } head || SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(graph.category, head.Bev.BevID) is not { } chain)
        {
            return;
        }
        comp_BevAgent = Sys_BevAgent.Play(chain, Caster, [Recipient], [Duration], TargetPos, onEnd: (_, isSuccess) =>
        {
            comp_BevAgent = null; // it will serve others
            End(() => ShowSkillBevChain(onEnd), onEnd, isSuccess);
        });
    }

    /// <summary>As a graph: node by node.</summary>
    public void ShowGraph(Action<bool>? onEnd = null) => StartBehaviour(isSuccess =>
    {
        StopBehaviour();
        End(() => ShowGraph(onEnd), onEnd, isSuccess);
    });

    /// <summary>Puts somebody or something on the field.</summary>
    /// <param name="side">From where he has come: he looks away from it.</param>
    public void GetEntity(E_Entity kind, int markId, int playerId, Vector3 position, int tableId, int level, E_Direction side = E_Direction.Middle, Action<FinishedCallBackParams>? onFinished = null)
    {
        var place = position / GridMath.gridSize.X;
        BattleScheduler.AddTriggerAction(new TriggerData_Create(markId, NextFPS, NextFPS + 1, new()
        {
            eFunction = kind,
            markID = markId,
            playerID = playerId,
            gridPos = ((int)place.X, (int)place.Z),
            tblID = tableId,
            level = kind == E_Entity.Build ? Math.Max(level, 1) : level,
            eMarchingType = E_MarchingType.Ground,
            eDir = side,
            eCampSide = E_CampSide.Player_Side,
            hp = new(100, 100),
            enable = true,
            model = () => Sys_ActorPoolMgr.GetPool(tableId, kind)?.Rent().Transform,
            onFinished = onFinished,
        }));
    }

    public void DestroyEntity(int markId) =>
        BattleScheduler.AddTriggerAction(new TriggerData_DestroyEntity(markId, NextFPS, NextFPS + 1, new() { markID = markId }));

    protected override void Created() => BattleScheduler.singleton.OpenEditorBattle();

    protected override void Destroyed()
    {
        Stop();
        BattleScheduler.singleton.FinishBattle(null);
    }

    private void SetSpeed() => BattleScheduler.singleton.ChangeGameSpeed(_isPaused ? GameSpeed._0X : (GameSpeed)frameFactor);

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

    /// <summary>Effects and shots, but not the heroes.</summary>
    private static void Destroy_InEditor()
    {
        foreach (var thing in Sys_DataMgr.Get_AllEntity(E_Entity.Actor))
        {
            Vantor.Battle.Processing.ProcessingSys_DestroyEntity.Order(thing.Get<Comp_Entity>()!.MarkID);
        }
    }
}
