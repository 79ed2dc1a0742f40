using Vantor.Data.Language;
using Vantor.Tests.Core;
using Vantor.UI;

namespace Vantor.Tests.Data;

/// <summary>Tests texts with placeholders, and how amounts and durations are written.</summary>
public sealed class TextTests
{
    /// <summary>Values are filled in one after another, whatever the placeholders' numbers. A repeated placeholder shows its first value again.</summary>
    [Theory]
    [InlineData("{0} of {1}", "3 of 5")]
    [InlineData("{1} of {0}", "3 of 5")]
    [InlineData("{0}, {0} and {1}", "3, 3 and {1}")] // the second {0} uses up the 5 without showing it, so no value is left for {1}
    [InlineData("{x} {10} {", "{x} {10} {")] // a placeholder has a single digit
    public void Placeholders_are_filled_in_their_order(string text, string expected) => Assert.Equal(expected, Fill(text, "3", "5"));

    [Fact]
    public void Placeholder_in_a_value_is_not_filled() => Assert.Equal("{1}-5", Fill("{0}-{1}", "{1}", "5"));

    [Theory]
    [InlineData(EM_SuperType.E_HangItem, "Chest 1h", "takes 1")] // an item with as much of a resource as the island produces in some hours
    [InlineData(EM_SuperType.E_Box, "Chest {0}h", "takes 4")]
    [InlineData(EM_SuperType.E_Item, "Chest {0}h", "takes {0}")]
    public void Item_names_and_descriptions_contain_their_values(EM_SuperType kind, string name, string description)
    {
        using var engine = new BareEngine();
        GameStringMgr.GetInstance().SetGameString(new() { StringDic = new() { [1] = "Chest {0}h", [2] = "takes {0}" } });
        var items = SchemeMgr.singleton.GetItemInfoMgr();
        // value1 is the time of production in seconds, shown in whole hours. The description of a box shows value4.
        items._ItemInfoList._List[9] = new() { Id = 9, SuperType = (byte)kind, NameId = 1, ExplainID = 2, value1 = 7199, value4 = 4 };

        items.GetItemDesc(9, out var shownName, out var shownDescription);

        Assert.Equal((name, description), (shownName, shownDescription));
    }

    [Theory]
    [InlineData(99_999, "99999")]
    [InlineData(999_999, "1000K")]
    [InlineData(1_234_567, "1.23M")]
    [InlineData(4_294_967_295, "4.29B")]
    public void Large_amounts_are_abbreviated(uint amount, string expected)
    {
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        Assert.Equal(expected, UITools.GetInstance().ShowNumber(amount));
    }

    /// <param name="omitsMinutes">Whether minutes and seconds are left out if there are days or hours.</param>
    [Theory]
    [InlineData(5400, true, "1h")]
    [InlineData(90_061, false, "1d1h1m1s")]
    [InlineData(90_061, true, "1d1h")]
    [InlineData(90, true, "1m30s")]
    [InlineData(0, false, "")]
    public void Durations_are_shown_with_units(float seconds, bool omitsMinutes, string expected)
    {
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        Assert.Equal(expected, UITools.GetInstance().FormateTime2(seconds, omitsMinutes));
    }

    /// <summary>Returns a text of the game with values for its placeholders.</summary>
    private static string Fill(string text, params string[] values)
    {
        using var engine = new BareEngine();
        GameStringMgr.GetInstance().SetGameString(new() { StringDic = new() { [7] = text } });
        return GameStringMgr.GetInstance().GetGameString(7, values);
    }
}
