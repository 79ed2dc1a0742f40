using System.Security.Cryptography;

namespace Vantor.LocalServices;

/// <summary>
/// Stands in for the store of a phone: it takes orders over HTTP, charges nothing, and tells the game server what it has sold. The buyer
/// hears of it when that has kept the purchase.
/// </summary>
internal sealed class PracticeStore : IDisposable
{
    /// <summary>Seconds for a full disk, a little less than the buyer waits until he asks again.</summary>
    private const int _patience = 25;

    private readonly GameServer _game;
    private readonly Action<string> _note;
    private readonly WebServer _web;

    /// <summary>Part of the address, so that no page in a browser can order.</summary>
    private readonly string _key = RandomNumberGenerator.GetHexString(32, lowercase: true);

    public PracticeStore(GameServer game, Action<string> log, Action<string> note)
    {
        _game = game;
        _note = note;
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
        var sale = _game.Deliver(order.User, order.Number.ToString("N"), order.Product);
        for (var second = 0; sale == Sale.Waits; second++)
        {
            if (second == _patience)
            {
                return new WebAnswer([], 503);
            }
            Thread.Sleep(1000);
            sale = _game.Deliver(order.User, order.Number.ToString("N"), order.Product);
        }
        if (sale == Sale.Refused)
        {
            return new WebAnswer([], 409);
        }
        _note($"store: player {order.User} has bought {order.Product}");
        return new WebAnswer([]);
    }

    private (Guid Number, ulong User, int Product)? Read(IReadOnlyDictionary<string, string> order) =>
        Guid.TryParse(order.GetValueOrDefault("number"), out var number) && ulong.TryParse(order.GetValueOrDefault("user"), out var user) && int.TryParse(order.GetValueOrDefault("product"), out var product)
        && _game.Sells(user, product) ? (number, user, product) : null;
}
