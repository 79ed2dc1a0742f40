using System.Text.Json;
using System.Text.Json.Nodes;
using ChatMsg;
using MapMsg;
using Vantor.LocalServices;

namespace Vantor.Tests.Core;

/// <summary>Tests the files in which the local servers save their players.</summary>
public sealed class PlayerStoreTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly List<string> _log = [];

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Value_that_cannot_be_saved_does_not_block_others()
    {
        var store = new PlayerStore(_folder, _log.Add);
        double[] prices = [double.NaN]; // can't be written as JSON
        store.Save("prices", prices);
        store.Save("names", new List<string> { "Edda" });
        Assert.False(store.Commit());
        Assert.False(store.Commit());
        Assert.Single(_log); // the same problem is only reported once
        Assert.Equal(["Edda"], Load<List<string>>("names"));

        prices[0] = 5;
        Assert.True(store.Commit());
        Assert.Equal([5], Load<double[]>("prices")!);
    }

    /// <summary>
    /// An update must keep what players have. The folder SavedGame has files of an earlier version, shortened. Add to them what is new, but don't change what is
    /// there.
    /// </summary>
    [Fact]
    public void Files_of_earlier_versions_lose_nothing()
    {
        string[] losses =
        [
            .. FindLosses<AccountBook.SavedAccounts>("accounts"),
            .. FindLosses<Dictionary<string, List<TALK_BEAN>>>("chat"),
            .. FindLosses<ClockState>("clock"),
            .. FindLosses<List<LocalServices.Guild>>("guilds"),
            .. FindLosses<Monsters.Record>("monsters"),
            .. FindLosses<PlayerState>("player-100007"),
            .. FindLosses<List<Team>>("teams"),
            .. FindLosses<Dictionary<ulong, MSG_PUSH_MAP_PLAYER_CASTLE_STATE>>("worldmap"),
        ];
        Assert.True(losses.Length == 0, string.Join('\n', losses));
    }

    private T? Load<T>(string name) where T : class => new PlayerStore(_folder, _log.Add).Load<T>(name);

    /// <summary>Loads a file of an earlier version and saves it. Returns the values that are missing or different in the new file.</summary>
    private IEnumerable<string> FindLosses<T>(string name) where T : class
    {
        var file = Path.Combine(_folder, $"{name}.json");
        File.Copy(Path.Combine(AppContext.BaseDirectory, "Core", "SavedGame", $"{name}.json"), file);
        var before = Parse();
        var store = new PlayerStore(_folder, _log.Add);
        if (store.Load<T>(name) is not { } content)
        {
            return _log;
        }
        store.Save(name, content);
        Assert.True(store.Commit());
        return Compare(before, Parse(), name);

        JsonNode? Parse() => JsonNode.Parse(File.ReadAllText(file), null, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip });
    }

    private static IEnumerable<string> Compare(JsonNode? before, JsonNode? after, string path) => before switch
    {
        JsonObject { Count: > 0 } members => members.SelectMany(member => Compare(member.Value, (after as JsonObject)?[member.Key], $"{path}.{member.Key}")),
        JsonArray { Count: > 0 } entries => entries.SelectMany((entry, i) => Compare(entry, (after as JsonArray)?.ElementAtOrDefault(i), $"{path}[{i}]")),
        _ => JsonNode.DeepEquals(before, after) ? [] : [path],
    };
}
