using FriendMsg;

namespace Vantor.LocalServices;

/// <summary>What there is between a player and others, who all go by their user ids.</summary>
public sealed class Friendships
{
    public List<ulong> Friends { get; set; } = [];

    public List<ulong> Blocked { get; set; } = [];

    /// <summary>Who waits for the player's answer, and since when.</summary>
    public Dictionary<ulong, long> Applications { get; set; } = [];

    /// <summary>Whose answer the player waits for.</summary>
    public HashSet<ulong> Asked { get; set; } = [];

    /// <summary>Those who have already asked the player once.</summary>
    public HashSet<ulong> Acquaintances { get; set; } = [];

    /// <summary>What friends would like to have help with.</summary>
    public List<RECV_BUILDING_ELEM> HelpWanted { get; set; } = [];

    /// <summary>The number of the last request for help.</summary>
    public ulong LastHelp { get; set; }

    /// <summary>The help that friends have still to give.</summary>
    public List<ComingHelp> HelpComing { get; set; } = [];

    /// <summary>The day to which the following belongs.</summary>
    public long Day { get; set; }

    /// <summary>The friends to whom the player has given a point.</summary>
    public HashSet<ulong> Given { get; set; } = [];

    public Dictionary<ulong, RECV_STATE> Received { get; set; } = [];

    public int Collected { get; set; }

    public int HelpsGiven { get; set; }

    public int HelpsReceived { get; set; }

    /// <summary>Every day begins with nothing given. Points that wait to be collected go on waiting.</summary>
    public void Begin(long day)
    {
        if (day == Day)
        {
            return;
        }
        Day = day;
        Given.Clear();
        foreach (var friend in Received.Keys.Where(friend => Received[friend] != RECV_STATE.RsRecv).ToArray())
        {
            Received.Remove(friend);
        }
        Collected = 0;
        HelpsGiven = 0;
        HelpsReceived = 0;
    }

    /// <summary>A friend comes to shorten an upgrade.</summary>
    /// <param name="Level">That from which the building rises.</param>
    /// <param name="IsTold">He says so.</param>
    public sealed record ComingHelp(ulong Friend, int Building, int Level, long Seconds, long At, bool IsTold);
}
