using System.Text.Json;

namespace Vantor.Engine;

/// <summary>Reads a controller from a JSON file. The README of this folder has an example.</summary>
public static class AnimatorFile
{
    private static readonly JsonDocumentOptions _options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static AnimatorController Read(string json)
    {
        using var document = JsonDocument.Parse(json, _options);
        var root = document.RootElement;
        CheckNames(root, "the file", "parameters", "clips", "states", "any");
        var clips = Parts(root, "clips").ToDictionary(static part => part.Name, static part => ReadClip(part.Name, part.Value));
        var states = Parts(root, "states").Select(part => ReadState(part.Name, part.Value, clips)).ToArray();
        var any = ReadTransitions(root, "any");
        var parameters = Parts(root, "parameters").Select(ReadParameter).ToArray();
        foreach (var transition in states.SelectMany(static state => state.Transitions).Concat(any))
        {
            Check(states.Any(state => state.Name == transition.State), $"a transition leads to the state {transition.State}, which doesn't exist");
            foreach (var condition in transition.Conditions)
            {
                Check(parameters.Any(known => known.Name == condition.Parameter), $"a transition to {transition.State} needs the parameter {condition.Parameter}, which doesn't exist");
            }
        }
        return new AnimatorController(parameters, states, any);
    }

    private static IEnumerable<JsonProperty> Parts(JsonElement owner, string name) =>
        owner.TryGetProperty(name, out var parts) ? parts.EnumerateObject() : [];

    private static AnimatorParameter ReadParameter(JsonProperty part) => part.Value.ValueKind switch
    {
        JsonValueKind.String when part.Value.GetString() == "trigger" => new(part.Name, AnimatorParameterKind.Trigger),
        JsonValueKind.True => new(part.Name, AnimatorParameterKind.Bool, 1),
        JsonValueKind.False => new(part.Name, AnimatorParameterKind.Bool),
        JsonValueKind.Number => new(part.Name, part.Value.GetRawText().Contains('.') ? AnimatorParameterKind.Float : AnimatorParameterKind.Integer, part.Value.GetSingle()),
        _ => throw new FormatException($"the parameter {part.Name} must be \"trigger\", true, false, or a number such as 1 or 1.0"),
    };

    private static AnimationClip ReadClip(string name, JsonElement source)
    {
        CheckNames(source, $"the clip {name}", "seconds", "loop", "tracks", "events");
        var clip = new AnimationClip { Name = name, Length = Number(source, "seconds", 1), IsLooping = Flag(source, "loop") };
        foreach (var track in Items(source, "tracks"))
        {
            CheckNames(track, $"a track of the clip {name}", "path", "set", "ease", "relative", "keys");
            var property = Text(track, "set");
            Check(property != "", $"a track of the clip {name} lacks \"set\"");
            var keys = Items(track, "keys").Select(ReadKey).ToArray();
            Check(keys.Length > 0, $"{property} in the clip {name} lacks \"keys\"");
            Check(Enum.TryParse<Ease>(Text(track, "ease", nameof(Ease.Linear)), out var ease), $"{property} in the clip {name} has an unknown ease");
            clip.Tracks.Add(new ClipTrack(Text(track, "path"), property, keys, ease, Flag(track, "relative")));
        }
        foreach (var call in Items(source, "events")) // [seconds, "method", argument], the argument is optional
        {
            clip.AddEvent(call[0].GetSingle(), call[1].GetString()!, call.GetArrayLength() < 3 ? null : Argument(call[2]));
        }
        return clip;
    }

    /// <summary>Reads a key: <c>[seconds, number, ...]</c>, <c>[seconds, true]</c> or <c>[seconds, "text"]</c>.</summary>
    private static ClipKey ReadKey(JsonElement key)
    {
        var numbers = Vector4.Zero;
        string? text = null;
        for (var i = 1; i < key.GetArrayLength(); i++)
        {
            switch (key[i].ValueKind)
            {
                case JsonValueKind.Number:
                    numbers[i - 1] = key[i].GetSingle();
                    break;
                case JsonValueKind.True:
                    numbers.X = 1;
                    break;
                case JsonValueKind.String:
                    text = key[i].GetString();
                    break;
            }
        }
        return new ClipKey(key[0].GetSingle(), numbers, text);
    }

