namespace Vantor.Sys;

/// <summary>The player's choices that are kept in memory only, until another player signs in or the program ends.</summary>
public sealed class UserDataManager_TempValue
{
    private readonly Dictionary<string, int> Dic = [];

    public void SetInt(string Key, int Value) => Dic[Key] = Value;

    public int GetInt(string Key, int DefaultValue) => Dic.GetValueOrDefault(Key, DefaultValue);

    public void Clear() => Dic.Clear();
}
