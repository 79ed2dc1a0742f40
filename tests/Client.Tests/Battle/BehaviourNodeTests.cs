using R3;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Data.Scheme.Info.Bev;
using static Vantor.Tests.Battle.PracticeField;

namespace Vantor.Tests.Battle;

/// <summary>Tests the nodes of behaviours. A node does something, such as shaking the camera, and then starts the nodes that follow.</summary>
public sealed class BehaviourNodeTests : IDisposable
{
    /// <summary>Id for behaviours that belong to no unit.</summary>
    private const int _noUnit = 0;

    private readonly TestGame _game = TestGame.Playing();
    private readonly PracticeField _field;

    public BehaviourNodeTests() => _field = new(_game);

    public void Dispose() => _game.Dispose();

    /// <summary>Two nodes compare the behaviour's speed, 3, with 2 and with 5. Only the branch whose condition is true continues.</summary>
    [Fact]
    public void Behaviour_can_branch_on_conditions()
    {
        const int compareValues = 1; // a function of ConditionBranch
        var heard = HearEvents();
        var greaterThan = new Ref { Name = "conditionEnum", Value = "Greater" };
        Sys_BevAgent.Play(Chain([1, 2],
            Node(1, E_NodeType.ConditionBranch, compareValues, [3], greaterThan, new() { Name = "parameter", ID = 5 }, new() { Name = "conditionValue", Value = "2" }),
            Node(2, E_NodeType.ConditionBranch, compareValues, [4], greaterThan, new() { Name = "parameter", ID = 5 }, new() { Name = "conditionValue", Value = "5" }),
            EventNode(3, "more than 2"),
            EventNode(4, "more than 5"),
            new ActionNode { ID = 5, value = new() { KeyName = "ChainSpd" } }), _noUnit, speed: 3); // node 5 has the value to compare: the behaviour's speed
        _game.Pass(0.3);
        Assert.Equal(["more than 2"], heard);
    }

    /// <summary>The first node stores as "hit" where a line meets the target's model. The second node moves the unit there.</summary>
    [Fact]
    public void Nodes_move_rotate_scale_and_hide_a_unit()
    {
        var (mover, target) = (_field.AddHero(60, 60), _field.AddHero(70, 60));
        var body = Find(target).Get<Comp_ActorNode>()!.MovableModel!;
        body.Owner.AddComponent<BoxCollider>().Size = new Vector3(2) / body.WorldScale; // the line meets it 1 in front of the target
        Sys_BevAgent.Play(Chain([1],
            Node(1, E_NodeType.RayCastPos, 0, [2], new() { Name = "recipient", Value = "Recipient" }, new Ref { Name = "fromPoint", Value = "Bottom" }, new Ref { Name = "toPoint", Value = "Bottom" }, new Ref { Name = "outName", Value = "hit" }),
            Node(2, E_NodeType.SetPosition, (int)E_PositionType.ByOverlay, [3], new Ref { Name = "value", ID = 9 }), // the new position is the value of node 9
            Node(3, E_NodeType.SetPosition, (int)E_PositionType.ByAdd, [4], new Ref { Name = "value", Value = "-2, 0, 1.5" }),
            Node(4, E_NodeType.SetRotation, (int)E_RotationType.ByTurnTo, [5], new() { Name = "turnTo", Value = "Recipient" }, new Ref { Name = "turnTime", Value = "0.1" }),
            Node(5, E_NodeType.SetScale, (int)E_ScaleType.ByVector3, [6], new Ref { Name = "scale", Value = "(2,3,2)" }),
            Node(6, E_NodeType.Enable, 0, [-1], new Ref { Name = "enable", Value = "False" }),
            new ActionNode { ID = 9, value = new() { KeyName = "hit" } }), mover, [target]); // reads what was stored as "hit"
        _game.Pass(1);

        var transform = Find(mover).Get<Comp_ActorNode>()!.actorTrans;
        Assert.Equal(PositionOf(Find(target)) + new Vector3(-3, 0, 1.5f), transform.Pos);
        Assert.Equal(Vector3.Normalize(new Vector3(3, 0, -1.5f)).X, transform.uTransform!.Forward.X, 0.01f);
        Assert.Equal(new Vector3(2, 3, 2), transform.Scale);
        Assert.False(transform.IsActive);
    }

