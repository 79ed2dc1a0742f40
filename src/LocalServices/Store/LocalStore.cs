using System.Security.Cryptography;

namespace Vantor.LocalServices;

/// <summary>The local store, which replaces the app store. It takes orders over HTTP, costs nothing, and passes purchases to the game server.</summary>
internal sealed class LocalStore : IDisposable
{
    /// <summary>Seconds to retry while a purchase can't be saved. A little less than the client waits for an answer.</summary>
    private const int _timeoutSeconds = 25;

    private readonly GameServer _game;
    private readonly Action<string> _logInfo;
    private readonly WebServer _web;

    /// <summary>Secret part of the address, so that web pages in a browser can't order anything.</summary>
    private readonly string _secretPath = RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <param name="log">Called with problems.</param>
    /// <param name="logInfo">Called with messages for developers that don't report a problem.</param>
    public LocalStore(GameServer game, Action<string> log, Action<string> logInfo)
    {
        _game = game;
        _logInfo = logInfo;
        _web = new WebServer(Answer, log);
    }

    public string Address => $"{_web.Address}/{_secretPath}";

    public void Dispose() => _web.Dispose();

    /// <summary>
    /// Answers "order?number=...&amp;user=...&amp;product=...". The client chooses the number. A repeated number means the same order.
    /// </summary>
    private WebAnswer Answer(WebCall call)
    {
        if (call.Method != "POST" || call.Path != $"/{_secretPath}/order" || Read(call.Query) is not { } order)
        {
            return WebAnswer.Missing;
        }
        var result = _game.Deliver(order.User, order.Number.ToString("N"), order.Product);
        for (var second = 0; result == OrderResult.NotSavedYet; second++)
        {
            if (second == _timeoutSeconds)
            {
                return new WebAnswer([], 503);
            }
            Thread.Sleep(1000);
            result = _game.Deliver(order.User, order.Number.ToString("N"), order.Product);
        }
        if (result == OrderResult.Refused)
        {
            return new WebAnswer([], 409);
        }
        _logInfo($"store: player {order.User} has bought {order.Product}");
        return new WebAnswer([]);
    }

    /// <summary>Reads an order. Returns null if it is invalid, or if the player or the product doesn't exist.</summary>
    private (Guid Number, ulong User, int Product)? Read(IReadOnlyDictionary<string, string> order) =>
        Guid.TryParse(order.GetValueOrDefault("number"), out var number) && ulong.TryParse(order.GetValueOrDefault("user"), out var user) && int.TryParse(order.GetValueOrDefault("product"), out var product)
        && _game.HasPlayerAndProduct(user, product) ? (number, user, product) : null;
}
