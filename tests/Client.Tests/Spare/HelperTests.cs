/*
 * Checks list operations, log formatting, callback helpers and null tests through their results
 * alone. Each test creates what it needs, but the log event is shared, so its handler is attached
 * just around the one call. Steps within a test build on each other and can't be reordered freely.
 */
using Utils.Collections;
using Vantor.Tests.Core;
using Vantor.Tools;
using Vantor.Utils.DataStructure;

namespace Vantor.Tests.Spare;

/// <summary>Tests spare code: two kinds of lists, log lines with fields, and short helper methods.</summary>
public sealed class HelperTests
{
    [Fact]
    public void Lists_keep_the_order_of_their_elements()
    {
        var list = new SList<string>();
        Assert.Null(new SList<string>().data);
        Assert.Null(list.RemoveEnd());
        list.Add("b");
        list.Add("d");
        list.AddStart("a");
        list.Insert("c", 2);
        // The array behind the list can be longer than the list, so only the first Count elements
        // are compared.
        Assert.Equal(["a", "b", "c", "d"], list.data.Take(list.Count));
        // Removal returns the removed element, or null for "x", which isn't there. The four calls
        // run in this order and leave only "c".
        Assert.Equal(("a", "d", "b", null), (list.RemoveStart(), list.RemoveEnd(), list.Remove("b"), list.Remove("x")));
        Assert.Equal(("c", "c", 1), (list.First(), list.Last(), list.Count));
        list.Clear();
        Assert.False(list.Contains("c"));
        // Adding after Clear shows that the list can be used again, and 100 elements make it grow
        // well past its earlier four.
        for (var i = 0; i < 100; i++)
        {
            list.Add($"{i}");
        }
        Assert.Equal((100, "99"), (list.Count, list[99]));

        var slots = new MicroArray<string>(1); // with one empty slot
        slots.Append("b");
        slots.InsertHead("a");
        slots.Remove(null); // removes the empty slot
        Assert.Equal((2, "a", "b"), (slots.Count, slots[0], slots[1]));
        slots.RemoveAt(0);
        slots.Clear(); // empties the remaining slot, but doesn't remove it
        Assert.Equal((1, false), (slots.Count, slots.Contains("b")));
    }

    [Fact]
    public void Separators_in_log_fields_are_replaced()
    {
        using var engine = new BareEngine();
        var lines = new List<string>();
        Log.Written += AddLine;
        CustomLog.Log("Net", "a^b", "down");
        // The event would otherwise keep the handler, and later log lines would still reach this
        // list.
        Log.Written -= AddLine;
        // Each line begins with "QW" and its number, and has "Msg" before the message.
        Assert.Equal(["Net", "a`b", "Msg", "down"], lines.Single().Split('^')[2..]);

        void AddLine(LogLevel level, string line) => lines.Add(line);
    }

    [Fact]
    public void InvokeGracefully_calls_a_callback_unless_it_is_null()
    {
        var sum = 0;
        Action<int, int, int> three = (a, b, c) => sum += a + b + c;
        Action<int, int> two = (a, b) => sum += a * b;
        // The result tells whether a callback ran; a Func gives its own result instead.
        Assert.Equal((true, true, 5), (three.InvokeGracefully(1, 2, 3), two.InvokeGracefully(4, 5), ((Func<int>)(() => 5)).InvokeGracefully()));
        Assert.Equal(26, sum);
        // Null has no type, so the casts choose the overload. A missing Func yields the default,
        // here 0.
        Assert.Equal((false, false, 0), (((Action?)null).InvokeGracefully(), ((Action<int>?)null).InvokeGracefully(1), ((Func<int>?)null).InvokeGracefully()));
    }

    [Fact]
    public void IsNotNull_is_true_for_destroyed_objects()
    {
        using var engine = new BareEngine();
        var destroyed = new SceneObject("destroyed object");
        EngineObject.DestroyNow(destroyed);
        Assert.True(destroyed == null); // the operator also says whether an object is destroyed
        Assert.True(destroyed.IsNotNull());
    }

    /// <summary>
    /// Assert.Throws accepts only this exact exception type, not one derived from it.
    /// </summary>
    [Fact]
    public void ThrowException_throws_if_its_condition_is_true() =>
        Assert.Throws<InvalidOperationException>(static () => DebugException.ThrowException(true, "It is gone."));
}
