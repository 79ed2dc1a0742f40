using System.Globalization;

namespace Vantor.SDK;

public static class NumberFormatHelper
{
    /// <summary>"1,234", as the player's country writes it.</summary>
    public static string Format(double number) => number.ToString("N0", CultureInfo.CurrentCulture);
}
