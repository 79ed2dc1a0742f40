using System.Globalization;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Behaviours;

/// <content>
/// The part that reads the parameters of nodes, which the behaviour editor calls inputs. In the tables, all of them are text. A node's own parameters
/// are its <c>references</c>; <c>flow</c> contains the values that all nodes of a behaviour share.
/// </content>
public sealed partial class InternalProcessSys
{
    /// <summary>The name in <c>flow</c> under which a behaviour stores the entities that it has created.</summary>
    public const string EntityDic = "EntityDic";

    /// <summary>Returns a parameter, or the default value if it isn't given. Throws an exception if it can't be converted to T.</summary>
    public static T? ReadParameter<T>(Dictionary<string, object?>? parameters, string name)
    {
        if (parameters == null || !parameters.TryGetValue(name, out var value))
        {
            return default;
        }
        return value switch
        {
            T typed => typed,
            _ when typeof(T).IsEnum => (T)Enum.Parse(typeof(T), Convert.ToString(value, CultureInfo.InvariantCulture)!),
            _ => (T?)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture),
        };
    }

    /// <summary>Returns the ids of the entities that a behaviour has created, by name; null if <paramref name="flow"/> lacks them.</summary>
    public static Dictionary<string, int>? GetEntityDic(Dictionary<string, object?>? flow) => ReadParameter<Dictionary<string, int>>(flow, EntityDic);

    /// <summary>Stores the id of a created entity, unless another entity has the same name.</summary>
    public static void AddNewEntity(Dictionary<string, object?>? flow, string name, int markId) => GetEntityDic(flow)?.TryAdd(name, markId);

    public static void RemoveDestroyedEntity(Dictionary<string, object?>? flow, string name) => GetEntityDic(flow)?.Remove(name);

    /// <summary>Returns the id of an entity that a node acts on or refers to.</summary>
    /// <param name="name">The index of a recipient, or the name of an entity.</param>
    public static int GetExecutorId(CompEvent_InternalNode node, E_Executor executor, string? name) => executor switch
    {
        E_Executor.Caster => GetCasterId(node),
        E_Executor.Recipient => GetRecipientId(node, name.ToInt(0)),
        E_Executor.BeCreated => GetBeCreatedId(node, name ?? ""),
        E_Executor.Static => GetStaticId(node, name ?? ""),
        _ => throw new InvalidOperationException($"无效的枚举类型：E_Executor.{executor}"), // "invalid enum value"
    };

    public static int GetCasterId(CompEvent_InternalNode node) => ReadParameter<int>(node.flow, "CasterID");

    /// <summary>Returns the id of the recipient with this index, or of the last recipient if the index is too high; -1 if there are none.</summary>
    public static int GetRecipientId(CompEvent_InternalNode node, int index) => AtOrLast(ReadParameter<int[]>(node.flow, "RecipientID"), index, otherwise: -1);

    /// <summary>Returns the id of an entity that the behaviour has created under this name; -1 for none.</summary>
    public static int GetBeCreatedId(CompEvent_InternalNode node, string name) => GetEntityDic(node.flow)?.GetValueOrDefault(name, -1) ?? -1;

    /// <summary>Returns the id of an entity that all behaviours can use, such as "MainCamera".</summary>
    public static int GetStaticId(CompEvent_InternalNode node, string name) => ReadParameter<int>(node.flow, name);

    /// <summary>Returns the seconds until the hit on a recipient lands; 0 if the behaviour has no durations.</summary>
    public static float GetDuration(CompEvent_InternalNode node, int index) => AtOrLast(ReadParameter<float[]>(node.flow, "Duration"), index, otherwise: 0);

    /// <summary>Gets the speed of a behaviour; 1 is the normal speed. Returns whether the behaviour has a valid speed of its own.</summary>
    /// <param name="speed">1 if no speed is given, 0 if it isn't a number.</param>
    public static bool GetChainSpd(CompEvent_InternalNode node, out float speed)
    {
        speed = 1;
        return ReadParameter<string>(node.flow, "ChainSpd") is { Length: > 0 } text && float.TryParse(text, CultureInfo.InvariantCulture, out speed);
    }

    private static T? Read<T>(CompEvent_InternalNode node, string name) => ReadParameter<T>(node.references, name);

    /// <summary>
    /// Returns a vector. The tables give it as text; the behaviour editor can also give it as a <see cref="Vector3"/>. In a text, everything after an
    /// unreadable part is 0.
    /// </summary>
    private static Vector3 ReadVector(CompEvent_InternalNode node, string name)
    {
        if (Read<object>(node, name) is Vector3 point)
        {
            return point;
        }
        (Read<string>(node, name) ?? "").ParseVector3(out var read, ',');
        return read;
    }

    /// <summary>Returns the id of an entity that is named by two parameters, for example "executor" and "executorName".</summary>
    private static int ReadEntity(CompEvent_InternalNode node, string role) =>
        GetExecutorId(node, Read<E_Executor>(node, role), Read<string>(node, $"{role}Name"));

    /// <summary>Returns the id of an entity for nodes that don't give its name. If there are several recipients, it is the first one.</summary>
    private static int ReadFirstEntity(CompEvent_InternalNode node, string role) => GetExecutorId(node, Read<E_Executor>(node, role), null);

    private static T AtOrLast<T>(T[]? values, int index, T otherwise) => values is { Length: > 0 } ? values[Math.Clamp(index, 0, values.Length - 1)] : otherwise;
}
