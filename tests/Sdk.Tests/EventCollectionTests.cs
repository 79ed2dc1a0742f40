using System.Text.Json.Nodes;

namespace Vantor.SDK.Tests;

public sealed class EventCollectionTests : IDisposable
{
    private readonly SignedInPlayer _player = new();

    public EventCollectionTests() => EventHub.SharedInstance.Init();

    private IEnumerable<string> Arrived => _player.Servers.Accounts.Events.Select(static text => (string)JsonNode.Parse(text)!["event"]!["name"]!);

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Nothing_is_told_of_a_player_who_hasnt_agreed_or_has_taken_it_back()
    {
        Push("before");
        Consent.IsGiven = true;
        Push("agreed");
        Wait("agreed");
        Consent.IsGiven = false;
        Push("after");
        Configure("""{ "edges": [1, 1, 1] }""");
        Consent.IsGiven = true;
        Push("again");
        Wait("again");
        Assert.DoesNotContain("before", Arrived);
        Assert.DoesNotContain("after", Arrived);
    }

    [Fact]
    public void The_configuration_says_what_is_sent_and_when()
    {
        Consent.IsGiven = true;
        Configure("""{ "edges": [3, 1, 30], "discarded": ["^secret\\.", "(", ""], "levels": 510 }""");
        Wait(DeviceEvent.Name);
        Assert.Contains(_player.Account, _player.Servers.Accounts.Events[0]);
        foreach (var name in (string[])["a", "secret.b", "c"])
        {
            EventHub.SharedInstance.PushGame(name, [], level: 5);
        }
        EventHub.SharedInstance.PushGame("unimportant", [], level: 1);
        Assert.DoesNotContain("a", Arrived);
        EventHub.SharedInstance.PushGame("d", [], level: 5);
        Wait("d");
        Assert.Equal([DeviceEvent.Name, "a", "c", "d"], Arrived);
    }

    [Fact]
    public void What_doesnt_arrive_goes_with_what_comes_next()
    {
        Consent.IsGiven = true;
        _player.Servers.Accounts.Trouble = static _ => LocalServices.WebTrouble.Failure;
        Push("first");
        _player.Servers.Accounts.Trouble = null;
        Push("second");
        Push("third");
        Wait("third");
        Assert.Equal(["first", "second", "third"], Arrived.Distinct());
    }

    [Fact]
    public void What_is_on_its_way_when_another_configuration_comes_arrives_once()
    {
        Consent.IsGiven = true;
        Configure("""{ "edges": [1, 1, 30] }""");
        Wait(DeviceEvent.Name);
        _player.Servers.Accounts.Trouble = static _ => LocalServices.WebTrouble.Stuck;
        Push("slow");
        Wait("slow"); // only the answer is missing
        Configure("""{ "edges": [1, 1, 30] }""");
        Push("next");
        _player.Servers.Accounts.Trouble = null;
        Wait("next");
        Assert.Equal([DeviceEvent.Name, "slow", "next"], Arrived);
    }

    private static void Push(string name) => EventHub.SharedInstance.PushWithPlanB(name, []);

    private void Configure(string common)
    {
        var access = _player.Servers.Accounts.Settings["EventKey"].Split(';');
        var streams = $"\"{access[0]}\", \"{access[1]}\", \"{access[2]};sdk\", \"{access[2]};game\"";
        var meta = $$"""{ "ec": { "v1": { "streams": [{{streams}}], "global": {{common}} } } }""";
        VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.AppConfigLoaded, new PrimaryAppConfigLoadedEvent(meta, false, 0, null));
    }

    private void Wait(string name) => _player.Device.Finish(async () =>
    {
        await Tasks.Until(() => Arrived.Contains(name));
        return true;
    });
}
