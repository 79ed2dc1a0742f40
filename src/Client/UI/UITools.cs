using System.Globalization;
using Vantor.Sys.Building;
using Vantor.Tools;

namespace Vantor.UI;

/// <summary>Helpers for many screens: amounts and times as texts, prices in gems, layouts and colours.</summary>
public sealed partial class UITools : Sys_Singleton<UITools>
{
    /// <summary>Returns an amount as a text: in full up to 99999, then as "123.4K", "1.23M" or "4.29B".</summary>
    public string ShowNumber(ulong Value)
    {
        var texts = GameStringMgr.GetInstance();
        return Value switch
        {
            < 100_000 => Value.ToString(),
            < 1_000_000 => Round(Value / 1000f, 1) + texts.GetNumber_K(),
            < 1_000_000_000 => Round(Value / 1_000_000f, 2) + texts.GetNumber_M(),
            _ => Round(Value / 1_000_000_000f, 2) + texts.GetNumber_B(),
        };
    }

    /// <summary>Returns a number as "1,234,567". A single digit gets a 0 before it.</summary>
    public string GetNumberStr(long n) => n.ToString("0,0");

    /// <summary>Returns a number from 1 to 10 in Roman numerals; "I" for all others.</summary>
    public string TransformRomanNum(int num) => num switch
    {
        2 => "II",
        3 => "III",
        4 => "IV",
        5 => "V",
        6 => "VI",
        7 => "VII",
        8 => "VIII",
        9 => "IX",
        10 => "X",
        _ => "I",
    };

    public int int_Parse(string? value, int Default = 0) => ValueParse.int_Parse(value, Default);

    /// <summary>Returns how many characters count twice in a name, such as Chinese ones.</summary>
    public int CheckStrChineseCount(string str) => str.Count(static character => character > 127);

    /// <summary>Returns how many of a construction's last seconds can be skipped for free.</summary>
    public int GetFreeSpeedUpTime() => Construction.FreeSeconds;

    /// <summary>Returns the price in gems for finishing the remaining seconds at once.</summary>
    public int GetImmediatelyGemNum(int LeftTime) => Construction.GemsFor(LeftTime);

    /// <summary>Returns the price in gems for an amount of a resource; 0 for resources that gems can't buy.</summary>
    public int GetGemNumForResource(ResourceType type, int ResourceNum) => Prices.GemsFor(type, ResourceNum);

    /// <summary>Rounds a number. For example, 123.45 becomes 123.4 and not 123.5, because its binary value is slightly less.</summary>
    private static string Round(float value, int digits) =>
        Math.Round((double)value, digits, MidpointRounding.AwayFromZero).ToString(CultureInfo.InvariantCulture);

    /// <summary>Reads rewards written as "id,count;id,count". Resources get negative ids.</summary>
    public List<QuestReward> SerializeQuestReward(string? ItemStr, string? ResStr, string? GuildResStr)
    {
        var rewards = new List<QuestReward>();
        AddRewards(ItemStr, sign: 1);
        AddRewards(ResStr, sign: -1);
        AddRewards(GuildResStr, sign: -1);
        return rewards;

        void AddRewards(string? text, int sign)
        {
            foreach (var entry in (text ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries))
            {
                var parts = entry.Split(',');
                rewards.Add(new() { ItemId = sign * int_Parse(parts[0]), Num = int_Parse(parts.ElementAtOrDefault(1)) });
            }
        }
    }
}