    /// <summary>
    /// Parameters with "cast" belong to the effect at the attacker, those with "rec" to the effect at the target. The effect at the target appears when
    /// the strike hits, after the time "duration".
    /// </summary>
    [Fact]
    public void Melee_effects_appear_at_the_attacker_and_the_target()
    {
        // Ids of effects.
        const int flames = 3017;
        const int dust = 3010;
        var (fighter, target) = (_field.AddHero(60, 60), _field.AddHero(61, 60));
        var position = PositionOf(Find(target));
        bool? hasSucceeded = null; // null until the behaviour has ended
        Sys_BevAgent.Play(Chain([1], Node(1, E_NodeType.MeleeAtk, 0, [-1],
            new() { Name = "castTblID", Value = $"{flames}" }, new() { Name = "castDestroyTime", Value = "0.4" }, new() { Name = "duration", Value = "0.3" },
            new() { Name = "recOwner", Value = "Recipient" }, new() { Name = "recTblID", Value = $"{dust}" }, new() { Name = "recDestroyTime", Value = "0.4" })),
            fighter, [target], onEnd: (_, isSuccess) => hasSucceeded = isSuccess);
        _game.Pass(0.2);
        // Only the attacker's effect is visible, and the behaviour hasn't ended yet.
        Assert.Equal((1, 0, null), (VisibleEffects(flames).Count(), VisibleEffects(dust).Count(), hasSucceeded));
        BattleScheduler.NewEventEntityWith<CompEvent_SetPosition>().structs.Add(new() { markID = target, value = new(0, 0, 30) }); // moves the target away
        _game.Pass(0.4);
        Assert.Equal((0, true), (VisibleEffects(flames).Count(), hasSucceeded));
        Assert.InRange(Vector3.Distance(position, Assert.Single(VisibleEffects(dust)).Pos), 0, 3);
        _game.Pass(0.5);
        Assert.Equal(0, CountEffects(dust));

        static IEnumerable<ActorTrans> VisibleEffects(int effect) =>
            Sys_DataMgr.Get_AllEntity(E_Entity.Actor).Where(entity => entity.Get<Comp_Subjection>()!.tableID == effect).Select(static entity => entity.Get<Comp_ActorNode>()!.actorTrans).Where(static actor => actor.IsActive);
    }

    /// <summary>The shaking must end after its duration, even if its animation is longer.</summary>
    [Fact]
    public void Camera_shakes_with_the_highest_priority_and_then_stops()
    {
        var camera = Camera.Main!.Owner.GetComponent<Animator>()!;
        Shake(priority: 3, duration: 0.3f, width: 2); // 3 is a higher priority than 4
        Shake(priority: 4, duration: 5, width: 3);
        _game.Pass(0.2);
        Assert.Equal(("Shake", 2), (camera.State.Name, camera.GetFloat("_x")));
        _game.Pass(0.4);
        Assert.Equal("Still", camera.State.Name);

        static void Shake(int priority, float duration, int width) => Sys_BevAgent.Play(Chain([1], Node(1, E_NodeType.CamMotion, 0, [-1], new() { Name = "priority", Value = $"{priority}" },
            new() { Name = "duration", Value = $"{duration}" }, new() { Name = "axis_X", Value = $"{width}" }, new() { Name = "animSpeed", Value = "1" })), _noUnit);
    }

