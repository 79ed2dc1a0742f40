namespace Vantor.LocalServices;

/// <summary>The other players of this small world. They are always there and never change.</summary>
internal sealed class Neighbours
{
    private readonly List<PlayerState> _players = PlayerStore.Read<List<PlayerState>>("neighbours.json");

    public IEnumerable<PlayerState> All => _players;

    public bool Knows(string name) => _players.Exists(player => player.Role.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public PlayerState? Find(ulong user) => _players.Find(player => player.Role.UserId == user);
}
