using System.Numerics;

namespace Vantor.ContentBuilder;

/// <summary>Options of the preview command.</summary>
internal sealed record PreviewOptions
{
    /// <summary>A value of <see cref="Language"/>: shows texts that are a third longer than in English, as in many languages.</summary>
    public const string LongTexts = "long";

    /// <summary>The skins to draw, as files or folders.</summary>
    public List<string> Skins { get; } = [];

    /// <summary>The file for the picture, which is the last argument of the command.</summary>
    public string Output { get; set; } = "";

    /// <summary>Width and height of a skin's picture in pixels. If there are several skins, each is drawn at half this size.</summary>
    public Vector2 Size { get; private set; } = new(1280, 720);

    public string Language { get; private set; } = "en";

    /// <summary>The file of a picture that is drawn behind the skins; null for none.</summary>
    public string? Behind { get; private set; }

    /// <summary>Whether every element is printed with its place, to find out why something isn't visible.</summary>
    public bool ShowsTree { get; private set; }

    /// <summary>Reads the arguments of the command. Returns null if they are invalid.</summary>
    public static PreviewOptions? Parse(string[] arguments)
    {
        var options = new PreviewOptions();
        for (var i = 0; i < arguments.Length; i++)
        {
            var next = i + 1 < arguments.Length ? arguments[i + 1] : "";
            switch (arguments[i])
            {
                case "--size":
                    var sides = next.Split('x');
                    if (sides.Length != 2 || !float.TryParse(sides[0], out var width) || !float.TryParse(sides[1], out var height))
                    {
                        return null;
                    }
                    options.Size = new Vector2(width, height);
                    i++;
                    break;
                case "--lang":
                    options.Language = next;
                    i++;
                    break;
                case "--behind":
                    options.Behind = next;
                    i++;
                    break;
                case "--tree":
                    options.ShowsTree = true;
                    break;
                default:
                    options.Skins.Add(arguments[i]);
                    break;
            }
        }
        if (options.Skins.Count < 2)
        {
            return null;
        }
        options.Output = options.Skins[^1];
        options.Skins.RemoveAt(options.Skins.Count - 1);
        return options;
    }
}
