using ChatMsg;

namespace Vantor.LocalServices;

/// <summary>What was said to all. The latest messages outlast the server.</summary>
internal sealed class ChatRoom
{
    private const string _file = "world-chat";
    private const int _kept = 100;
    private const int _secondsBetweenEarlier = 700;

    private readonly PlayerStore _store;
    private readonly ServerClock _clock;
    private readonly List<TALK_BEAN> _talks;

    public ChatRoom(PlayerStore store, ServerClock clock, Neighbours neighbours)
    {
        (_store, _clock) = (store, clock);
        _talks = store.Load<List<TALK_BEAN>>(_file) ?? [.. Earlier([.. neighbours.All])];
    }

    /// <summary>The newest first.</summary>
    public IEnumerable<TALK_BEAN> Since(long time) => _talks.AsEnumerable().Reverse().TakeWhile(talk => talk.SendTime > time);

    /// <summary>No two messages have the same second: clients ask for what is later than the last one that they know.</summary>
    public void Say(TALK_BEAN talk)
    {
        talk.SendTime = Math.Max(_clock.Seconds, _talks.Count == 0 ? 0 : _talks[^1].SendTime + 1);
        _talks.Add(talk);
        _talks.RemoveRange(0, Math.Max(0, _talks.Count - _kept));
        _store.Keep(_file, _talks);
    }

    /// <summary>A new world isn't silent: the neighbours have talked before.</summary>
    private IEnumerable<TALK_BEAN> Earlier(List<PlayerState> neighbours)
    {
        var time = _clock.Seconds - (neighbours.Count * _secondsBetweenEarlier);
        foreach (var (neighbour, remark) in neighbours.Zip(Chatter.Known.Remarks))
        {
            yield return ChatArea.Describe(neighbour, remark.In(neighbour.Role.Language), time);
            time += _secondsBetweenEarlier;
        }
    }
}
