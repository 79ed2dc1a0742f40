/*
 * Exercises small helpers directly and compares their return values and leftover state. The lists
 * are driven through one long sequence, so each expected value depends on the calls before it. The
 * log and object tests create a BareEngine first, and the log test listens to a shared event that
 * it must leave again.
 */
using Utils.Collections;
using Vantor.Tests.Core;
using Vantor.Tools;
using Vantor.Utils.DataStructure;

namespace Vantor.Tests.Spare;

/// <summary>Tests the spare lists, the lines of the spare log, and short helper methods.</summary>
public sealed class DataTests
{
    [Fact]
    public void Lists_for_hot_loops_keep_their_order()
    {
        var list = new SList<string>();
        // A list that never held an element has no array at all, so readers of data must expect
        // null.
        Assert.Null(new SList<string>().data);
        Assert.Null(list.RemoveEnd());
        list.Add("b");
        list.Add("d");
        list.AddStart("a");
        list.Insert("c", 2);
        Assert.Equal(["a", "b", "c", "d"], list.data.Take(list.Count));
        // The tuple runs from left to right: "a" and "d" leave the ends, then "b" goes, and only
        // "c" remains. An element that isn't found gives null.
        Assert.Equal(("a", "d", "b", null), (list.RemoveStart(), list.RemoveEnd(), list.Remove("b"), list.Remove("x")));
        Assert.Equal(("c", "c", 1), (list.First(), list.Last(), list.Count));
        list.Clear();
        Assert.False(list.Contains("c"));
        for (var i = 0; i < 100; i++)
        {
            list.Add($"{i}");
        }
        Assert.Equal((100, "99"), (list.Count, list[99]));

        // The array starts with one null slot, so the calls give [null, b], then [a, null, b], and
        // Remove(null) leaves [a, b].
        var few = new MicroArray<string>(1);
        few.Append("b");
        few.InsertHead("a");
        few.Remove(null);
        Assert.Equal((2, "a", "b"), (few.Count, few[0], few[1]));
        few.RemoveAt(0);
        few.Clear(); // empties the slots, but keeps their number
        Assert.Equal((1, false), (few.Count, few.Contains("b")));
    }

    [Fact]
    public void Separators_in_log_fields_are_replaced()
    {
        using var bare = new BareEngine();
        var lines = new List<string>();
        Log.Written += Note;
        CustomLog.Log("Net", "a^b", "down");
        Log.Written -= Note;
        Assert.Equal(["Net", "a`b", "Msg", "down"], lines.Single().Split('^')[2..]); // after the mark "QW" and the number of the line

        void Note(LogLevel level, string line) => lines.Add(line);
    }

    [Fact]
    public void Callback_is_called_if_there_is_one()
    {
        // The calls add 1 + 2 + 3 = 6 and 4 * 5 = 20, which gives 26.
        var sum = 0;
        Action<int, int, int> three = (a, b, c) => sum += a + b + c;
        Action<int, int> two = (a, b) => sum += a * b;
        Assert.Equal((true, true, 5), (three.InvokeGracefully(1, 2, 3), two.InvokeGracefully(4, 5), ((Func<int>)(() => 5)).InvokeGracefully()));
        Assert.Equal(26, sum);
        Assert.Equal((false, false, 0), (((Action?)null).InvokeGracefully(), ((Action<int>?)null).InvokeGracefully(1), ((Func<int>?)null).InvokeGracefully()));
    }

    [Fact]
    public void IsNotNull_ignores_that_an_object_is_destroyed()
    {
        using var bare = new BareEngine();
        var owner = new SceneObject("destroyed object");
        EngineObject.DestroyNow(owner);
        // The comparison reports a destroyed object as null although the variable still holds a
        // reference, and that reference is what IsNotNull looks at.
        Assert.True(owner == null);
        Assert.True(owner.IsNotNull());
    }

    [Fact]
    public void ThrowException_throws_if_its_condition_is_true() =>
        Assert.Throws<InvalidOperationException>(static () => DebugException.ThrowException(true, "It is gone."));
}
