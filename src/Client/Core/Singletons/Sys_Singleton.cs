using GameUtils;
using Google.Protobuf;
using Vantor.Net;

namespace Vantor.Sys;

/// <summary>The base of every game system and of most managers: made at first use, there for good. Main thread only.</summary>
public partial class Sys_Singleton<T> where T : class, new()
{
    /// <summary>What the system handles of what the game server sends.</summary>
    private static readonly List<Type> _heard = [];

    private static T? _Instance;

    public static T GetInstance() => _Instance ?? Create();

    /// <summary>Handles what the game server sends of one kind.</summary>
    protected static void Hear<M>(MessageParser<M> parser, Action<M> handler) where M : IMessage<M>
    {
        _heard.Add(typeof(M));
        NetManager.GetInstance().Hear(parser, handler);
    }

    /// <summary>Hears the bus for good: the handler is given the message's result and payload.</summary>
    protected static void Hear(SysMessageTypes kind, Action<int, object?> handler) => SysMessageMgr.GetInstance().Listen(kind, handler);

    /// <summary>The same for the payload that the kind carries.</summary>
    protected static void Hear<P>(SysMessageTypes kind, Action<int, P> handler) => SysMessageMgr.GetInstance().Listen(kind, handler);

    protected static void Hear<P>(SysMessageTypes kind, Action<P> handler) => SysMessageMgr.GetInstance().Listen(kind, handler);

    protected static void Hear(SysMessageTypes kind, Action handler) => Hear(kind, (_, _) => handler());

    /// <summary>The server's day has changed: time to ask for what belongs to the new one. Screens show it some seconds later.</summary>
    protected static void HearNewDay(Action handler) => Hear(SysMessageTypes.SMT_CrossDay, (second, _) =>
    {
        if (second == SysMgr.NewDayBegins)
        {
            handler();
        }
    });

    /// <summary>The same for what must not be missed: from the first second of the game on, and anew each second until the server has answered.</summary>
    /// <param name="told">The server's day of its last answer.</param>
    protected static void AskEachDay(Func<long> told, Action ask) => SysTimerStatic.GetInstance().AddOneSecondTimer(_ =>
    {
        if (told() != SysMgr.Today)
        {
            ask();
        }
    });

    private static T Create()
    {
        ProcessWide.OnForget(static () =>
        {
            _Instance = null;
            _heard.Clear();
        });
        return _Instance = new T();
    }
}
