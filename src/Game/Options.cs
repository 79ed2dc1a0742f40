namespace Vantor;

/// <summary>What the program was told at its start.</summary>
internal sealed record Options(string Scene)
{
    public const string Usage = "play [--scene NAME]    the scene to begin in, such as island; without it the game";

    /// <summary>Null when the words make no sense.</summary>
    public static Options? Read(string[] arguments) => arguments switch
    {
        [] => new(""),
        ["--scene", var scene] => new(scene),
        _ => null,
    };
}
