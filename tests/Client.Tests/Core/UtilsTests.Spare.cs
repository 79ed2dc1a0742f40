using Vantor.Controller.Loading;
using Vantor.Tools;

namespace Vantor.Tests.Core;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class UtilsTests
{
    [Fact]
    public void Distance_from_a_point_to_a_segment_is_calculated()
    {
        var segment = new Vector4(0, 0, 10, 0);
        Assert.Equal(9, MathKit.PointToSegDistSquare(4, 3, segment));
        Assert.Equal(25, MathKit.PointToSegDistSquare(13, 4, segment));
        Assert.Equal(25, MathKit.PointToSegDistSquare(3, 4, Vector4.Zero)); // a segment without length
    }

    [Fact]
    public void Values_are_converted_to_text_and_back()
    {
        Assert.True("(1, 2,3.5)".ParseVector3(out var vector, ','));
        Assert.Equal((new Vector3(1, 2, 3.5f), "(1,2,3.5)"), (vector, vector.ConverToString()));
        Assert.False("1,x,3".ParseVector3(out vector, ','));
        Assert.Equal(new Vector3(1, 0, 0), vector); // only the numbers before the invalid one
        Assert.True("10000000000,5".ParseVector2Long(out var pair, ','));
        Assert.Equal(new Vector2Long(10000000000, 5), pair);
        Assert.Equal("1:a,2:b", new Dictionary<int, string> { [1] = "a", [2] = "b" }.ConverToString());
        Assert.Equal("1,2|3", new List<int[]> { new[] { 1, 2 }, new[] { 3 } }.Join("|"));
        Assert.Equal("3 m", Length.Read("3 m").ConverToString());
        Assert.Equal("AB", ValueParse.UnicodeToString(@"\u0041\u0042\u41")); // an incomplete code is left out
        Assert.Equal(1704182645, ValueParse.StringToDateTime("2024-01-02 03:04:05 -05", "yyyy-MM-dd HH:mm:ss zz"));
        Assert.Equal(0, ValueParse.StringToDateTime("2024-01-02", "yyyy-MM-dd HH:mm:ss zz"));
        // Only the entries that are new or have another version.
        Assert.Equal(new() { ["b"] = "3", ["c"] = "1" }, Loading_Lua.CompareVersion("a,1\nb,2", "a,1\nb,3\nc,1"));
    }

    [Fact]
    public void Helpers_accept_unusual_numbers_and_texts()
    {
        Assert.True(ValueParse.bool_Parse("1"));
        Assert.False(ValueParse.bool_Parse("2"));
        Assert.Equal(7u, ValueParse.uint_Parse("-1", 7)); // 7 is the default for invalid texts
        Assert.Equal(0L, ValueParse.long_Parse("x"));
        Assert.Equal(5ul, ValueParse.ulong_Parse("5"));
        Assert.Equal(1.5f, ValueParse.float_Parse("1.5"));
        Assert.Equal(44, ValueParse.byte_Parse("300", 0)); // only the lowest eight bits are kept
        Assert.Equal(9, ValueParse.byte_Parse(null, 9));
        Assert.Equal((7, 0), (Utility.Char2Int('7'), Utility.Char2Int('x')));
        Assert.Equal(("07", "12"), (Utility.Add0BeforeDigits(7), Utility.Add0BeforeDigits(12)));
        Assert.Equal("1;2", Utility.ListToStr([1, 2], ';'));
        Assert.Null(Utility.ListToStr<int>([], ';'));
        Assert.Equal("a,1;b,2", Utility.DicToStr(new Dictionary<string, int> { ["a"] = 1, ["b"] = 2 }, ';'));
        Assert.Equal("ad", "abcbcd".RemoveString("bc", "x"));
        // MathClamp accepts its two limits in any order.
        Assert.Equal((3, 0.5f, 5), (Utility.MathClamp(9, 3, 1), Utility.FloatClamp01(0.5f), Utility.IntClamp(2, 5, 9)));
    }

    [Fact]
    public void Vector2Long_calculates_with_large_numbers()
    {
        Assert.Equal(new Vector2Long(-2, 1), Vector2Long.FloorToInt(new(-1.5f, 1.2f)));
        Assert.Equal(new Vector2Long(-1, 2), Vector2Long.CeilToInt(new(-1.5f, 1.2f)));
        var vector = new Vector2Long(-3, 10_000_000_000);
        Assert.Equal(5, Vector2Long.Distance(vector, vector + new Vector2Long(3, -4)));
        vector.Clamp(Vector2Long.zero, new(9, 5_000_000_000));
        vector.Scale(new(7, 2));
        Assert.Equal(new(0, 10_000_000_000), vector);
    }

    /// <summary>A type with its own conversions to text and from text.</summary>
    private sealed record Length(int Metres)
    {
        [FromString]
        public static Length Read(string text) => new(int.Parse(text.Split(' ')[0]));

        [ToString]
        public static string Write(Length length) => $"{length.Metres} m";
    }
}
