namespace Vantor.Battle.Behaviours;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class InternalProcessSys
{
    /// <summary>Sets a parameter of a behaviour's node. Creates the dictionary of parameters if it is null.</summary>
    public static void WriteParameter<T>(ref Dictionary<string, object?>? parameters, string name, T value) => (parameters ??= [])[name] = value;

    /// <summary>Parses a colour such as "255|201|60|255": red, green, blue and opacity. Returns false if a part is missing.</summary>
    public static bool String2Color(string text, out Color color)
    {
        var parts = text.Split('|');
        color = parts.Length < 4 ? Color.Clear : new Color(ReadChannel(0), ReadChannel(1), ReadChannel(2), ReadChannel(3));
        return parts.Length >= 4;

        float ReadChannel(int index) => parts[index].ToInt(0) * 0.00392f; // 1 / 255
    }
}
