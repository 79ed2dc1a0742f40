using System.Text;
using Vantor.Data.Config;
using Vantor.LocalServices;
using Vantor.Tests.Core;

namespace Vantor.Tests.Spare;

/// <summary>Tests code that the game doesn't use yet: a list of login servers, which is kept in a file and can be downloaded.</summary>
public sealed class ServerConfigTests
{
    [Fact]
    public void Saved_configuration_is_read_at_the_next_start()
    {
        using var engine = new BareEngine();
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

        var restarted = new ServerConfigMgr();
        restarted.LoadServerConfig().MoveNext();
        var info = restarted._ServerConfigInfo!;
        Assert.Equal((true, "7"), (info.isMaintain, info.version));
        Assert.Equal(["10.0.0.1:90", "10.0.0.2:0"], info.LoginServerList.Select(server => $"{server.Ip}:{server.Port}"));
    }

    [Fact]
    public void Damaged_file_leaves_no_configuration()
    {
        using var engine = new BareEngine();
        var config = new ServerConfigMgr();
        config.LoadServerConfig().MoveNext(); // determines the path of the file
        config._ServerConfigInfo = new ServerConfigInfo();
        File.WriteAllText(config.ServerConfigFilePath, "damaged");
        Log.Enabled = false; // keeps the expected error out of the console
        config.LoadServerConfig().MoveNext();
        Log.Enabled = true;
        Assert.Equal((LoadServerConfigStatus.Failed, null), (config._LoadStatus, config._ServerConfigInfo));
    }

    [Fact]
    public void Configuration_can_be_downloaded()
    {
        using var engine = new BareEngine();
        using var server = new WebServer(static call => call.Path == "/config" ? new WebAnswer("<root><Update><version>8</version></Update></root>"u8.ToArray()) : WebAnswer.Missing, static _ => { });
        var config = new ServerConfigMgr();
        config.LoadServerConfig().MoveNext(); // fails, because there is no file yet
        Log.Enabled = false; // keeps the expected error out of the console
        RoutineRunner.Run(config._LoadServerConfig(server.Address + "/nowhere"));
        Log.Enabled = true;
        Assert.Equal((LoadServerConfigStatus.Failed, null), (config._LoadStatus, config._ServerConfigInfo));
        RoutineRunner.Run(config._LoadServerConfig(server.Address + "/config"));
        Assert.Equal((LoadServerConfigStatus.Success, "8"), (config._LoadStatus, config._ServerConfigInfo?.version));
    }
}
