namespace Vantor.Sys;

/// <summary>Values that last as long as the program runs.</summary>
public sealed class UserDataManager_TempValue
{
    private readonly Dictionary<string, int> Dic = [];

    public void SetInt(string Key, int Value) => Dic[Key] = Value;

    public int GetInt(string Key, int DefaultValue) => Dic.GetValueOrDefault(Key, DefaultValue);
}
