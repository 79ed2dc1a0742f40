using System.Globalization;
using Vantor.Samples;

namespace Vantor;

/// <summary>The options from the command line.</summary>
internal sealed record Options
{
    public const string Usage = """
        play                              the game
        play --experienced                the game without its tutorial, for a newcomer who knows it
        play --debug                      the game with commands, trial battles and the frame rate for its makers
        play --scene DungeonEditor        lays out the islands that players attack
        play --scene BevEditor            plays what heroes do in battle, again and again
        play --scene NAME                 another scene to begin in: effects, base, ground, attack, gallery or one of the game's
        play --skin NAME ...              skins with their samples, one over the other, on the island
        play --picture FILE.png SECONDS   without a window: plays for a while, then draws the interface;
                                          goes before the others
        """;

    public string Scene { get; private init; } = "";

    public bool IsExperienced { get; private init; }

    public bool IsDebug { get; private init; }

    public string[] Skins { get; private init; } = [];

    public string? Picture { get; private init; }

    public double Seconds { get; private init; }

    /// <summary>Reads the command line. Returns null if it isn't valid.</summary>
    public static Options? Read(ReadOnlySpan<string> arguments) => arguments switch
    {
        [] => new(),
        ["--experienced", .. var rest] => Read(rest) is { } others ? others with { IsExperienced = true } : null,
        ["--debug", .. var rest] => Read(rest) is { } others ? others with { IsDebug = true } : null,
        ["--scene", var scene] => new() { Scene = scene },
        ["--skin", .. var skins] when skins.Length > 0 => new() { Scene = SkinTour.Scene, Skins = skins.ToArray() },
        ["--picture", var file, var time, .. var rest] when double.TryParse(time, CultureInfo.InvariantCulture, out var seconds) =>
            Read(rest) is { } others ? others with { Picture = file, Seconds = seconds } : null,
        _ => null,
    };
}
