namespace Vantor.Game.WorldMap;

/// <summary>A team of players who sail and fight together. The first member is the captain.</summary>
public sealed class TeamInfo(ulong teamId, ulong captain)
{
    public ulong teamId { get; } = teamId;

    /// <summary>Ids of the players in the team. The first one is the captain.</summary>
    public List<ulong> members { get; } = [captain];

    public ulong captain => members[0];

    public void AddMember(ulong userId)
    {
        if (!members.Contains(userId))
        {
            members.Add(userId);
        }
    }

    public void TransferCaptain(ulong userId)
    {
        members.Remove(userId);
        members.Insert(0, userId);
    }
}
