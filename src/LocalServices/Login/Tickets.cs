using System.Security.Cryptography;

namespace Vantor.LocalServices;

/// <summary>The tickets that the login server issues and the game server accepts. Each is valid for one login of one player.</summary>
internal sealed class Tickets
{
    private readonly Dictionary<ulong, Ticket> _open = [];

    /// <summary>Issues a new ticket for a user. It replaces an earlier one.</summary>
    public Ticket Issue(ulong user)
    {
        const int secretLength = 25; // clients accept any length
        const int keyLength = 16;
        var ticket = new Ticket(RandomNumberGenerator.GetBytes(secretLength), RandomNumberGenerator.GetBytes(keyLength));
        lock (_open)
        {
            _open[user] = ticket;
        }
        return ticket;
    }

    /// <summary>Accepts a ticket, once. Returns the key that encrypts the server's messages to the player, or null if the ticket isn't valid.</summary>
    public byte[]? Accept(ulong user, ReadOnlySpan<byte> secret)
    {
        lock (_open)
        {
            return _open.TryGetValue(user, out var ticket) && CryptographicOperations.FixedTimeEquals(ticket.Secret, secret) && _open.Remove(user)
                ? ticket.Key
                : null;
        }
    }

    /// <param name="Secret">Random bytes that the client shows to the game server.</param>
    /// <param name="Key">Encrypts the game server's messages to the client.</param>
    internal sealed record Ticket(byte[] Secret, byte[] Key);
}
