using Utils.Collections;
using static Vantor.MathUtil;

namespace Vantor.Tests.Core;

/// <summary>Tests helpers for geometry, numbers, collections and the scene.</summary>
public sealed partial class UtilsTests
{
    /// <summary>The rectangle reaches from (0, 0) to (4, 4). An intersection that doesn't exist is returned as (0, 0).</summary>
    [Theory]
    [InlineData(2, 2, 9, 2, 4, 2, 0, 0)] // from the inside through the right edge
    [InlineData(2, 2, 6, 6, 4, 4, 4, 4)] // through a corner, which is on two edges
    [InlineData(-1, 1, 5, 1, 4, 1, 0, 1)] // through the whole rectangle: the right edge is found before the left one
    [InlineData(1, 1, 3, 3, 0, 0, 0, 0)] // completely inside
    public void Intersections_of_a_segment_and_a_rectangle_are_found(float x1, float y1, float x2, float y2, float firstX, float firstY, float secondX, float secondY)
    {
        var isHit = MathKit.LineRectIntersection(new(x1, y1), new(x2, y2), new(0, 0, 4, 4), out var first, out var second);
        Assert.Equal((new Vector2(firstX, firstY), new Vector2(secondX, secondY)), (first, second));
        Assert.Equal(first != Vector2.Zero, isHit);
    }

    [Theory]
    [InlineData(350, 10, 360)]
    [InlineData(10, 350, 0)]
    [InlineData(0, 90, 45)]
    public void Angles_are_interpolated_the_short_way(float from, float to, float half) => Assert.Equal(half, clerp(from, to, 0.5f));

    [Fact]
    public void TList_can_be_changed_during_enumeration()
    {
        var list = new TList<string>();
        list.Append("b");
        list.Append("c");
        list.InsertHead("a");
        var visited = new List<string>();
        foreach (var item in list)
        {
            visited.Add(item);
            list.RemoveHead();
        }
        Assert.Equal(["a", "b", "c"], visited);
        Assert.True(list is { IsEmpty: true, Count: 0, HeadData: null });

        list.Append("a");
        list.Append("b");
        list.Append("a");
        Assert.True(list.Remove("a"));
        Assert.False(list.RemoveAt(2));
        Assert.False(new TList<string>().RemoveAt(-1));
        Assert.Equal(["b", "a"], list);
    }

    [Fact]
    public void Released_objects_are_reused_in_order()
    {
        ReferencePool.ClearAll();
        var (a, b) = (ReferencePool.Acquire<Pooled>(), ReferencePool.Acquire<Pooled>());
        ReferencePool.Release(a);
        ReferencePool.Release(b);
        Assert.Same(a, ReferencePool.Acquire<Pooled>());
        Assert.Equal(1, a.Clears);
        var statistics = new ReferencePoolInfo(
            typeof(Pooled), UnusedReferenceCount: 1, UsingReferenceCount: 1, AcquireReferenceCount: 3, ReleaseReferenceCount: 2, AddReferenceCount: 2, RemoveReferenceCount: 0);
        Assert.Equal(statistics, ReferencePool.GetAllReferencePoolInfos().Single());

        ReferencePool.EnableStrictCheck = true;
        Assert.Throws<InvalidOperationException>(() => ReferencePool.Release(b)); // b is already in the pool
        ReferencePool.EnableStrictCheck = false;

        ReferencePool.Add(typeof(Pooled), 3);
        ReferencePool.Remove<Pooled>(2);
        Assert.Equal(2, ReferencePool.GetAllReferencePoolInfos().Single().UnusedReferenceCount);
        ReferencePool.Remove(typeof(Pooled), 9);
        Assert.Equal(0, ReferencePool.GetAllReferencePoolInfos().Single().UnusedReferenceCount);
        Assert.NotSame(b, ReferencePool.Acquire(typeof(Pooled))); // b was removed, too
    }

    [Fact]
    public void Items_can_be_removed_during_ForEachReverse()
    {
        List<int> numbers = [1, 2, 3, 4];
        numbers.ForEachReverse(number =>
        {
            if (number % 2 == 0)
            {
                numbers.Remove(number);
            }
        });
        Assert.Equal([1, 3], numbers);
    }

