namespace Vantor.SDK;

public static class LocaleHelper
{
    /// <summary>"CN", or empty.</summary>
    public static string GetCountry => Device.Language.Split('-') is [_, .., var country] ? country : "";
}
