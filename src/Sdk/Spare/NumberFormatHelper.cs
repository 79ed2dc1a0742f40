using System.Globalization;

namespace Vantor.SDK;

/// <summary>Formats numbers for players.</summary>
public static class NumberFormatHelper
{
    /// <summary>Formats a number in the current culture, without decimals, such as "1,234".</summary>
    public static string Format(double number) => number.ToString("N0", CultureInfo.CurrentCulture);
}
