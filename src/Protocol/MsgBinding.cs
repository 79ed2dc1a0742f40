using System.Collections.Concurrent;
using System.Collections.Frozen;
using Google.Protobuf;

namespace Vantor.Net.Msg;

/// <summary>Finds the id of a message class, and the class and parser of an id. A shared name binds them.</summary>
public static class MsgBinding
{
    private static readonly FrozenDictionary<string, MsgTypes> _ids =
        Enum.GetNames<MsgTypes>().ToFrozenDictionary(name => name[1..], Enum.Parse<MsgTypes>);

    // Going through every class takes a moment, and a parser drags its class in: both wait until somebody asks by id.
    private static readonly Lazy<FrozenDictionary<MsgTypes, Type>> _types = new(() =>
        typeof(MsgBinding).Assembly.GetTypes().Where(type => _ids.ContainsKey(type.Name)).ToFrozenDictionary(IdOf));

    private static readonly ConcurrentDictionary<MsgTypes, MessageParser> _parsers = new();

    public static MsgTypes IdOf(Type message) =>
        _ids.TryGetValue(message.Name, out var id)
            ? id
            : throw new ArgumentException($"{message.Name} has no message id: it only travels inside other messages.");

    public static Type TypeOf(MsgTypes id) =>
        _types.Value.TryGetValue(id, out var type)
            ? type
            : throw new ArgumentException($"No message class belongs to the id {(int)id} ({id}).");

    public static MessageParser ParserOf(MsgTypes id) =>
        _parsers.GetOrAdd(id, id => (MessageParser)TypeOf(id).GetProperty("Parser")!.GetValue(null)!);
}
