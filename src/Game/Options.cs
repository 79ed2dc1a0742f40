using System.Globalization;

namespace Vantor;

/// <summary>What the program was told at its start.</summary>
internal sealed record Options
{
    public const string Usage = """
        play                              the game
        play --scene NAME                 another scene to begin in, such as island
        play --picture FILE.png SECONDS   without a window: plays for a while, then draws what there is to see
        """;

    public string Scene { get; private init; } = "";

    public string? Picture { get; private init; }

    public double Seconds { get; private init; }

    /// <summary>Null when the words make no sense.</summary>
    public static Options? Read(string[] arguments) => arguments switch
    {
        [] => new(),
        ["--scene", var scene] => new() { Scene = scene },
        ["--picture", var file, var time] when double.TryParse(time, CultureInfo.InvariantCulture, out var seconds) => new() { Picture = file, Seconds = seconds },
        _ => null,
    };
}
