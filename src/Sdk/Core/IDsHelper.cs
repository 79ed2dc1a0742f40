namespace Vantor.SDK;

internal static class IDsHelper
{
    /// <summary>One that nobody else has, with its hyphens.</summary>
    public static string GetUUID() => Guid.NewGuid().ToString();
}
