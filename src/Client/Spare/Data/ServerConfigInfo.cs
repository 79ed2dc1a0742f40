using Vantor.Data.Serialize;

namespace Vantor.Data.Config;

/// <summary>The available login servers, and whether they are in maintenance.</summary>
public sealed class ServerConfigInfo
{
    public bool isMaintain;

    /// <summary>The version in the configuration's section for updates.</summary>
    public string version = "";
    public SerializableList<LoginServerInfo> LoginServerList = [];
}
