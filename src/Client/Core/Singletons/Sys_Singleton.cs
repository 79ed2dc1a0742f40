using GameUtils;
using Google.Protobuf;
using Vantor.Net;

namespace Vantor.Sys;

/// <summary>Base class of every game system and most managers. Only for the main thread.</summary>
public partial class Sys_Singleton<T> where T : class, new()
{
    /// <summary>The types of the server messages that the system handles, so that all its handlers can be removed.</summary>
    private static readonly List<Type> _messageTypes = [];

    private static T? _Instance;

    public static T GetInstance() => _Instance ?? Create();

    /// <summary>Adds a handler for a type of message from the game server.</summary>
    protected static void Hear<M>(MessageParser<M> parser, Action<M> handler) where M : IMessage<M>
    {
        _messageTypes.Add(typeof(M));
        NetManager.GetInstance().Hear(parser, handler);
    }

    /// <summary>Adds a permanent handler for a bus message. The handler receives the message's result and payload.</summary>
    protected static void Hear(SysMessageTypes kind, Action<int, object?> handler) => SysMessageMgr.GetInstance().Listen(kind, handler);

    /// <summary>Adds a permanent handler for a bus message. It receives the payload as the type that the message carries.</summary>
    protected static void Hear<P>(SysMessageTypes kind, Action<int, P> handler) => SysMessageMgr.GetInstance().Listen(kind, handler);

    /// <summary>Adds a permanent handler for a bus message. It receives only the payload, as the type that the message carries.</summary>
    protected static void Hear<P>(SysMessageTypes kind, Action<P> handler) => SysMessageMgr.GetInstance().Listen(kind, handler);

    /// <summary>Adds a permanent handler for a bus message. It receives neither the result nor the payload.</summary>
    protected static void Hear(SysMessageTypes kind, Action handler) => Hear(kind, (_, _) => handler());

    /// <summary>
    /// Adds a handler that is called when a new day begins on the server, to request the data of that day.
    /// </summary>
    protected static void HearNewDay(Action handler) => Hear(SysMessageTypes.SMT_CrossDay, (result, _) =>
    {
        if (result == SysMgr.NewDayBegins) // the message comes again later, for screens that only show data
        {
            handler();
        }
    });

    /// <summary>Requests the data of each day. The request is repeated every second until the server has answered.</summary>
    /// <param name="getAnsweredDay">Returns the day of the last answer, as a number like <see cref="SysMgr.Today"/>.</param>
    protected static void AskEachDay(Func<long> getAnsweredDay, Action request) => SysTimerStatic.GetInstance().AddOneSecondTimer(_ =>
    {
        if (getAnsweredDay() != SysMgr.Today)
        {
            request();
        }
    });

    private static T Create()
    {
        ProcessWide.AddReset(static () =>
        {
            _Instance = null;
            _messageTypes.Clear();
        });
        return _Instance = new T();
    }
}
