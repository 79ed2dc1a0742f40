using System.Globalization;
using Vantor.Samples;

namespace Vantor;

/// <summary>The options from the command line.</summary>
internal sealed record Options
{
    private const string _usage = """
        ./play                              the game
        ./play --experienced                the game without story and tutorial (local servers only)
        ./play --samples 4                  the game with smooth edges, as graphics cards draw it; the number can also be 2 or 8
        ./play --debug                      the game with developer tools; prints the whole log
        ./play --picture FILE.png SECONDS   runs without a window, then saves a picture of the interface in the project's folder
        """;

    private const string _sceneUsage = """

        ./play --scene NAME                 a part of the game without the rest, see below
        ./play --skin NAME ...              skins with sample texts; later ones lie on top

        Options can be combined. --scene and --skin must be the last.

        Scenes:
          DungeonEditor                edits the islands that players attack
          BevEditor, UnitBevs          play what heroes do in battle, and what units of the world map do
          effects, buildings, heroes   all models of a kind, side by side
          gallery                      the controls and panels of the interface
          story                        all conversations
          base, ground                 an island full of buildings, and how its ground can look
          attack, range                an attack on an island, and guns that fire at an island
          fog, scales                  the world map under fog, and an island from near and far
          hull, instancing, paths, glass, fingers
                                       single features of the engine
        """;

    /// <summary>The options. A published game, which has its assets beside the program, only lists those for players.</summary>
    public static string Help => Directory.Exists(Path.Combine(AppContext.BaseDirectory, "assets"))
        ? _usage.Replace("./play", "./vantor").Replace("the project's folder", "the current folder")
        : _usage + _sceneUsage;

    /// <summary>Name of the developer scene to open; empty for the whole game.</summary>
    public string Scene { get; private init; } = "";

    /// <summary>Whether to leave out story and tutorial. A run that saves a picture always does.</summary>
    public bool IsExperienced { get; private init; }

    /// <summary>Whether the game has developer tools and prints the whole log.</summary>
    public bool IsDebug { get; private init; }

    /// <summary>Number of samples per pixel, for smooth edges; null for the usual number.</summary>
    public int? Samples { get; private init; }

    /// <summary>Names of the skins to show instead of the game.</summary>
    public string[] Skins { get; private init; } = [];

    /// <summary>Path of the picture to save; null to open a window instead.</summary>
    public string? Picture { get; private init; }

    /// <summary>Seconds to run before the picture is saved.</summary>
    public double Seconds { get; private init; }

    /// <summary>Reads the command line. Returns null if it isn't valid.</summary>
    public static Options? Read(ReadOnlySpan<string> arguments) => arguments switch
    {
        [] => new(),
        ["--experienced", .. var rest] => Read(rest) is { } others ? others with { IsExperienced = true } : null,
        ["--debug", .. var rest] => Read(rest) is { } others ? others with { IsDebug = true } : null,
        ["--samples", var number, .. var rest] when int.TryParse(number, CultureInfo.InvariantCulture, out var samples) =>
            Read(rest) is { } others ? others with { Samples = samples } : null,
        ["--scene", var scene] => new() { Scene = scene },
        ["--skin", .. var skins] when skins.Length > 0 => new() { Scene = SkinScene.SceneName, Skins = skins.ToArray() },
        ["--picture", var file, var time, .. var rest] when double.TryParse(time, CultureInfo.InvariantCulture, out var seconds) =>
            Read(rest) is { } others ? others with { Picture = file, Seconds = seconds } : null,
        _ => null,
    };
}
