using System.Security.Cryptography;
using System.Text;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// Stands in for the store of a phone: it takes orders over HTTP, charges nothing, and tells the game server what it has sold.
/// An order stays in a file until the game server has kept it, so nothing is lost when the program ends in between.
/// </summary>
internal sealed class PracticeStore : IDisposable
{
    private readonly Lock _turn = new();
    private readonly string _folder;
    private readonly GameServer _game;
    private readonly Action<string> _log;
    private readonly WebServer _web;

    /// <summary>Part of the address, so that no page in a browser can order.</summary>
    private readonly string _key = RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <param name="folder">For the orders that are under way.</param>
    public PracticeStore(string folder, GameServer game, Action<string> log)
    {
        _folder = folder;
        _game = game;
        _log = log;
        foreach (var order in Directory.Exists(folder) ? Directory.GetFiles(folder) : [])
        {
            if (Guid.TryParse(Path.GetFileName(order), out _))
            {
                Deliver(order);
            }
            else
            {
                File.Delete(order); // half written when the program ended: the buyer was never told that he has bought
            }
        }
        _web = new WebServer(Answer, log);
    }

    public string Address => $"{_web.Address}/{_key}";

    public void Dispose() => _web.Dispose();

    /// <summary>"order?number=...&amp;user=...&amp;product=...". The number is the buyer's own: asked for twice, it is the same order.</summary>
    private WebAnswer Answer(WebCall call)
    {
        if (call.Method != "POST" || call.Path != $"/{_key}/order" || Read(call.Query) is not { } order)
        {
            return WebAnswer.Missing;
        }
        lock (_turn)
        {
            var file = Path.Combine(_folder, order.Number.ToString("N"));
            SafeFile.Write(file, Encoding.ASCII.GetBytes($"{order.User} {order.Product}"));
            Deliver(file);
            return new WebAnswer([]);
        }
    }

    private (Guid Number, ulong User, int Product)? Read(IReadOnlyDictionary<string, string> order) =>
        Guid.TryParse(order.GetValueOrDefault("number"), out var number) && ulong.TryParse(order.GetValueOrDefault("user"), out var user) && int.TryParse(order.GetValueOrDefault("product"), out var product)
        && _game.Sells(user, product) ? (number, user, product) : null;

    private void Deliver(string file)
    {
        if (File.ReadAllText(file).Split(' ') is not [var buyer, var thing] || !ulong.TryParse(buyer, out var user) || !int.TryParse(thing, out var product))
        {
            _log($"store: {file} is damaged, and nobody knows what was bought");
            File.Delete(file);
            return;
        }
        var isKept = _game.Deliver(user, Path.GetFileName(file), product);
        if (isKept)
        {
            File.Delete(file);
        }
        _log($"store: player {user} has bought {product}{(isKept ? "" : ", which waits")}");
    }
}
