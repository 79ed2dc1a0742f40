using System.Text.Json.Nodes;

namespace Vantor.SDK.Tests;

/// <summary>
/// Tests which events the SDK reports to the publisher, and when. The first event of a day is preceded by a device event, which describes the device.
/// </summary>
public sealed class EventCollectionTests : IDisposable
{
    private readonly SignedInPlayer _player = new();

    public EventCollectionTests() => EventHub.SharedInstance.Init();

    private IEnumerable<string> SentEvents => _player.Servers.Accounts.Events.Select(static text => (string)JsonNode.Parse(text)!["event"]!["name"]!);

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Events_stay_on_the_device_until_their_own_player_consents()
    {
        Push("first");
        _player.Device.Restart();
        EventHub.SharedInstance.Init();
        Push("first.start"); // before any player has signed in
        _player.Device.Finish(VantorLogin.Start);
        var firstPlayer = VantorSession.currentSession!;
        EventHub.SharedInstance.PushGame("first.game", []);

        SignInAs("77");
        Push("second");
        Assert.Empty(SentEvents);
        Consent.IsGiven = true;
        Wait("second");
        Assert.Equal(["second"], SentEvents);
        Consent.Withdraw(VantorSession.currentSession); // deletes the events of this player only

        SignInAs(firstPlayer.VantorID);
        Consent.IsGiven = true;
        Wait("first.game");
        // The device event was recorded before "first", so it also belongs to the first player.
        Assert.Equal(["second", AbstractDeviceEvent.Name, "first", "first.start", "first.game"], SentEvents);

        static void SignInAs(string account) => VantorSession.QuickCreate(VantorLoginType.Guest, account, "key", 1000, "");
    }

    [Fact]
    public async Task Event_is_not_sent_again_after_the_consent_was_withdrawn()
    {
        Consent.IsGiven = true;
        Push("before");
        Wait("before");
        // The player withdraws the consent while an event is being sent, which then fails.
        var (servers, eventServer) = (_player.Device.Servers, _player.Device.Servers["EventServer"]);
        using (var failing = FreePort.Listen(out var address))
        {
            servers["EventServer"] = address.TrimEnd('/');
            var sent = failing.GetContextAsync();
            Push("being.sent");
            Until(() => sent.IsCompleted);
            Consent.Withdraw(VantorSession.currentSession);
            servers["EventServer"] = eventServer;
            var answer = (await sent).Response;
            answer.StatusCode = 500;
            answer.Close();
        }
        Push("after");
        Consent.IsGiven = true;
        Wait("after");
        Assert.Equal([AbstractDeviceEvent.Name, "before", "after"], SentEvents);
    }

    [Fact]
    public void Configuration_determines_what_is_sent_and_when()
    {
        Consent.IsGiven = true;
        Push("early");
        Push("early.too");
        Wait("early.too");
        Assert.Equal([AbstractDeviceEvent.Name, "early", "early.too"], SentEvents);
        // Drops "secret.b" and "known". The empty and the invalid pattern have no effect, nor has the last one, which would take too long.
        // 510 contains all levels except the lowest, which is that of "unimportant".
        Configure("""{ "edges": [3, -1, -1], "discarded": ["^secret\\.", "(", "", "(?<!un)known", "(a+)+!"], "levels": 510 }""");
        Wait(AbstractDeviceEvent.Name, times: 2); // the first configuration names other streams, which get a device event of their own
        Assert.Contains(_player.Account, _player.Servers.Accounts.Events[0]);
        var state = EventHub.SharedInstance.GetCollectionEnvConfig().ToString();
        Assert.StartsWith("SDK strategy:sdk{eventNameFilters=^secret\\.,(,,", state);
        var secretKey = _player.Servers.Accounts.Settings["EventKey"].Split(';')[1];
        Assert.DoesNotContain(secretKey, state);
        foreach (var name in (string[])["unknown", "secret.b", "known", new string('a', 50)])
        {
            EventHub.SharedInstance.PushGame(name, [], VantorEventEscalation.Level1, VantorEventImportance.Important);
        }
        EventHub.SharedInstance.PushGame("unimportant", []);
        Assert.DoesNotContain("unknown", SentEvents);
        EventHub.SharedInstance.PushGame("last", [], importance: VantorEventImportance.Important);
        Wait("last");
        Assert.Equal(["unknown", new string('a', 50), "last"], SentEvents.Skip(4)); // without the four events from before
    }

    [Fact]
    public void Undelivered_events_are_sent_with_the_next_ones()
    {
        Consent.IsGiven = true;
        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.Failure;
        Push("first");
        _player.Servers.Accounts.SimulatedFault = null;
        Push("second");
        Push("third");
        Wait("third");
        Assert.Equal([AbstractDeviceEvent.Name, "first", "second", "third"], SentEvents.Distinct());
    }

    [Fact]
    public void Events_arrive_once_when_the_configuration_changes()
    {
        Consent.IsGiven = true;
        Configure("""{ "edges": [1, 1, 30] }""");
        Wait(AbstractDeviceEvent.Name);
        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.Stuck;
        Push("slow");
        Wait("slow"); // has arrived, but isn't answered yet
        Configure("""{ "edges": [1, 1, 30] }""");
        Push("next");
        _player.Servers.Accounts.SimulatedFault = null;
        Wait("next");
        Assert.Equal([AbstractDeviceEvent.Name, "slow", "next"], SentEvents);
    }

    private static void Push(string name) => SDKEventHelper.LogEvent(name, []);

    /// <summary>Sends an app configuration with settings for events.</summary>
    /// <param name="common">
    /// The settings as JSON. "edges" says after how many events, megabytes and minutes events are sent; -1 stands for the default. "discarded" has
    /// patterns for the names of dropped events, and "levels" one bit for each level of importance that is sent.
    /// </param>
    private void Configure(string common)
    {
        var access = _player.Servers.Accounts.Settings["EventKey"].Split(';');
        var streams = $"\"{access[0]}\", \"{access[1]}\", \"{access[2]};sdk\", \"{access[2]};game\"";
        var meta = $$"""{ "ec": { "v1": { "streams": [{{streams}}], "global": {{common}} } } }""";
        VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.AppConfigLoaded, new PrimaryAppConfigLoadedEvent(0, new() { MetaData = meta }));
    }

    private void Wait(string name, int times = 1) => Until(() => SentEvents.Count(sent => sent == name) >= times);

    private void Until(Func<bool> condition) => _player.Device.Finish(() => Tasks.Until(condition));
}
