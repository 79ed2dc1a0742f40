using System.Security.Cryptography;

namespace Vantor.LocalServices;

/// <summary>What the login server hands out and the game server takes: each ticket opens the door once, to one player.</summary>
internal sealed class Tickets
{
    private readonly Dictionary<ulong, Ticket> _open = [];

    /// <summary>A new ticket, in place of an earlier one of this player.</summary>
    public Ticket Issue(ulong user)
    {
        var ticket = new Ticket(RandomNumberGenerator.GetBytes(25), RandomNumberGenerator.GetBytes(16));
        lock (_open)
        {
            _open[user] = ticket;
        }
        return ticket;
    }

    /// <summary>The payload key of this login, or null for a ticket that isn't good.</summary>
    public byte[]? Take(ulong user, ReadOnlySpan<byte> text)
    {
        lock (_open)
        {
            return _open.TryGetValue(user, out var ticket) && CryptographicOperations.FixedTimeEquals(ticket.Text, text) && _open.Remove(user)
                ? ticket.Key
                : null;
        }
    }

    internal sealed record Ticket(byte[] Text, byte[] Key);
}
