using System.Globalization;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Behaviours;

/// <content>What nodes say. In the tables it is all text.</content>
public sealed partial class InternalProcessSys
{
    /// <summary>Where a behaviour keeps the numbers of what it has made, by name.</summary>
    public const string EntityDic = "EntityDic";

    /// <summary>The default value when nothing is said. What can't be read as a T is an error.</summary>
    public static T? ReadParameter<T>(Dictionary<string, object?>? parameters, string name)
    {
        if (parameters == null || !parameters.TryGetValue(name, out var value))
        {
            return default;
        }
        return value switch
        {
            T known => known,
            _ when typeof(T).IsEnum => (T)Enum.Parse(typeof(T), Convert.ToString(value, CultureInfo.InvariantCulture)!),
            _ => (T?)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture),
        };
    }

    /// <summary>Null for a behaviour that has made nothing.</summary>
    public static Dictionary<string, int>? GetEntityDic(Dictionary<string, object?>? flow) => ReadParameter<Dictionary<string, int>>(flow, EntityDic);

    /// <summary>The first of a name is the one that counts.</summary>
    public static void AddNewEntity(Dictionary<string, object?>? flow, string name, int markId) => GetEntityDic(flow)?.TryAdd(name, markId);

    public static void RemoveDestroyedEntity(Dictionary<string, object?>? flow, string name) => GetEntityDic(flow)?.Remove(name);

    /// <param name="name">Which of the recipients, or what has been made.</param>
    public static int GetExecutorId(CompEvent_InternalNode node, E_Executor executor, string? name) => executor switch
    {
        E_Executor.Caster => GetCasterId(node),
        E_Executor.Recipient => GetRecipientId(node, name.ToInt(0)),
        E_Executor.BeCreated => GetBeCreatedId(node, name ?? ""),
        E_Executor.Static => GetStaticId(node, name ?? ""),
        _ => throw new InvalidOperationException($"无效的枚举类型：E_Executor.{executor}"),
    };

    public static int GetCasterId(CompEvent_InternalNode node) => ReadParameter<int>(node.flow, "CasterID");

    /// <summary>-1 for none, like the next one. Behind the last recipient he himself counts.</summary>
    public static int GetRecipientId(CompEvent_InternalNode node, int index) => AtOrLast(ReadParameter<int[]>(node.flow, "RecipientID"), index, otherwise: -1);

    public static int GetBeCreatedId(CompEvent_InternalNode node, string name) => GetEntityDic(node.flow)?.GetValueOrDefault(name, -1) ?? -1;

    public static int GetStaticId(CompEvent_InternalNode node, string name) => ReadParameter<int>(node.flow, name);

    /// <summary>Seconds, by recipient.</summary>
    public static float GetDuration(CompEvent_InternalNode node, int index) => AtOrLast(ReadParameter<float[]>(node.flow, "Duration"), index, otherwise: 0);

    /// <summary>False for a behaviour that says nothing of its speed: then it is 1.</summary>
    public static bool GetChainSpd(CompEvent_InternalNode node, out float speed)
    {
        speed = 1;
        return ReadParameter<string>(node.flow, "ChainSpd") is { Length: > 0 } text && float.TryParse(text, CultureInfo.InvariantCulture, out speed);
    }

    /// <summary>"255|201|60|255": red, green, blue and how much it covers.</summary>
    public static bool String2Color(string text, out Color color)
    {
        var parts = text.Split('|');
        color = parts.Length < 4 ? Color.Clear : new Color(Share(0), Share(1), Share(2), Share(3));
        return parts.Length >= 4;

        float Share(int part) => parts[part].ToInt(0) * 0.00392f;
    }

    private static T? Read<T>(CompEvent_InternalNode node, string name) => ReadParameter<T>(node.references, name);

    /// <summary>"1.5,0,2", or a point that the behaviour knows. From what can't be read on it is 0.</summary>
    private static Vector3 ReadVector(CompEvent_InternalNode node, string name)
    {
        if (Read<object>(node, name) is Vector3 point)
        {
            return point;
        }
        (Read<string>(node, name) ?? "").ParseVector3(out var read, ',');
        return read;
    }

    /// <summary>Someone is named by two parameters: "executor" and "executorName", for one.</summary>
    private static int ReadActor(CompEvent_InternalNode node, string role) =>
        GetExecutorId(node, Read<E_Executor>(node, role), Read<string>(node, $"{role}Name"));

    /// <summary>For nodes that give no name: of several recipients they mean the first.</summary>
    private static int ReadFirstActor(CompEvent_InternalNode node, string role) => GetExecutorId(node, Read<E_Executor>(node, role), null);

    private static T AtOrLast<T>(T[]? values, int index, T otherwise) => values is { Length: > 0 } ? values[Math.Clamp(index, 0, values.Length - 1)] : otherwise;
}
