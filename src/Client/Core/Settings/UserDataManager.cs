namespace Vantor.Sys;

/// <summary>
/// The way to stored settings and small files. Each player on this device has his own, and the "Globle" ones are the
/// device's. Before the login the player's id is 0.
/// </summary>
public sealed class UserDataManager : Sys_Singleton<UserDataManager>
{
    /// <summary>Values of this run, which are not stored.</summary>
    public UserDataManager_TempValue TempValueMgr { get; } = new();

    private static string UserFolder => Path.Combine(Folders.Data, PlayerSys.GetInstance().GetUserId().ToString());

    public void SetBool(string Key, bool Value) => Settings.SetText(UserKey(Key) + "BOOL", Value.ToString());

    public bool GetBool(string Key) => bool.TryParse(Settings.GetText(UserKey(Key) + "BOOL"), out var value) && value;

    public void SetString(string Key, string Value) => Settings.SetText(UserKey(Key), Value);

    public string GetString(string Key, string DefaultValue) => Settings.GetText(UserKey(Key), DefaultValue);

    public void SetFloat(string Key, float Value) => Settings.SetFloat(UserKey(Key), Value);

    public float GetFloat(string Key, float DefaultValue) => Settings.GetFloat(UserKey(Key), DefaultValue);

    public void SetInt(string Key, int Value) => Settings.SetInt(UserKey(Key), Value);

    public int GetInt(string Key, int DefaultValue) => Settings.GetInt(UserKey(Key), DefaultValue);

    public void SetIntArray(string Key, int[] Value) => SetArray(Key + "IntArray", Value, SetInt);

    /// <summary>One 0 if nothing is stored, or no elements; the other arrays likewise.</summary>
    public int[] GetIntArray(string Key) => GetArray(Key + "IntArray", 0, GetInt);

    public void SetFloatArray(string Key, float[] Value) => SetArray(Key + "FloatArray", Value, SetFloat);

    public float[] GetFloatArray(string Key) => GetArray(Key + "FloatArray", 0f, GetFloat);

    public void SetStringArray(string Key, string[] Value) => SetArray(Key + "StringArray", Value, SetString);

    public string[] GetStringArray(string Key) => GetArray(Key + "StringArray", "", GetString);

    public void SetVector2(string Key, Vector2 Value)
    {
        SetFloat(Key + "Vector2X", Value.X);
        SetFloat(Key + "Vector2Y", Value.Y);
    }

    public Vector2 GetVector2(string Key) => new(GetFloat(Key + "Vector2X", 0), GetFloat(Key + "Vector2Y", 0));

    public void SetVector3(string Key, Vector3 Value)
    {
        SetFloat(Key + "Vector3X", Value.X);
        SetFloat(Key + "Vector3Y", Value.Y);
        SetFloat(Key + "Vector3Z", Value.Z);
    }

    public Vector3 GetVector3(string Key) =>
        new(GetFloat(Key + "Vector3X", 0), GetFloat(Key + "Vector3Y", 0), GetFloat(Key + "Vector3Z", 0));

    public void SetQuaternion(string Key, Quaternion Value)
    {
        SetFloat(Key + "QuaternionX", Value.X);
        SetFloat(Key + "QuaternionY", Value.Y);
        SetFloat(Key + "QuaternionZ", Value.Z);
        SetFloat(Key + "QuaternionW", Value.W);
    }

    /// <summary>All zero, which is no rotation at all, if nothing is stored.</summary>
    public Quaternion GetQuaternion(string Key) => new(
        GetFloat(Key + "QuaternionX", 0),
        GetFloat(Key + "QuaternionY", 0),
        GetFloat(Key + "QuaternionZ", 0),
        GetFloat(Key + "QuaternionW", 0));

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

    /// <summary>Does nothing if there is no such file.</summary>
    public void CopyFile(string FromFileName, string ToFileName)
    {
        if (ReadFile(FromFileName) is { } content)
        {
            WriteFile(ToFileName, content);
        }
    }

    private static string UserKey(string key) => $"{PlayerSys.GetInstance().GetUserId()}_{key}";

    private void SetArray<T>(string key, T[] values, Action<string, T> set)
    {
        for (var i = 0; i < values.Length; i++)
        {
            set(key + i, values[i]);
        }
        SetInt(key, values.Length);
    }

    private T[] GetArray<T>(string key, T otherwise, Func<string, T, T> get)
    {
        var length = GetInt(key, 0);
        return length == 0 ? [otherwise] : [.. Enumerable.Range(0, length).Select(i => get(key + i, otherwise))];
    }
}
