namespace Vantor.SDK;

public static class UIIDFactory
{
    private const string _key = "vantor.sdk.uiid";

    /// <summary>This installation.</summary>
    public static string GetUIID()
    {
        // Requests take no other letters, and a damaged file may hold some.
        if (LocalStorage.ReadString(_key) is var id && (id == "" || id.AsSpan().ContainsAnyExceptInRange(' ', '~')))
        {
            LocalStorage.WriteString(_key, IDsHelper.GetUUID());
        }
        return LocalStorage.ReadString(_key);
    }
}
