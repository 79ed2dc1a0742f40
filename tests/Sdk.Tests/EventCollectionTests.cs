using System.Text.Json.Nodes;

namespace Vantor.SDK.Tests;

/// <summary>
/// Tests which events the SDK reports to the publisher, and when. They stay on the device until the player has consented. The SDK adds device events, which
/// describe the device; <see cref="Received"/> leaves them out.
/// </summary>
public sealed class EventCollectionTests : IDisposable
{
    /// <summary>A setting for <see cref="Configure"/>: each event is sent at once.</summary>
    private const string _sendAtOnce = """ "edges": [1, 1, 30] """;

    /// <summary>Id of a second player on the device.</summary>
    private const string _otherAccount = "77";

    private readonly SignedInPlayer _player = new();

    public EventCollectionTests() => EventHub.SharedInstance.Init();

    /// <summary>Names of the events that the publisher's server has received, in order.</summary>
    private IEnumerable<string> ReceivedWithDeviceEvents => _player.Servers.Accounts.Events.Select(static text => (string)JsonNode.Parse(text)!["event"]!["name"]!);

    private IEnumerable<string> Received => ReceivedWithDeviceEvents.Where(static name => name != AbstractDeviceEvent.Name);

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Device_event_precedes_the_first_event_of_a_day()
    {
        Consent.IsGiven = true;
        Push("first");
        Push("second");
        WaitFor("second");
        Assert.Equal([AbstractDeviceEvent.Name, "first", "second"], ReceivedWithDeviceEvents);
        Assert.Contains(_player.Account, _player.Servers.Accounts.Events[0]);
    }

    [Fact]
    public void Events_are_sent_when_their_own_player_consents()
    {
        Push("first");
        SignInAs(_otherAccount);
        Push("second");
        Assert.Empty(ReceivedWithDeviceEvents);

        Consent.IsGiven = true; // only for the current player
        WaitFor("second");
        Assert.Equal(["second"], ReceivedWithDeviceEvents); // today's device event was recorded for the first player, so it still waits

        SignInAs(_player.Account);
        Consent.IsGiven = true;
        WaitFor("first");
        Assert.Equal(["second", AbstractDeviceEvent.Name, "first"], ReceivedWithDeviceEvents);
    }

    /// <summary>Events between the game's start and the sign-in belong to the player who signs in.</summary>
    [Fact]
    public void Events_from_before_and_after_a_restart_wait_for_their_own_player()
    {
        Push("first");
        _player.Device.Restart();
        EventHub.SharedInstance.Init();
        Push("start");
        _player.Device.Finish(VantorLogin.Start); // signs in the first player
        EventHub.SharedInstance.PushGame("game", []);

        SignInAs(_otherAccount);
        Push("second");
        Assert.Empty(ReceivedWithDeviceEvents);
        Consent.IsGiven = true;
        WaitFor("second");
        Assert.Equal(["second"], ReceivedWithDeviceEvents);

        SignInAs(_player.Account);
        Consent.IsGiven = true;
        WaitFor("game");
        Assert.Equal(["second", AbstractDeviceEvent.Name, "first", "start", "game"], ReceivedWithDeviceEvents);
    }

    [Fact]
    public void Withdrawing_the_consent_deletes_only_the_events_of_this_player()
    {
        Push("first");
        SignInAs(_otherAccount);
        Push("second");
        Consent.Withdraw(VantorSession.currentSession);
        Consent.IsGiven = true;
        Push("second.later");
        WaitFor("second.later");

        SignInAs(_player.Account);
        Consent.IsGiven = true;
        WaitFor("first");
        Assert.Equal(["second.later", "first"], Received);
    }

    [Fact]
    public void Nothing_is_recorded_between_a_withdrawal_and_the_next_consent()
    {
        Consent.Withdraw(VantorSession.currentSession);
        Push("withdrawn");
        _player.Device.Restart();
        EventHub.SharedInstance.Init();
        Push("start"); // the game doesn't know the player yet
        _player.Device.Finish(VantorLogin.Start);
        Push("signed.in");
        Consent.IsGiven = true;
        Push("again");
        WaitFor("again");
        Assert.Equal(["again"], Received);
    }

    [Fact]
    public void Device_event_that_was_due_after_a_withdrawal_follows_the_next_consent()
    {
        Consent.Withdraw(VantorSession.currentSession);
        Configure(_sendAtOnce);
        Consent.IsGiven = true;
        Configure(_sendAtOnce); // as at the next start
        Until(() => ReceivedWithDeviceEvents.Any());
    }

    /// <summary>The player withdraws the consent while an event is being sent. Sending fails afterwards.</summary>
    [Fact]
    public async Task Event_is_not_sent_again_after_the_consent_was_withdrawn()
    {
        Consent.IsGiven = true;
        Push("before");
        WaitFor("before");

        var (addresses, eventServer) = (_player.Device.ServerSettings, _player.Device.ServerSettings["EventServer"]);
        using (var failingServer = FreePort.Listen(out var address))
        {
            addresses["EventServer"] = address.TrimEnd('/');
            var request = failingServer.GetContextAsync();
            Push("being.sent");
            Until(() => request.IsCompleted);
            Consent.Withdraw(VantorSession.currentSession);
            addresses["EventServer"] = eventServer;
            var answer = (await request).Response;
            answer.StatusCode = 500;
            answer.Close();
        }

        Consent.IsGiven = true;
        Push("after");
        WaitFor("after");
        Assert.Equal([AbstractDeviceEvent.Name, "before", "after"], ReceivedWithDeviceEvents);
    }

