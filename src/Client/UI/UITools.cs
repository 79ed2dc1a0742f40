using Vantor.Data.Language;
using Vantor.Sys;
using Vantor.Tools;

namespace Vantor.UI;

/// <summary>Amounts and times as the player reads them.</summary>
public sealed class UITools : Sys_Singleton<UITools>
{
    /// <summary>Up to 99999 in full, then "123.4K" and "1.23M". There is no suffix for billions: they are counted in millions.</summary>
    public string ShowNumber(uint Value)
    {
        var texts = GameStringMgr.GetInstance();
        return Value switch
        {
            < 100_000 => Value.ToString(),
            < 1_000_000 => MathF.Round(Value / 1000f, 1, MidpointRounding.AwayFromZero) + texts.GetNumber_K(),
            _ => MathF.Round(Value / 1_000_000f, 2, MidpointRounding.AwayFromZero) + texts.GetNumber_M(),
        };
    }

    /// <summary>"1d2h3m4s" without the parts that are 0.</summary>
    /// <param name="isRetainTopTwo">Only days and hours, or else minutes and seconds.</param>
    public string FormateTime2(float t, bool isRetainTopTwo)
    {
        var texts = GameStringMgr.GetInstance();
        var time = TimeSpan.FromSeconds((int)t);
        var text = Part(time.Days, texts.GetTime_D()) + Part(time.Hours, texts.GetTime_H());
        return isRetainTopTwo && text != "" ? text : text + Part(time.Minutes, texts.GetTime_M()) + Part(time.Seconds, texts.GetTime_s());
    }

    /// <summary>Seconds since 1970 of a time in the server's zone; 0 for a text that isn't in this form.</summary>
    public long ToServerTime(string TimeStr, string Formate) =>
        ValueParse.StringToDateTime($"{TimeStr} {SysMgr.GetInstance().TimeZoneStr}", Formate + " zz");

    private static string Part(int count, string unit) => count > 0 ? count + unit : "";
}
