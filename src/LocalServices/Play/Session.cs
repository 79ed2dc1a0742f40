using Google.Protobuf;
using LoginMsg;
using Vantor.Net.Msg;

namespace Vantor.LocalServices;

/// <summary>One player's stay on the game server.</summary>
internal sealed class Session
{
    private readonly Dictionary<int, Action<byte[]>> _answers = [];
    private readonly Area[] _areas;
    private readonly ClientLine _line;
    private readonly Action<string> _log;

    public Session(ClientLine line, PlayerState player, ServerClock clock, Action<string> log)
    {
        (_line, Player, Clock, _log) = (line, player, clock, log);

        // In the order in which the client needs their login state: the base before the heroes who guard it.
        _areas =
        [
            new EntryArea(this),
            new RoleArea(this),
            new BaseArea(this),
            new HeroArea(this),
            new ProfileArea(this),
            new ItemArea(this),
            new GuideArea(this),
            new ArenaArea(this),
            new ShopArea(this),
            new GuildArea(this),
        ];
    }

    public PlayerState Player { get; }

    public ServerClock Clock { get; }

    public void On<T>(Action<T> answer) where T : IMessage<T>, new()
    {
        var parser = new MessageParser<T>(() => new T());
        _answers.Add((int)MessageIds.Of(typeof(T)), payload => answer(parser.ParseFrom(payload)));
    }

    /// <summary>A client that has gone hears nothing more; the server notices when it next listens.</summary>
    public void Send(IMessage message)
    {
        try
        {
            _line.Send(message);
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException)
        {
            Close();
        }
    }

    public void Enter()
    {
        Send(new MSG_GAMESERVER_LOGINRESP
        {
            UserId = Player.Role.UserId,
            ServerTime = Clock.Milliseconds,
            TimeZone = ServerClock.TimeZone,
            LastOfflineTm = Player.LastOffline,
            RegisterTm = Player.Registered,
        });
        foreach (var area in _areas)
        {
            area.Enter();
        }
    }

    /// <summary>Answers one request. What is wrong with it concerns it alone.</summary>
    public void Answer(int id, byte[] payload)
    {
        if (!_answers.TryGetValue(id, out var answer))
        {
            _log($"no answer to {(MsgTypes)id}");
            return;
        }
        try
        {
            answer(payload);
        }
        catch (Exception error)
        {
            _log($"{(MsgTypes)id}: {error}");
        }
    }

    public void Close() => _line.Dispose();
}