    [Fact]
    public void Dictionaries_can_be_merged()
    {
        var merged = new Dictionary<string, int> { ["a"] = 1 }.Merge(new Dictionary<string, int> { ["a"] = 1, ["b"] = 2 });
        Assert.Equal(2, merged.Count);
        Assert.Throws<ArgumentException>(() => merged.Merge(new Dictionary<string, int> { ["a"] = 5 })); // "a" has two different values
        merged.AddRange(new() { ["a"] = 8, ["c"] = 9 }, isOverride: false);
        merged.AddRange(new() { ["b"] = 7 }, isOverride: true);
        Assert.Equal("a:1,b:7,c:9", merged.ConverToString());
    }

    [Fact]
    public void Positions_after_the_end_of_a_list_are_accepted()
    {
        List<int> copy = [0, 0, 0, 0];
        new List<int> { 1, 2, 3 }.CopyTo(copy, begin: 1, end: 9);
        Assert.Equal([0, 2, 3, 0], copy);
        Assert.Equal((3, 0), (copy.TryGet(2), copy.TryGet(4)));
    }

    [Fact]
    public void Random_key_is_chosen_by_its_weight()
    {
        var weights = new Dictionary<string, int> { ["a"] = 0, ["b"] = 3, ["c"] = 0 };
        Assert.All(Enumerable.Range(0, 50), _ => Assert.Equal("b", weights.GetRandomWithPower()));
    }

    [Fact]
    public void Time_stamp_converts_back_to_the_UTC_time()
    {
        var stamp = Utility.DateTime.GetUnixTimeStampFromUtcNowTime();
        Assert.Equal(DateTime.UtcNow, Utility.DateTime.GetDateTimeFromUnixTimeStamp(stamp), TestWait.Timeout);
    }

    /// <param name="always">The result if the digit is always added.</param>
    /// <param name="unlessThere">The result if the digit is added only to numbers that don't begin with it.</param>
    [Theory]
    [InlineData(1, 234, 1234, 1234)]
    [InlineData(2, 234, 2234, 234)]
    [InlineData(2, 0, 20, 20)]
    [InlineData(1, 10, 110, 10)]
    public void Numbers_get_a_leading_digit(int head, int number, int always, int unlessThere)
    {
        Assert.Equal(always, Utility.AddHeadNum(head, number));
        Assert.Equal(unlessThere, Utility.SetConstHeadNum(head, number));
    }

    [Fact]
    public void Points_around_and_inside_a_building_are_found()
    {
        const int width = 10; // of the building's plot, in cells of 1.5 units
        // These points lie on the ground, one cell inside the border of the building's plot. Each side has four points, two cells apart.
        var ring = Utility.GetOutsideValidPoints(width, new(100, 7, 0));
        Assert.Equal(16, ring.Count);
        Assert.Equal([new(94, 0, 6), new(97, 0, 6), new(100, 0, 6), new(103, 0, 6), new(94, 0, -6), new(94, 0, -3)], ring.Take(6));
        // A small plot has only its middle, a larger one also points around the middle.
        Assert.Equal([new(1, 2, 3)], Utility.GetInsidePoint(7, new(1, 2, 3)));
        Assert.Equal(5, Utility.GetInsidePoint(8, Vector3.Zero).Count);
    }

    [Fact]
    public void DeepFindChild_finds_descendants_by_partial_path()
    {
        using var engine = new BareEngine();
        var root = new SceneObject("root").Transform;
        var first = Add(root, "first");
        var a = Add(Add(first, "deep"), "A");
        var b = Add(Add(a, "between"), "B");
        Add(Add(root, "second"), "C");

        Assert.Same(b, root.DeepFindChild("A/B"));
        Assert.Null(root.DeepFindChild("A/C"));
        Assert.Null(b.DeepFindChild("B"));
        Assert.Equal([0, 0, 0], a.GetPathRelativeToParent(root)); // the child index on each level, from the root down
    }

    private static Transform Add(Transform parent, string name) => new SceneObject(name, new Transform(), parent).Transform;

    /// <summary>An object that counts how often it was returned to its pool.</summary>
    private sealed class Pooled : IReference
    {
        public int Clears { get; private set; }

        public void Clear() => Clears++;
    }
}
