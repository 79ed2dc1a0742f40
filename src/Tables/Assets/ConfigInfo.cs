namespace Vantor.Data.Config;

/// <summary>The version of a set of asset bundles. Only ABVersion has an effect, so it is kept even if the rest of the file is missing.</summary>
[Table("config_v2.txt", KeepsPartialRead = true)]
public sealed class ConfigInfo
{
    /// <summary>Version of the asset bundles; -1 if it is unknown.</summary>
    public int ABVersion = -1;
    public string APPVersion = "0";
    public int GameID;
}
