namespace Vantor.SDK;

/// <summary>Finds the country of the device.</summary>
public static class LocaleHelper
{
    /// <summary>Country code of the device's language, such as "CN"; empty if it has none.</summary>
    public static string GetCountry => Device.Language.Split('-') is [_, .., var country] ? country : "";
}
