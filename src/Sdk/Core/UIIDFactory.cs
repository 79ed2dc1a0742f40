namespace Vantor.SDK;

/// <summary>Finds the id of the installation.</summary>
public static class UIIDFactory
{
    private const string _key = "vantor.sdk.uiid";

    /// <summary>Returns the id of this installation of the game, which is created on first use.</summary>
    public static string GetUIID()
    {
        // A damaged settings file may contain characters that aren't allowed in requests.
        if (LocalStorage.ReadString(_key) is var id && (id == "" || id.AsSpan().ContainsAnyExceptInRange(' ', '~')))
        {
            LocalStorage.WriteString(_key, IDsHelper.GetUUID());
        }
        return LocalStorage.ReadString(_key);
    }
}
