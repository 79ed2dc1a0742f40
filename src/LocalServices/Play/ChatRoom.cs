using ChatMsg;

namespace Vantor.LocalServices;

/// <summary>What was said where many listen: to all, and in each guild. The latest messages outlast the server.</summary>
internal sealed class ChatRoom
{
    public const string World = "world";

    /// <summary>Where teams look for members.</summary>
    public const string Hall = "hall";

    /// <summary>The kind of a message that is a link, such as a call for a team.</summary>
    public const uint Link = 3;

    private const string _file = "chat";
    private const int _kept = 100;
    private const int _secondsBetweenEarlier = 700;

    private readonly GameServer _server;
    private readonly PlayerStore _store;
    private readonly Dictionary<string, List<TALK_BEAN>> _talks;

    public ChatRoom(GameServer server, PlayerStore store)
    {
        _server = server;
        _store = store;
        _talks = store.Load<Dictionary<string, List<TALK_BEAN>>>(_file) ?? new() { [World] = [.. Earlier([.. server.Neighbours.All])] };
    }

    public static string Of(Guild guild) => $"guild {guild.Info.Id}";

    /// <summary>Somebody on the world map wants company against a monster.</summary>
    public static string CallAgainst(int monster) => $"[Href=1|{monster}|3]";

    public static bool IsCallForTeam(string text) => text.StartsWith("[Href=1|", StringComparison.Ordinal) || text.StartsWith("[Href=2|", StringComparison.Ordinal);

    /// <summary>The newest first.</summary>
    public IEnumerable<TALK_BEAN> Since(string room, long time) => _talks.GetValueOrDefault(room, []).AsEnumerable().Reverse().TakeWhile(talk => talk.SendTime > time);

    /// <summary>No two messages have the same second: clients ask for what is later than the last one that they know.</summary>
    public void Say(string room, TALK_BEAN talk)
    {
        if (!_talks.TryGetValue(room, out var talks))
        {
            _talks[room] = talks = [];
        }
        talk.SendTime = Math.Max(_server.Clock.Seconds, talks.Count == 0 ? 0 : talks[^1].SendTime + 1);
        talks.Add(talk);
        talks.RemoveRange(0, Math.Max(0, talks.Count - _kept));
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

    /// <summary>A new world isn't silent: the neighbours have talked before.</summary>
    private IEnumerable<TALK_BEAN> Earlier(List<PlayerState> neighbours)
    {
        var time = _server.Clock.Seconds - (neighbours.Count * _secondsBetweenEarlier);
        foreach (var (neighbour, remark) in neighbours.Zip(Chatter.Known.Remarks))
        {
            var talk = Describe(neighbour, remark.In(neighbour.Role.Language));
            talk.SendTime = time;
            yield return talk;
            time += _secondsBetweenEarlier;
        }
    }
}
