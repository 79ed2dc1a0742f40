using Vantor.Data.Serialize;

namespace Vantor.Data.Config;

/// <summary>The available login servers, and whether they are in maintenance.</summary>
public sealed class ServerConfigInfo
{
    /// <summary>Whether the login servers are in maintenance.</summary>
    public bool isMaintain;

    /// <summary>The text of <c>version</c> in the element <c>Update</c> of the XML document that <see cref="ServerConfigMgr"/> reads.</summary>
    public string version = "";
    public SerializableList<LoginServerInfo> LoginServerList = [];
}