    private static AnimatorState ReadState(string name, JsonElement source, Dictionary<string, AnimationClip> clips)
    {
        CheckNames(source, $"the state {name}", "clip", "speed", "speedBy", "to", "behaviours");
        var clip = Text(source, "clip");
        Check(clip == "" || clips.ContainsKey(clip), $"the state {name} plays the clip {clip}, which doesn't exist");
        return new AnimatorState(name)
        {
            Clip = clip == "" ? null : clips[clip],
            Speed = Number(source, "speed", 1),
            SpeedParameter = Text(source, "speedBy"),
            Transitions = ReadTransitions(source, "to"),
            Behaviours = [.. Items(source, "behaviours").Select(ReadBehaviour)],
        };
    }

    private static List<AnimatorTransition> ReadTransitions(JsonElement source, string name) => [.. Items(source, name).Select(static transition =>
    {
        CheckNames(transition, "a transition", "state", "when", "after", "fade");
        return new AnimatorTransition(
            Text(transition, "state"),
            [.. Items(transition, "when").Select(static condition => AnimatorCondition.Parse(condition.GetString()!))],
            Number(transition, "after", 0),
            Number(transition, "fade", 0));
    })];

    private static Func<StateBehaviour> ReadBehaviour(JsonElement source)
    {
        var name = Text(source, "type");
        var type = AppDomain.CurrentDomain.GetAssemblies().SelectMany(static assembly => assembly.GetTypes())
            .FirstOrDefault(type => type.Name == name && type.IsSubclassOf(typeof(StateBehaviour)));
        Check(type != null || !ComponentTypes.AreAllLoaded, $"there is no class {name} that derives from StateBehaviour");
        if (type == null)
        {
            return static () => throw new InvalidOperationException("a tool without the game's classes has read this animator");
        }
        var fields = source.EnumerateObject().Where(static part => part.Name != "type").Select(part =>
        {
            var field = type.GetField(part.Name);
            Check(field != null, $"{name} has no field {part.Name}");
            return (Field: field!, Value: part.Value.Deserialize(field!.FieldType));
        }).ToArray();
        return () =>
        {
            var behaviour = (StateBehaviour)Activator.CreateInstance(type)!;
            foreach (var (field, value) in fields)
            {
                field.SetValue(behaviour, value);
            }
            return behaviour;
        };
    }

    private static IEnumerable<JsonElement> Items(JsonElement owner, string name) =>
        owner.TryGetProperty(name, out var items) ? items.EnumerateArray() : [];

    private static object? Argument(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Number => value.TryGetInt32(out var whole) ? whole : value.GetSingle(),
        JsonValueKind.String => value.GetString(),
        JsonValueKind.True or JsonValueKind.False => value.GetBoolean(),
        _ => null,
    };

    private static string Text(JsonElement owner, string name, string otherwise = "") =>
        Find(owner, name, "a text", JsonValueKind.String)?.GetString() ?? otherwise;

    private static float Number(JsonElement owner, string name, float otherwise) =>
        Find(owner, name, "a number", JsonValueKind.Number)?.GetSingle() ?? otherwise;

    private static bool Flag(JsonElement owner, string name) =>
        Find(owner, name, "true or false", JsonValueKind.True, JsonValueKind.False)?.GetBoolean() ?? false;

    /// <summary>Returns a value, or null if it is missing.</summary>
    /// <param name="wanted">What the value must be, for the message if it is something else.</param>
    private static JsonElement? Find(JsonElement owner, string name, string wanted, params ReadOnlySpan<JsonValueKind> kinds)
    {
        if (!owner.TryGetProperty(name, out var value))
        {
            return null;
        }
        Check(kinds.Contains(value.ValueKind), $"\"{name}\" must be {wanted}, not {value.GetRawText()}");
        return value;
    }

    /// <summary>Throws an exception if a property has an unknown name, since it would otherwise be ignored.</summary>
    /// <param name="place">Where the properties stand, for the message.</param>
    private static void CheckNames(JsonElement source, string place, params ReadOnlySpan<string> known)
    {
        foreach (var part in source.EnumerateObject())
        {
            Check(known.Contains(part.Name), $"{place} can't have \"{part.Name}\", only {string.Join(", ", known)}");
        }
    }

    /// <summary>Throws an exception with a description of the problem, unless the condition is true.</summary>
    private static void Check(bool isRight, string problem)
    {
        if (!isRight)
        {
            throw new FormatException(problem);
        }
    }
}
