namespace Vantor.Sys;

/// <summary>
/// Stores settings and small files on this device, separately for each player. The "Globle" methods access settings that all players share. Before the
/// login, the data of a player with the id 0 are used.
/// </summary>
public sealed partial class UserDataManager : Sys_Singleton<UserDataManager>
{
    /// <summary>Values that are kept in memory only.</summary>
    public UserDataManager_TempValue TempValueMgr { get; } = new();

    private static string UserFolder => Path.Combine(Folders.Data, PlayerSys.OwnId.ToString());

    public void SetBool(string Key, bool Value) => Settings.SetText(UserKey(Key) + "BOOL", Value.ToString());

    public bool GetBool(string Key) => bool.TryParse(Settings.GetText(UserKey(Key) + "BOOL"), out var value) && value;

    public void SetString(string Key, string Value) => Settings.SetText(UserKey(Key), Value);

    public string GetString(string Key, string DefaultValue) => Settings.GetText(UserKey(Key), DefaultValue);

    public void SetInt(string Key, int Value) => Settings.SetInt(UserKey(Key), Value);

    public int GetInt(string Key, int DefaultValue) => Settings.GetInt(UserKey(Key), DefaultValue);

    /// <summary>Stores a setting that all players on this device share.</summary>
    public void SetGlobleInt(string Key, int Value) => Settings.SetInt("Globle_" + Key, Value);

    /// <summary>Returns a setting that all players on this device share.</summary>
    public int GetGlobleInt(string Key, int DefaultValue) => Settings.GetInt("Globle_" + Key, DefaultValue);

    /// <summary>Stores a setting that all players on this device share.</summary>
    public void SetGlobleString(string Key, string Value) => Settings.SetText("Globle_" + Key, Value);

    /// <summary>Returns a setting that all players on this device share.</summary>
    public string GetGlobleString(string Key, string DefaultValue) => Settings.GetText("Globle_" + Key, DefaultValue);

    /// <summary>Writes a file of the player and replaces an existing one. A failure is only logged.</summary>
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

    /// <summary>Reads a file of the player. Returns null if the file doesn't exist or can't be read.</summary>
    public byte[]? ReadFile(string FileName)
    {
        try
        {
            return SafeFile.Read(Path.Combine(UserFolder, FileName));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Copies a file of the player. Does nothing if the file doesn't exist.</summary>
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
