using System.Collections.Concurrent;

namespace Vantor.LocalServices;

/// <summary>The ids of message classes: the values of MsgTypes with the same name and an underscore in front.</summary>
internal static class MessageIds
{
    private static readonly ConcurrentDictionary<Type, MsgTypes> _ids = new();

    public static MsgTypes Of(Type message) => _ids.GetOrAdd(message, type => Enum.Parse<MsgTypes>($"_{type.Name}"));
}
