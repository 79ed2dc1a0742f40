using ChatMsg;

namespace Vantor.LocalServices;

/// <summary>The chat's rooms: one for the world, one for calls to join a team, and one for each guild. Saves the latest messages.</summary>
internal sealed class ChatRooms
{
    public const string World = "world";

    /// <summary>Name of the room in which teams look for members.</summary>
    public const string TeamSearch = "hall";

    /// <summary>Kind of messages that are links, such as a call for team members.</summary>
    public const uint Link = 3;

    private const string _file = "chat";
    private const int _maxMessages = 100;

    private readonly GameServer _server;
    private readonly PlayerStore _store;
    private readonly Dictionary<string, List<TALK_BEAN>> _messages;

    public ChatRooms(GameServer server, PlayerStore store)
    {
        _server = server;
        _store = store;
        _messages = store.Load<Dictionary<string, List<TALK_BEAN>>>(_file) ?? new() { [World] = [.. CreateFirstMessages([.. server.SimulatedPlayers.All])] };
        foreach (var messages in _messages.Values)
        {
            CorrectTimes(messages);
        }
    }

    /// <summary>Returns the name of a guild's room.</summary>
    public static string RoomOf(Guild guild) => $"guild {guild.Info.Id}";

    /// <summary>Returns the chat message with which a player on the world map looks for a team to fight a monster.</summary>
    /// <param name="monster">Id of the kind of monster in the table of NPCs.</param>
    public static string CreateCallForTeam(int monster) => $"[Href=1|{monster}|3]"; // 1 is the kind of link, 3 the world map, on which the sender is

    /// <summary>Whether a message is a link with which a player looks for a team: to fight a monster (1), or to dig for a treasure (2).</summary>
    public static bool IsCallForTeam(string text) => text.StartsWith("[Href=1|", StringComparison.Ordinal) || text.StartsWith("[Href=2|", StringComparison.Ordinal);

    /// <summary>Returns the messages of a room that are later than a time, the newest first.</summary>
    public IEnumerable<TALK_BEAN> MessagesAfter(string room, long time) => _messages.GetValueOrDefault(room, []).AsEnumerable().Reverse().TakeWhile(message => message.SendTime > time);

    /// <summary>Adds a message to a room, and sets its time.</summary>
    public void AddMessage(string room, TALK_BEAN message)
    {
        if (!_messages.TryGetValue(room, out var messages))
        {
            _messages[room] = messages = [];
        }
        message.SendTime = Math.Max(_server.Clock.Seconds, messages.Count == 0 ? 0 : messages[^1].SendTime);
        messages.Add(message);
        messages.RemoveRange(0, Math.Max(0, messages.Count - _maxMessages));
        _store.Save(_file, _messages);
    }

    /// <summary>Deletes a room with its messages.</summary>
    public void DeleteRoom(string room)
    {
        _messages.Remove(room);
        _store.Save(_file, _messages);
    }

    /// <summary>Creates a player's chat message. Doesn't add it to a room.</summary>
    /// <param name="kind">0 for a text, 1 for a sticker, or <see cref="Link"/>.</param>
    public TALK_BEAN CreateMessage(PlayerState sender, string text, uint kind = 0) => new()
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

    /// <summary>Corrects times that were saved while the device's clock was ahead.</summary>
    private void CorrectTimes(List<TALK_BEAN> messages) =>
        messages.ForEach(message => message.SendTime = Math.Min(message.SendTime, _server.Clock.Seconds));

    /// <summary>
    /// Creates messages that the simulated players seem to have written before, so that the chat of a new world isn't empty. The player's language isn't
    /// known yet, so the device's language stands for it.
    /// </summary>
    private IEnumerable<TALK_BEAN> CreateFirstMessages(List<PlayerState> simulatedPlayers)
    {
        const int secondsBetweenMessages = 700;
        var time = _server.Clock.Seconds - (simulatedPlayers.Count * secondsBetweenMessages);
        var deviceLanguage = _server.Tables.GetDeviceLanguage();
        foreach (var (simulatedPlayer, remark) in simulatedPlayers.Zip(Chatter.Shared.Remarks))
        {
            var message = CreateMessage(simulatedPlayer, remark.From(simulatedPlayer, deviceLanguage));
            message.SendTime = time;
            yield return message;
            time += secondsBetweenMessages;
        }
    }
}
