namespace Vantor.SDK;

public static class UIIDFactory
{
    private const string _key = "vantor.sdk.uiid";

    /// <summary>This installation.</summary>
    public static string GetUIID()
    {
        if (LocalStorage.ReadString(_key) == "")
        {
            LocalStorage.WriteString(_key, IDsHelper.GetUUID());
        }
        return LocalStorage.ReadString(_key);
    }
}
