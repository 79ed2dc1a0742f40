namespace Vantor.Data.Config;

/// <summary>Which set of bundles this is. Only the version decides anything.</summary>
[Table("config_v2.txt", KeepsPartialRead = true)]
public sealed class ConfigInfo
{
    public int ABVersion = -1;
    public string APPVersion = "0";
    public int GameID;
}
