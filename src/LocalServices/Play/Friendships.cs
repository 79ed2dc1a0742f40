using System.Text.Json.Serialization;
using FriendMsg;

namespace Vantor.LocalServices;

/// <summary>A player's friends, blocked players and friend requests, all by user id.</summary>
public sealed class Friendships
{
    public List<ulong> Friends { get; set; } = [];

    public List<ulong> Blocked { get; set; } = [];

    /// <summary>The friend requests that the player hasn't answered: who sent them, and when, in seconds of the server clock.</summary>
    public Dictionary<ulong, long> Applications { get; set; } = [];

    /// <summary>Users who haven't answered the player's friend request yet.</summary>
    [JsonPropertyName("Asked")] // here and below: the name in files of earlier versions
    public HashSet<ulong> SentFriendRequests { get; set; } = [];

    /// <summary>Simulated players who have sent the player a friend request. They only send another while the player has no friends.</summary>
    [JsonPropertyName("Acquaintances")]
    public HashSet<ulong> SimulatedSenders { get; set; } = [];

    /// <summary>Friends' open requests for help with their buildings.</summary>
    public List<RECV_BUILDING_ELEM> HelpWanted { get; set; } = [];

    /// <summary>Id of the last request that was added to <see cref="HelpWanted"/>; 0 before the first.</summary>
    public ulong LastHelp { get; set; }

    /// <summary>Help that friends are going to give.</summary>
    public List<ComingHelp> HelpComing { get; set; } = [];

    /// <summary>The day for which the player's gifts and helps are counted, in days of the server clock.</summary>
    public long Day { get; set; }

    /// <summary>Friends to whom the player has given a gift of friendship points today.</summary>
    public HashSet<ulong> Given { get; set; } = [];

    /// <summary>Friends who have given the player a gift of friendship points, and whether the player has collected it.</summary>
    public Dictionary<ulong, RECV_STATE> Received { get; set; } = [];

    /// <summary>Number of gifts that the player has collected today.</summary>
    public int Collected { get; set; }

    /// <summary>How many times the player has helped friends with an upgrade today.</summary>
    public int HelpsGiven { get; set; }

    /// <summary>How many times friends have helped the player today.</summary>
    public int HelpsReceived { get; set; }

    /// <summary>Resets the daily counts on a new day. Gifts that the player hasn't collected stay.</summary>
    public void BeginDay(long day)
    {
        if (day == Day)
        {
            return;
        }
        Day = day;
        Given.Clear();
        foreach (var friend in Received.Keys.Where(friend => Received[friend] != RECV_STATE.RsRecv).ToArray()) // RsRecv: not collected yet
        {
            Received.Remove(friend);
        }
        Collected = 0;
        HelpsGiven = 0;
        HelpsReceived = 0;
    }

    /// <summary>A friend's help with an upgrade, given after a while.</summary>
    /// <param name="Building">Id of the building on the player's island.</param>
    /// <param name="Level">The building's level before the upgrade.</param>
    /// <param name="Seconds">Time by which the upgrade becomes shorter.</param>
    /// <param name="At">When the friend helps, in seconds of the server clock.</param>
    /// <param name="SendsMessage">Whether the friend writes to the player about the help in the chat.</param>
    public sealed record ComingHelp(
        ulong Friend, int Building, int Level, long Seconds, long At, [property: JsonPropertyName("IsTold")] bool SendsMessage);
}
