namespace Vantor.Sys;

/// <summary>What a player has chosen for as long as the program runs, and he plays.</summary>
public sealed class UserDataManager_TempValue
{
    private readonly Dictionary<string, int> Dic = [];

    public void SetInt(string Key, int Value) => Dic[Key] = Value;

    public int GetInt(string Key, int DefaultValue) => Dic.GetValueOrDefault(Key, DefaultValue);

    public void Clear() => Dic.Clear();
}
