using System.Collections.Concurrent;

namespace Vantor.LocalServices;

/// <summary>Finds the id of a message class. The class MSG_X has the id <c>MsgTypes._MSG_X</c>.</summary>
internal static class MessageIds
{
    private static readonly ConcurrentDictionary<Type, MsgTypes> _ids = new();

    public static MsgTypes Of(Type message) => _ids.GetOrAdd(message, type => Enum.Parse<MsgTypes>($"_{type.Name}"));
}
