using Google.Protobuf;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The base class of the maps' systems. Logs their messages to and from the server if <see cref="WorldMapSystem.showLog"/> is set.</summary>
public abstract class LoggedSys<T> : Sys_Singleton<T> where T : class, new()
{
    protected static new void Hear<M>(MessageParser<M> parser, Action<M> handler) where M : IMessage<M> =>
        Sys_Singleton<T>.Hear(parser, message =>
        {
            handler(message);
            LogMessage(message);
        });

    /// <summary>Registers a message that is only logged.</summary>
    protected static void Hear<M>(MessageParser<M> parser) where M : IMessage<M> => Hear(parser, static _ => { });

    /// <inheritdoc cref="MessageShortcuts.Send"/>
    protected static bool Send(IMessage request)
    {
        LogMessage(request);
        return MessageShortcuts.Send(request);
    }

    /// <inheritdoc cref="MessageShortcuts.SendOnce{T}"/>
    protected static bool SendOnce<M>(IMessage request) where M : IMessage<M>
    {
        LogMessage(request);
        return MessageShortcuts.SendOnce<M>(request);
    }

    private static void LogMessage(IMessage message) => WorldMapSystem.LogWarning("{0} {1}", message.Descriptor.Name, message);
}
