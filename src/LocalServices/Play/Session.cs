using Google.Protobuf;
using LoginMsg;

namespace Vantor.LocalServices;

/// <summary>One player's stay on the game server.</summary>
internal sealed class Session
{
    private readonly Dictionary<Type, Action<IMessage>> _answers = [];
    private readonly Area[] _areas;
    private readonly ClientLine _line;

    public Session(ClientLine line, PlayerState player, ServerClock clock)
    {
        (_line, Player, Clock) = (line, player, clock);

        // In the order in which the client needs their login state: the base before the heroes who guard it.
        _areas =
        [
            new EntryArea(this),
            new RoleArea(this),
            new BaseArea(this),
            new HeroArea(this),
            new ProfileArea(this),
            new ItemArea(this),
            new ExpeditionArea(this),
            new GuideArea(this),
            new ArenaArea(this),
            new ShopArea(this),
            new GuildArea(this),
        ];
    }

    public PlayerState Player { get; }

    public ServerClock Clock { get; }

    public void On<T>(Action<T> answer) where T : IMessage => _answers.Add(typeof(T), request => answer((T)request));

    public void Send(IMessage message) => _line.Send(message);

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

    /// <summary>False if no area knows this request.</summary>
    public bool Answer(IMessage request)
    {
        var isKnown = _answers.TryGetValue(request.GetType(), out var answer);
        answer?.Invoke(request);
        return isKnown;
    }

    public void Close() => _line.Dispose();
}
