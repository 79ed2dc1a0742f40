using ChatMsg;

namespace Vantor.LocalServices;

/// <summary>
/// The rooms of the chat in which many players listen: the world's, the teams' hall, and one for each guild. The latest messages are saved.
/// </summary>
internal sealed class ChatRoom
{
    public const string World = "world";

    /// <summary>The room in which teams look for members.</summary>
    public const string Hall = "hall";

    /// <summary>Kind of messages that are links, such as a call for team members.</summary>
    public const uint Link = 3;

    private const string _file = "chat";
    private const int _maxTalks = 100;
    private const int _secondsBetweenEarlierTalks = 700;

    private readonly GameServer _server;
    private readonly PlayerStore _store;
    private readonly Dictionary<string, List<TALK_BEAN>> _talks;

    public ChatRoom(GameServer server, PlayerStore store)
    {
        _server = server;
        _store = store;
        _talks = store.Load<Dictionary<string, List<TALK_BEAN>>>(_file) ?? new() { [World] = [.. CreateEarlierTalks([.. server.Neighbours.All])] };
    }

    public static string Of(Guild guild) => $"guild {guild.Info.Id}";

    /// <summary>Returns the chat message with which a player on the world map calls for help against a monster.</summary>
    public static string CallAgainst(int monster) => $"[Href=1|{monster}|3]";

    public static bool IsCallForTeam(string text) => text.StartsWith("[Href=1|", StringComparison.Ordinal) || text.StartsWith("[Href=2|", StringComparison.Ordinal);

    /// <summary>Returns the messages of a room that are later than a time, the newest first.</summary>
    public IEnumerable<TALK_BEAN> Since(string room, long time) => _talks.GetValueOrDefault(room, []).AsEnumerable().Reverse().TakeWhile(talk => talk.SendTime > time);

    /// <summary>
    /// Adds a message to a room. No two messages have the same second, because clients ask for messages later than the last one they know.
    /// </summary>
    public void Say(string room, TALK_BEAN talk)
    {
        if (!_talks.TryGetValue(room, out var talks))
        {
            _talks[room] = talks = [];
        }
        talk.SendTime = Math.Max(_server.Clock.Seconds, talks.Count == 0 ? 0 : talks[^1].SendTime + 1);
        talks.Add(talk);
        talks.RemoveRange(0, Math.Max(0, talks.Count - _maxTalks));
        _store.Keep(_file, _talks);
    }

    public void Close(string room)
    {
        _talks.Remove(room);
        _store.Keep(_file, _talks);
    }

    public TALK_BEAN Describe(PlayerState sender, string text, uint kind = 0) => new()
    {
        UserId = sender.Role.UserId,
        Name = sender.Role.Name,
        FigureID = sender.Role.FaceId,
        Level = sender.Role.Level,
        GuildName = _server.Guilds.Of(sender.Role.UserId)?.Info.ShortName ?? "",
        TalkContent = text,
        TalkMsgType = kind,
        SendTime = _server.Clock.Seconds,
    };

    /// <summary>Creates earlier messages of the simulated players, so that the chat of a new world isn't empty.</summary>
    private IEnumerable<TALK_BEAN> CreateEarlierTalks(List<PlayerState> neighbours)
    {
        var time = _server.Clock.Seconds - (neighbours.Count * _secondsBetweenEarlierTalks);
        foreach (var (neighbour, remark) in neighbours.Zip(Chatter.Known.Remarks))
        {
            var talk = Describe(neighbour, remark.In(neighbour.Role.Language));
            talk.SendTime = time;
            yield return talk;
            time += _secondsBetweenEarlierTalks;
        }
    }
}
