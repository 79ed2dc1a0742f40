using Utils.Collections;
using Vantor.Controller.Loading;
using Vantor.Tools;
using static Vantor.MathUtil;

namespace Vantor.Tests.Core;

public sealed class UtilsTests
{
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

    [Fact]
    public void Distance_from_a_point_to_a_segment_is_calculated()
    {
        var segment = new Vector4(0, 0, 10, 0);
        Assert.Equal(9, MathKit.PointToSegDistSquare(4, 3, segment));
        Assert.Equal(25, MathKit.PointToSegDistSquare(13, 4, segment));
        Assert.Equal(25, MathKit.PointToSegDistSquare(3, 4, Vector4.Zero));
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
        Assert.Equal(new(typeof(Pooled), 1, 1, 3, 2, 2, 0), ReferencePool.GetAllReferencePoolInfos().Single());

        ReferencePool.EnableStrictCheck = true;
        Assert.Throws<InvalidOperationException>(() => ReferencePool.Release(b));
        ReferencePool.EnableStrictCheck = false;

        ReferencePool.Add(typeof(Pooled), 3);
        ReferencePool.Remove<Pooled>(2);
        Assert.Equal(2, ReferencePool.GetAllReferencePoolInfos().Single().UnusedReferenceCount);
        ReferencePool.Remove(typeof(Pooled), 9);
        Assert.Equal(0, ReferencePool.GetAllReferencePoolInfos().Single().UnusedReferenceCount);
        Assert.NotSame(b, ReferencePool.Acquire(typeof(Pooled)));
    }

    [Fact]
    public void Values_are_converted_to_text_and_back()
    {
        Assert.True("(1, 2,3.5)".ParseVector3(out var vector, ','));
        Assert.Equal((new Vector3(1, 2, 3.5f), "(1,2,3.5)"), (vector, vector.ConverToString()));
        Assert.False("1,x,3".ParseVector3(out vector, ','));
        Assert.Equal(new Vector3(1, 0, 0), vector);
        Assert.True("10000000000,5".ParseVector2Long(out var pair, ','));
        Assert.Equal(new Vector2Long(10000000000, 5), pair);
        Assert.Equal("1:a,2:b", new Dictionary<int, string> { [1] = "a", [2] = "b" }.ConverToString());
        Assert.Equal("1,2|3", new List<int[]> { new[] { 1, 2 }, new[] { 3 } }.Join("|"));
        Assert.Equal("3 m", Length.Read("3 m").ConverToString());
        Assert.Equal("AB", ValueParse.UnicodeToString(@"\u0041\u0042\u41"));
        Assert.Equal(1704182645, ValueParse.StringToDateTime("2024-01-02 03:04:05 -05", "yyyy-MM-dd HH:mm:ss zz"));
        Assert.Equal(0, ValueParse.StringToDateTime("2024-01-02", "yyyy-MM-dd HH:mm:ss zz"));
        Assert.Equal(new() { ["b"] = "3", ["c"] = "1" }, Loading_Lua.CompareVersion("a,1\nb,2", "a,1\nb,3\nc,1"));
    }

    [Fact]
    public void Helpers_accept_unusual_numbers_and_texts()
    {
        Assert.Equal((true, false, 7u, 0L, 5ul, 1.5f), (ValueParse.bool_Parse("1"), ValueParse.bool_Parse("2"), ValueParse.uint_Parse("-1", 7), ValueParse.long_Parse("x"), ValueParse.ulong_Parse("5"), ValueParse.float_Parse("1.5")));
        Assert.Equal((44, 9), (ValueParse.byte_Parse("300", 0), ValueParse.byte_Parse(null, 9)));
        Assert.Equal((7, 0, "07", "12"), (Utility.Char2Int('7'), Utility.Char2Int('x'), Utility.Add0BeforeDigits(7), Utility.Add0BeforeDigits(12)));
        Assert.Equal(("1;2", null, "a,1;b,2"), (Utility.ListToStr([1, 2], ';'), Utility.ListToStr<int>([], ';'), Utility.DicToStr(new Dictionary<string, int> { ["a"] = 1, ["b"] = 2 }, ';')));
        Assert.Equal("ad", "abcbcd".RemoveString("bc", "x"));
        Assert.Equal((3, 0.5f, 5), (Utility.MathClamp(9, 3, 1), Utility.FloatClamp01(0.5f), Utility.IntClamp(2, 5, 9)));
        Assert.Equal((new Vector2Long(-2, 1), new Vector2Long(-1, 2)), (Vector2Long.FloorToInt(new(-1.5f, 1.2f)), Vector2Long.CeilToInt(new(-1.5f, 1.2f))));
        var life = new Vector2Long(-3, 10_000_000_000);
        Assert.Equal(5, Vector2Long.Distance(life, life + new Vector2Long(3, -4)));
        life.Clamp(Vector2Long.zero, new(9, 5_000_000_000));
        life.Scale(new(7, 2));
        Assert.Equal(new(0, 10_000_000_000), life);
    }