    [Fact]
    public void Animation_triggers_its_events_in_time()
    {
        var fighter = _field.AddVisibleHero();
        _game.Pass(2);
        var heard = HearEvents();
        var strike = Node(1, E_NodeType.DTAnimation, (int)E_AnimState.Skill, [4], new() { Name = "trigger", Value = "_atk" }, new() { Name = "hashID", Value = "Attack" }, new() { Name = "eventSet", Value = "0.2;0.7" });
        strike.NextList.AddRange([new() { NextIDs = [2] }, new() { NextIDs = [3] }]); // node 2 follows at 0.2 of the animation, node 3 at 0.7, and node 4 at the end
        Sys_BevAgent.Play(Chain([1], strike, EventNode(2, "blow"), EventNode(3, "back"), EventNode(4, "end")), fighter);
        _game.Pass(0.2);
        Assert.Empty(heard.Except(["blow"]));
        _game.Pass(1);
        Assert.Equal(["blow", "back", "end"], heard);
    }

    [Fact]
    public void Behaviour_with_a_missing_interrupt_node_runs_none_of_its_interrupt_nodes()
    {
        var heard = HearEvents();
        const int missingNode = -5;
        var chain = Chain([1], Node(1, E_NodeType.Delay, 0, [missingNode], new Ref { Name = "delayTime", Value = "0.1" }), EventNode(2, "tick"), EventNode(3, "interrupted"));
        (chain.bev.TickIDs, chain.bev.InterruptIDs) = ([2], [3, 4]); // there is no node 4
        var ends = new List<(E_BevAgentStatus, bool)>();
        var agent = Sys_BevAgent.Play(chain, _noUnit, onEnd: (ended, isSuccess) => ends.Add((ended.status, isSuccess)));
        _game.Pass(0.3);
        Assert.Empty(ends); // a behaviour with interrupt nodes runs until it is interrupted
        Sys_BevAgent.singleton.Tick(agent);
        _game.Pass(0.1);
        agent.status = E_BevAgentStatus.INTERRUPT;
        _game.Pass(0.1);
        Assert.Equal(["tick"], heard);
        Assert.Equal([(E_BevAgentStatus.INTERRUPT, false)], ends);
    }

    [Fact]
    public void Behaviour_fails_if_a_parameter_was_never_set()
    {
        var ends = new List<(E_BevAgentStatus, bool)>();
        var eventName = new Ref { Name = "eventName", ID = 2 }; // the value of node 2
        Sys_BevAgent.Play(Chain([1], Node(1, E_NodeType.PostEvent, 0, [-1], eventName), new ActionNode { ID = 2, value = new() { KeyName = "neverSet" } }), _noUnit,
            onEnd: (ended, isSuccess) => ends.Add((ended.status, isSuccess)));
        _game.AcceptError();
        Assert.Equal((E_BevAgentStatus.RUNNING, false), ends[^1]); // the end is reported before the status changes
    }

    /// <summary>Returns a list to which the names of all further events of behaviours are added.</summary>
    private static List<string> HearEvents()
    {
        var names = new List<string>();
        MessageBroker.Default.Receive<BattleMessageEnum.BevMessage>().Subscribe(message => names.Add(message.msgName));
        return names;
    }

    /// <summary>Returns a new behaviour that begins with some of its nodes.</summary>
    private static BevChain Chain(List<int> starts, params ActionNode[] nodes) =>
        new() { bev = new Bev { BevID = 1, StartIDs = starts }, nodes = nodes.ToDictionary(static node => node.ID) };

    /// <summary>Returns a node of a behaviour.</summary>
    /// <param name="function">Which function of the action is called; 0 for the first or only one.</param>
    /// <param name="next">The nodes that follow; -1 ends the path.</param>
    private static ActionNode Node(int id, E_NodeType action, int function, List<int> next, params List<Ref> parameters) =>
        new() { ID = id, Action = (int)action, NodeType = function, NextList = [new() { NextIDs = next }], RefList = parameters };

    /// <summary>Returns a node that sends an event, and ends its path.</summary>
    private static ActionNode EventNode(int id, string name) => Node(id, E_NodeType.PostEvent, 0, [-1], new Ref { Name = "eventName", Value = name });
}
