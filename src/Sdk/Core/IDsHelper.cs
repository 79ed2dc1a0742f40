namespace Vantor.SDK;

/// <summary>Creates ids.</summary>
internal static class IDsHelper
{
    /// <summary>Returns a new GUID as text, with hyphens.</summary>
    public static string GetUUID() => Guid.NewGuid().ToString();
}
