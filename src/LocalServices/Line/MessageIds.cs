using System.Collections.Concurrent;

namespace Vantor.LocalServices;

/// <summary>The id of each message class: its own name with an underscore in front.</summary>
internal static class MessageIds
{
    private static readonly ConcurrentDictionary<Type, MsgTypes> _ids = new();

    public static MsgTypes Of(Type message) => _ids.GetOrAdd(message, type => Enum.Parse<MsgTypes>($"_{type.Name}"));
}
