using Vantor.Data.Serialize;

namespace Vantor.Data.Config;

/// <summary>The available login servers, and whether they are in maintenance.</summary>
public sealed class ServerConfigInfo
{
    /// <summary>Whether the login servers are in maintenance.</summary>
    public bool isMaintain;

    /// <summary>A version from the configuration. Nothing uses it.</summary>
    public string version = "";
    public SerializableList<LoginServerInfo> LoginServerList = [];
}
