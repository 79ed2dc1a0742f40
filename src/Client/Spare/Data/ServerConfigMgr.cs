using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Xml;
using Vantor.Data.Serialize;

namespace Vantor.Data.Config;

/// <summary>The list of login servers, which is read from a file or loaded from the web.</summary>
public sealed class ServerConfigMgr
{
    public LoadServerConfigStatus _LoadStatus { get; private set; }

    public ServerConfigInfo? _ServerConfigInfo { get; set; }

    /// <summary>The file for reading and saving. Empty until <see cref="LoadServerConfig"/> is called.</summary>
    public string ServerConfigFilePath { get; private set; } = "";

    /// <summary>Reads the configuration from its file. It isn't loaded from the web: for that, use <see cref="_LoadServerConfig"/>.</summary>
    public IEnumerator LoadServerConfig()
    {
        ServerConfigFilePath = Path.Combine(Folders.Data, "ServerConfigSerialize");
        if (ReadServerConfigFile())
        {
            _LoadStatus = LoadServerConfigStatus.Success;
            yield break;
        }
        _ServerConfigInfo = null;
        _LoadStatus = LoadServerConfigStatus.Failed;
    }

    /// <summary>Reads the configuration from its file, and returns whether that succeeded.</summary>
    public bool ReadServerConfigFile()
    {
        if (!File.Exists(ServerConfigFilePath))
        {
            return false;
        }
        try
        {
            _ServerConfigInfo = ObjectFormat.Read<ServerConfigInfo>(File.ReadAllBytes(ServerConfigFilePath));
            return _ServerConfigInfo != null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error("ReadServerConfigFile = " + error.Message);
            return false;
        }
    }

    public void SaveServerConfigFile() => SafeFile.Write(ServerConfigFilePath, ObjectFormat.Write(_ServerConfigInfo));

    /// <summary>Loads the configuration from the web, but doesn't save it. If the download fails, nothing changes.</summary>
    public IEnumerator _LoadServerConfig(string Url)
    {
        using var request = WebRequest.Get(Url);
        yield return request;
        if (!request.IsSuccess)
        {
            Log.Error("www Load Error:" + request.Error);
            yield break;
        }
        ReadServerConfigXml(request.Bytes);
        _LoadStatus = LoadServerConfigStatus.Success;
    }

    /// <summary>
    /// Reads the configuration from XML. Values that the document lacks stay unchanged. An invalid value throws an exception,
    /// but values before it are kept.
    /// </summary>
    public void ReadServerConfigXml(byte[] bytes)
    {
        var document = new XmlDocument { XmlResolver = null };
        document.LoadXml(Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF'));
        var config = _ServerConfigInfo ??= new ServerConfigInfo();
        foreach (var node in Children(document, "root").SelectMany(root => root.ChildNodes.Cast<XmlNode>()))
        {
            if (node.Name == "Update")
            {
                foreach (XmlNode value in node.ChildNodes)
                {
                    if (value.Name == "isMaintain")
                    {
                        config.isMaintain = bool.Parse(value.InnerText);
                    }
                    else if (value.Name == "version")
                    {
                        config.version = value.InnerText;
                    }
                }
            }
            else if (node.Name == "LoginServer")
            {
                config.LoginServerList = [];
                foreach (var server in Children(node, "array"))
                {
                    var info = new LoginServerInfo();
                    config.LoginServerList.Add(info);
                    info.Ip = server["IP"]?.InnerText ?? "";
                    info.Port = int.Parse(server["PORT"]?.InnerText ?? "0", CultureInfo.InvariantCulture);
                }
            }
        }
    }

    private static IEnumerable<XmlNode> Children(XmlNode node, string name) => node.ChildNodes.Cast<XmlNode>().Where(child => child.Name == name);
}
