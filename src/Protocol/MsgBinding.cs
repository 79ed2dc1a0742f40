using System.Collections.Frozen;

namespace Vantor.Net.Msg;

/// <summary>Finds the id of a message class. The id has the name of the class, with a "_" in front.</summary>
public static class MsgBinding
{
    private static readonly FrozenDictionary<string, MsgTypes> _ids =
        Enum.GetNames<MsgTypes>().ToFrozenDictionary(name => name[1..], Enum.Parse<MsgTypes>);

    public static MsgTypes IdOf(Type message) =>
        _ids.TryGetValue(message.Name, out var id)
            ? id
            : throw new ArgumentException($"{message.Name} has no number. Add _{message.Name} to src/Protocol/MsgTypes.cs.");
}
