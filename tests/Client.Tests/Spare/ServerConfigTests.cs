using System.Text;
using Vantor.Data.Config;
using Vantor.LocalServices;
using Vantor.Tests.Core;

namespace Vantor.Tests.Spare;

public sealed class ServerConfigTests
{
    [Fact]
    public void Server_configuration_is_downloaded_and_saved()
    {
        using var bare = new BareEngine();
        var config = new ServerConfigMgr();
        config.LoadServerConfig().MoveNext(); // reads the saved file, which doesn't exist yet
        Assert.Equal(LoadServerConfigStatus.Failed, config._LoadStatus);

        // The second list of login servers replaces the first one.
        config.ReadServerConfigXml(Encoding.UTF8.GetBytes("""
            <root>
              <Update><isMaintain>True</isMaintain><version>7</version></Update>
              <LoginServer><array><IP>old</IP></array></LoginServer>
              <LoginServer><array><IP>10.0.0.1</IP><PORT>90</PORT></array><array><IP>10.0.0.2</IP></array></LoginServer>
            </root>
            """));
        config.SaveServerConfigFile();

        var next = new ServerConfigMgr();
        next.LoadServerConfig().MoveNext();
        var read = next._ServerConfigInfo!;
        Assert.Equal((true, "7"), (read.isMaintain, read.version));
        Assert.Equal(["10.0.0.1:90", "10.0.0.2:0"], read.LoginServerList.Select(server => $"{server.Ip}:{server.Port}"));

        File.WriteAllText(next.ServerConfigFilePath, "damaged");
        Assert.False(next.ReadServerConfigFile());

        Log.Enabled = false; // the errors that follow are expected
        using var server = new WebServer(static call => call.Path == "/config" ? new WebAnswer("<root><Update><version>8</version></Update></root>"u8.ToArray()) : WebAnswer.Missing, static _ => { });
        next.LoadServerConfig().MoveNext();
        CoroutineRunner.Run(next._LoadServerConfig(server.Address + "/nowhere"));
        Assert.Equal((LoadServerConfigStatus.Failed, null), (next._LoadStatus, next._ServerConfigInfo));
        CoroutineRunner.Run(next._LoadServerConfig(server.Address + "/config"));
        Assert.Equal((LoadServerConfigStatus.Success, "8"), (next._LoadStatus, next._ServerConfigInfo?.version));
        Log.Enabled = true;
    }
}