    [Fact]
    public void Undelivered_events_are_sent_with_the_next_ones()
    {
        Consent.IsGiven = true;
        var hasFailed = false;
        _player.Servers.Accounts.SimulatedFault = _ =>
        {
            hasFailed = true;
            return LocalServices.WebFault.Failure;
        };
        Push("first");
        Until(() => hasFailed);
        _player.Servers.Accounts.SimulatedFault = null;
        Push("second");
        Push("third");
        WaitFor("third");
        // Events may arrive twice: the server received them, but answered with an error.
        Assert.Equal([AbstractDeviceEvent.Name, "first", "second", "third"], ReceivedWithDeviceEvents.Distinct());
    }

    /// <summary>The app configuration names the streams to which events are sent. Before it has been loaded, there is only a default stream.</summary>
    [Fact]
    public void New_stream_gets_a_device_event_of_its_own()
    {
        Consent.IsGiven = true;
        Push("early");
        WaitFor("early");
        Configure(_sendAtOnce);
        Until(() => ReceivedWithDeviceEvents.Count() == 3);
        Assert.Equal([AbstractDeviceEvent.Name, "early", AbstractDeviceEvent.Name], ReceivedWithDeviceEvents);
    }

    [Fact]
    public void Configuration_can_discard_events_by_name()
    {
        Consent.IsGiven = true;
        // The last three patterns have no effect: one is empty, one is invalid, and one would take too long.
        Configure($$"""{{_sendAtOnce}}, "discarded": ["^secret\\.", "(?<!un)known", "", "(", "(a+)+!"]""");
        var longName = new string('a', 50);
        foreach (var name in (string[])["secret.b", "known", "unknown", longName])
        {
            EventHub.SharedInstance.PushGame(name, []);
        }
        WaitFor(longName);
        Assert.Equal(["unknown", longName], Received);
    }

    [Fact]
    public void Configuration_can_discard_events_by_importance()
    {
        const int allLevelsButTheLowest = 0b1_1111_1110;
        Consent.IsGiven = true;
        Configure($"""{_sendAtOnce}, "levels": {allLevelsButTheLowest}""");
        EventHub.SharedInstance.PushGame("unimportant", []);
        EventHub.SharedInstance.PushGame("important", [], importance: VantorEventImportance.Important);
        WaitFor("important");
        Assert.Equal(["important"], Received);
    }

    [Fact]
    public void Configuration_can_collect_events_before_they_are_sent()
    {
        Consent.IsGiven = true;
        Configure(""" "edges": [3, -1, -1] """); // sends three events together
        Until(() => ReceivedWithDeviceEvents.Any()); // the device event, which is sent at once
        EventHub.SharedInstance.PushGame("first", []);
        EventHub.SharedInstance.PushGame("second", []);
        _player.Device.Finish(static () => Task.Delay(200)); // events that are sent arrive much faster
        Assert.Empty(Received);
        EventHub.SharedInstance.PushGame("third", []);
        WaitFor("third");
        Assert.Equal(["first", "second", "third"], Received);
    }

    [Fact]
    public void Settings_for_troubleshooting_do_not_contain_the_secret_key()
    {
        Configure($$"""{{_sendAtOnce}}, "discarded": ["^secret\\.", "(", "", "known"]""");
        var settings = EventHub.SharedInstance.GetCollectionEnvConfig().ToString();
        Assert.StartsWith(@"SDK strategy:sdk{eventNameFilters=^secret\.,(,,known", settings);
        var secretKey = _player.Servers.Accounts.Settings["EventKey"].Split(';')[1];
        Assert.DoesNotContain(secretKey, settings);
    }

    [Fact]
    public void Events_arrive_once_when_the_configuration_changes()
    {
        Consent.IsGiven = true;
        Configure(_sendAtOnce);
        Until(() => ReceivedWithDeviceEvents.Any());
        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.Stuck;
        Push("slow");
        WaitFor("slow"); // has arrived, but isn't answered yet
        Configure(_sendAtOnce);
        Push("next");
        _player.Servers.Accounts.SimulatedFault = null;
        WaitFor("next");
        Assert.Equal([AbstractDeviceEvent.Name, "slow", "next"], ReceivedWithDeviceEvents);
    }

    /// <summary>Records an event of the SDK. Events of the game are recorded with <see cref="EventHub.PushGame"/>.</summary>
    private static void Push(string name) => SDKEventHelper.LogEvent(name, []);

    /// <summary>Signs in another player on the same device, or the first one again.</summary>
    private static void SignInAs(string account) => VantorSession.QuickCreate(VantorLoginType.Guest, account, "key", 1000, "");

    /// <summary>Sends the SDK an app configuration with settings for events.</summary>
    /// <param name="settings">
    /// Members of a JSON object. "edges" says after how many events, megabytes and minutes events are sent; -1 stands for the default. "discarded" has
    /// patterns for the names of discarded events, and "levels" one bit for each level of importance that is sent.
    /// </param>
    private void Configure(string settings)
    {
        var access = _player.Servers.Accounts.Settings["EventKey"].Split(';'); // key id, key, region and stream
        var streams = $"\"{access[0]}\", \"{access[1]}\", \"{access[2]};sdk\", \"{access[2]};game\"";
        var meta = $$"""{ "ec": { "v1": { "streams": [{{streams}}], "global": { {{settings}} } } } }""";
        VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.AppConfigLoaded, new PrimaryAppConfigLoadedEvent(0, new() { MetaData = meta }));
    }

    private void WaitFor(string name) => Until(() => Received.Contains(name));

    private void Until(Func<bool> condition) => _player.Device.Finish(() => Tasks.Until(condition));
}
