using R3;
using Vantor.Battle.Components;
using Vantor.Data.Scheme.Info.BattleEvent;

namespace Vantor.Tests.Battle;

/// <summary>
/// Tests the scripted events of a dungeon, such as a unit that speaks. An event has triggers: a kind of unit appears ("Born"), dies ("Died"), or has gathered
/// more than a certain energy ("Energy").
/// </summary>
public sealed class BattleEventTests : IDisposable
{
    // Whether one of an event's triggers is enough, or all must occur.
    private const byte _any = 0;
    private const byte _all = 1;

    // Kinds of units.
    private const int _guard = 70;
    private const int _boss = 71;

    private readonly TestGame _game = TestGame.Playing();
    private readonly PracticeField _field;

    /// <summary>For each event that was sent, the marks (ids) of its units.</summary>
    private readonly List<int[]> _sent = [];

    /// <summary>The ids of the events that were sent.</summary>
    private readonly List<int> _sentIds = [];

    public BattleEventTests()
    {
        _field = new(_game);
        MessageBroker.Default.Receive<BattleMessageEnum.BattleBevEvent>().Subscribe(message =>
        {
            _sent.Add([.. message.MarkID]);
            _sentIds.Add(message.EventID);
        });
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Event_is_sent_for_the_first_unit_that_appears()
    {
        using var events = Run(When(_any, ("Born", _guard, 0), ("Died", _boss, 0)));
        ReportNewUnit(_guard, mark: 7);
        ReportNewUnit(_guard, mark: 8);
        _game.Pass(0.1);
        Assert.Equal([[7]], _sent);
    }

    [Fact]
    public void Event_can_need_all_its_triggers()
    {
        using var events = Run(When(_all, ("Born", _guard, 0), ("Died", _boss, 0)));
        ReportNewUnit(_guard, mark: 7);
        ReportNewUnit(_guard, mark: 8); // only the first guard counts
        _game.Pass(0.1);
        Assert.Empty(_sent);
        ReportDeath(_boss, mark: 9);
        _game.Pass(0.1);
        Assert.Equal([[7, 9]], _sent);
    }

    [Fact]
    public void Events_of_a_dungeon_are_sent_independently()
    {
        using var events = Run(When(_all, ("Born", _guard, 0), ("Died", _boss, 0)), When(_any, ("Born", _guard, 0)));
        ReportNewUnit(_guard, mark: 7);
        _game.Pass(0.1);
        Assert.Equal([2], _sentIds);
        ReportDeath(_boss, mark: 9);
        _game.Pass(0.1);
        Assert.Equal([2, 1], _sentIds);
    }

    [Fact]
    public void Event_can_be_sent_several_times_when_triggered_once()
    {
        var battleEvent = When(_any, ("Born", _guard, 0));
        battleEvent.TriggerCnt = 2;
        using var events = Run(battleEvent);
        ReportNewUnit(_guard, mark: 7);
        _game.Pass(0.1);
        Assert.Equal([[7], [7]], _sent);
    }

    [Fact]
    public void Event_waits_until_the_unit_has_more_than_the_given_energy()
    {
        var hero = _field.AddHero(60, 60);
        var attributes = PracticeField.Find(hero).Get<Comp_Attribute>()!;
        using var events = Run(When(_any, ("Energy", _guard, 50), ("Died", _boss, 0)));
        attributes.CurEnergy = 50;
        ReportNewUnit(_guard, hero);
        _game.Pass(0.1);
        Assert.Empty(_sent);
        attributes.CurEnergy = 51;
        _game.Pass(0.1);
        Assert.Equal([[hero]], _sent);
    }

    [Fact]
    public void Event_does_not_wait_for_the_energy_of_a_unit_that_is_gone()
    {
        using var events = Run(When(_any, ("Energy", _guard, 50)));
        ReportNewUnit(_guard, mark: -1); // no unit has this mark
        _game.Pass(0.1);
        Assert.Equal([[0]], _sent); // sent without a unit
    }

    [Fact]
    public void Event_with_an_unknown_condition_is_never_sent()
    {
        const byte unknown = 2;
        using var events = Run(When(unknown, ("Born", _guard, 0)));
        ReportNewUnit(_guard, mark: 7);
        _game.Pass(0.1);
        Assert.Empty(_sent);
    }

    [Fact]
    public void Dungeon_can_have_no_events() => new BattleEventsService(dungeonID: 5, events: null).Dispose();

    /// <summary>GetAllRef is spare code.</summary>
    [Fact]
    public void Trigger_values_are_returned_only_if_all_exist()
    {
        var parameters = When(_any, ("Energy", 72, 50)).Triggers["Energy"].Refs;
        Assert.True(BattleEventsService.GetAllRef(parameters, ["Energy", "TableID"], out var found));
        Assert.Equal(["50", "72"], found.Select(static value => value.Value));
        Assert.False(BattleEventsService.GetAllRef(parameters, ["Energy", "Health"], out _));
    }

    /// <summary>Waits for the triggers of these events, which get the ids 1, 2 and so on.</summary>
    private static BattleEventsService Run(params TriggerEvent[] events)
    {
        for (var i = 0; i < events.Length; i++)
        {
            events[i].EventID = i + 1;
        }
        return new(dungeonID: 5, new BattleEvent { TriggerEvents = events.ToDictionary(static battleEvent => battleEvent.EventID) });
    }

    /// <summary>Tells the game that a unit has appeared.</summary>
    private static void ReportNewUnit(int kind, int mark) => MessageBroker.Default.Publish(new BattleMessageEnum.OnEntityCreated { tableID = kind, markID = mark });

    private static void ReportDeath(int kind, int mark) => MessageBroker.Default.Publish(new BattleMessageEnum.OnEntityDead { tableID = kind, markID = mark });

    /// <summary>Returns an event that is sent once.</summary>
    /// <param name="condition">Whether <see cref="_any"/> or <see cref="_all"/> of the triggers must occur.</param>
    /// <param name="triggers">The name of the trigger, the kind of unit, and for "Energy", the value that the unit must exceed.</param>
    private static TriggerEvent When(byte condition, params (string Name, int Unit, int Energy)[] triggers) => new()
    {
        TriggerCnt = 1,
        Triggers = triggers.ToDictionary(static trigger => trigger.Name, trigger => new Trigger
        {
            Name = trigger.Name,
            Condition = condition,
            Refs = new() { ["TableID"] = new() { Value = $"{trigger.Unit}" }, ["Energy"] = new() { Value = $"{trigger.Energy}" } },
        }),
    };
}
