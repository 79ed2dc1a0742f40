namespace Vantor.Engine.Tests;

/// <summary>Tests entities: the objects of a battle, which consist of components and are changed by systems.</summary>
public class EntityTests
{
    private readonly EntityWorld _world = new();

    [Fact]
    public void Filter_keeps_its_order_while_entities_come_and_go()
    {
        var all = _world.Filter<EntityFilter<Name, Place>>();
        var entities = "abcde".Select(name => CreateEntity($"{name}")).ToArray();
        entities[1].Remove<Place>();
        entities[1].Add<Place>();
        Assert.Equal("acdeb", GetNames(all)); // b left the filter and entered it again, so it is the last

        var visited = "";
        foreach (var (entity, name, place) in all)
        {
            visited += name.Text;
            if (name.Text == "c")
            {
                entity.Destroy();
                entities[3].Destroy();
                CreateEntity("f");
                Assert.Equal("aebf", GetNames(all));
            }
            Assert.NotNull(place);
        }
        Assert.Equal("aceb", visited); // without d, which was destroyed in the loop, and f, which was added there
        Assert.Equal("aebf", GetNames(all));
        Assert.Equal("aebf", GetNames(_world.Filter<EntityFilter<Name, Place>>()));
    }

    [Fact]
    public void Destroyed_entities_are_recognised_and_their_components_reset()
    {
        var first = CreateEntity("a");
        var name = first.Get<Name>()!;
        first.Destroy();
        var second = _world.NewEntity();
        Assert.False(first.IsAlive);
        Assert.Null(first.Get<Name>());
        first.Destroy(); // must not destroy the second entity, which has the first one's id
        Assert.True(second.IsAlive && !default(Entity).IsAlive);
        Assert.Same(name, second.Add<Name>());
        Assert.Equal("none", name.Text);
    }

    [Fact]
    public void Filter_reports_entities_that_enter_and_leave()
    {
        var changes = "";
        var filter = _world.Filter<EntityFilter<Name>>();
        filter.Entered += entity => changes += "+";
        filter.Leaving += entity => changes += "-" + entity.Get<Name>()!.Text;
        CreateEntity("a").Remove<Name>();
        CreateEntity("b");
        _world.Clear();
        Assert.Equal("+-a+-b", changes);
    }

    [Fact]
    public void Systems_run_in_order_and_can_be_switched_off()
    {
        var calls = new List<string>();
        var group = new SystemGroup(_world).Add(new Counter("1")).Add(new Counter("2")).Add(new Counter("3")).Inject(calls);
        CreateEntity("a");
        group.Init();
        group.Run();
        _world.Clear();
        group.Run();
        group.IsActive = false;
        group.Run();
        Assert.Same(calls, ((Counter)group.Find("Counter")!).Calls);
        group.Destroy();
        Assert.Equal("init1 init2 init3 1:1 2:1 3:1 1:0 2:0 3:0 end3 end2 end1", string.Join(' ', calls));
    }

    private static string GetNames(EntityFilter<Name, Place> filter)
    {
        var names = "";
        foreach (var row in filter)
        {
            names += row.First.Text;
        }
        return names;
    }

    private Entity CreateEntity(string name)
    {
        var entity = _world.NewEntity();
        entity.Add<Name>().Text = name;
        entity.Add<Place>();
        return entity;
    }

    public sealed class Name : IAutoReset
    {
        public string Text = "";

        public void Reset() => Text = "none";
    }

    public sealed class Place;

    private sealed class Counter(string name) : ISystem
    {
        [Injected] public readonly List<string> Calls = null!;
        [Injected] private readonly EntityFilter<Name> _all = null!;

        public void Init() => Calls.Add("init" + name);

        public void Run()
        {
            var count = 0;
            foreach (var _ in _all)
            {
                count++;
            }
            Calls.Add($"{name}:{count}");
        }

        public void Destroy() => Calls.Add("end" + name);
    }
}
