namespace Vantor.Sys;

/// <summary>
/// The way to stored settings and small files. Each player on this device has his own, and the "Globle" ones are the
/// device's. Before the login the player's id is 0.
/// </summary>
public sealed partial class UserDataManager : Sys_Singleton<UserDataManager>
{
    /// <summary>Values of this run, which are not stored.</summary>
    public UserDataManager_TempValue TempValueMgr { get; } = new();

    private static string UserFolder => Path.Combine(Folders.Data, PlayerSys.OwnId.ToString());

    public void SetBool(string Key, bool Value) => Settings.SetText(UserKey(Key) + "BOOL", Value.ToString());

    public bool GetBool(string Key) => bool.TryParse(Settings.GetText(UserKey(Key) + "BOOL"), out var value) && value;

    public void SetString(string Key, string Value) => Settings.SetText(UserKey(Key), Value);

    public string GetString(string Key, string DefaultValue) => Settings.GetText(UserKey(Key), DefaultValue);

    public void SetInt(string Key, int Value) => Settings.SetInt(UserKey(Key), Value);

    public int GetInt(string Key, int DefaultValue) => Settings.GetInt(UserKey(Key), DefaultValue);

    public void SetGlobleInt(string Key, int Value) => Settings.SetInt("Globle_" + Key, Value);

    public int GetGlobleInt(string Key, int DefaultValue) => Settings.GetInt("Globle_" + Key, DefaultValue);

    public void SetGlobleString(string Key, string Value) => Settings.SetText("Globle_" + Key, Value);

    public string GetGlobleString(string Key, string DefaultValue) => Settings.GetText("Globle_" + Key, DefaultValue);

    /// <summary>Replaces the player's file of this name. A failure is only logged.</summary>
    public void WriteFile(string FileName, byte[] Data)
    {
        try
        {
            SafeFile.Write(Path.Combine(UserFolder, FileName), Data);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{FileName} is not stored: {error.Message}");
        }
    }

    /// <summary>Null if there is no such file, or it can't be read.</summary>
    public byte[]? ReadFile(string FileName)
    {
        try
        {
            return File.ReadAllBytes(Path.Combine(UserFolder, FileName));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Does nothing if there is no such file. If it can't be copied, the caller hears of it, and the other file is as it was.</summary>
    /// <exception cref="IOException"/>
    /// <exception cref="UnauthorizedAccessException"/>
    public void CopyFile(string FromFileName, string ToFileName)
    {
        var source = Path.Combine(UserFolder, FromFileName);
        if (File.Exists(source))
        {
            SafeFile.Write(Path.Combine(UserFolder, ToFileName), File.ReadAllBytes(source));
        }
    }

    private static string UserKey(string key) => $"{PlayerSys.OwnId}_{key}";
}