    [Fact]
    public void Lists_and_dictionaries_can_be_merged_and_copied()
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
        var merged = new Dictionary<string, int> { ["a"] = 1 }.Merge(new Dictionary<string, int> { ["a"] = 1, ["b"] = 2 });
        Assert.Equal(2, merged.Count);
        Assert.Throws<ArgumentException>(() => merged.Merge(new Dictionary<string, int> { ["a"] = 5 }));
        merged.AddRange(new() { ["a"] = 8, ["c"] = 9 }, isOverride: false);
        merged.AddRange(new() { ["b"] = 7 }, isOverride: true);
        Assert.Equal("a:1,b:7,c:9", merged.ConverToString());

        List<int> copy = [0, 0, 0, 0];
        new List<int> { 1, 2, 3 }.CopyTo(copy, 1, 9);
        Assert.Equal([0, 2, 3, 0], copy);
        Assert.Equal((3, 0), (copy.TryGet(2), copy.TryGet(4)));
        Assert.All(Enumerable.Range(0, 50), static _ => Assert.Equal("b", new Dictionary<string, int> { ["a"] = 0, ["b"] = 3, ["c"] = 0 }.GetRandomWithPower()));
    }

    [Fact]
    public void Time_stamp_converts_back_to_the_UTC_time()
    {
        var stamp = Utility.DateTime.GetUnixTimeStampFromUtcNowTime();
        Assert.Equal(DateTime.UtcNow, Utility.DateTime.GetDateTimeFromUnixTimeStamp(stamp), TestWait.Timeout);
    }

    [Theory]
    [InlineData(1, 234, 1234, 234)]
    [InlineData(2, 0, 20, 20)]
    [InlineData(1, 10, 110, 10)]
    public void Numbers_get_a_leading_digit(int head, int number, int always, int unlessThere)
    {
        Assert.Equal(always, Utility.AddHeadNum(head, number));
        Assert.Equal(unlessThere, Utility.SetConstHeadNum(number == 234 ? 2 : head, number));
    }

    [Fact]
    public void Points_around_and_inside_a_square_are_found()
    {
        var ring = Utility.GetOutsideValidPoints(10, new(100, 7, 0));
        Assert.Equal(16, ring.Count);
        Assert.Equal([new(94, 0, 6), new(97, 0, 6), new(100, 0, 6), new(103, 0, 6), new(94, 0, -6), new(94, 0, -3)], ring.Take(6));
        Assert.Equal([new(1, 2, 3)], Utility.GetInsidePoint(7, new(1, 2, 3)));
        Assert.Equal(5, Utility.GetInsidePoint(8, Vector3.Zero).Count);
    }

    [Fact]
    public void DeepFindChild_finds_descendants_by_partial_path()
    {
        using var bare = new BareEngine();
        var root = new SceneObject("root").Transform;
        var first = Add(root, "first");
        var a = Add(Add(first, "deep"), "A");
        var b = Add(Add(a, "between"), "B");
        Add(Add(root, "second"), "C");

        Assert.Same(b, root.DeepFindChild("A/B"));
        Assert.Null(root.DeepFindChild("A/C"));
        Assert.Null(b.DeepFindChild("B"));
        Assert.Equal([0, 0, 0], a.GetPathRelativeToParent(root));
    }

    private static Transform Add(Transform parent, string name) => new SceneObject(name, new Transform(), parent).Transform;

    private sealed record Length(int Metres)
    {
        [FromString]
        public static Length Read(string text) => new(int.Parse(text.Split(' ')[0]));

        [ToString]
        public static string Write(Length length) => $"{length.Metres} m";
    }

    private sealed class Pooled : IReference
    {
        public int Clears { get; private set; }

        public void Clear() => Clears++;
    }
}
