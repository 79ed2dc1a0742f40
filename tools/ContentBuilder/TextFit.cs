using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Finds texts in skins that are cut off or cover each other, or would do so in a longer translation.</summary>
internal static partial class TextFit
{
    /// <summary>Number of units by which two texts may overlap, because a line is higher than its letters.</summary>
    private const float _tolerance = 6;

    private static readonly string[] _developerFolders = ["DevTools", "Gallery", "look"];

    /// <summary>Makes a text a third longer, as translations often are. Numbers and tags stay as they are.</summary>
    public static string Lengthen(string text)
    {
        var longer = new StringBuilder(text.Length * 4 / 3);
        var letters = 0;
        var isTag = false;
        foreach (var c in text)
        {
            longer.Append(c);
            isTag = c == '<' || (isTag && c != '>');
            if (!isTag && char.IsAsciiLetter(c) && ++letters % 3 == 0)
            {
                longer.Append(char.ToLowerInvariant(c));
            }
        }
        return longer.ToString();
    }

    /// <summary>
    /// Builds all skins that players see, makes their texts a third longer, and returns the faults, each with its file. A skin that is part of
    /// other skins is only checked within those, because they set its size.
    /// </summary>
    public static List<string> FindInAll(string content)
    {
        var faults = new List<string>();
        using var platform = new Headless { WindowSize = new Vector2(1280, 720) };
        Loop.Start(platform);
        var theme = Path.Combine(content, "ui", "theme.xml");
        Theme.Current = Theme.Parse(theme, File.ReadAllText(theme));
        var library = new SkinLibrary(Theme.Current, new ContentHost(content, "en") { IsCheck = true });
        var skins = Directory.GetFiles(Path.Combine(content, "ui"), "*.prefab", SearchOption.AllDirectories)
            .Where(file => !_developerFolders.Any(folder => file.StartsWith(Path.Combine(content, "ui", folder), StringComparison.Ordinal)))
            .ToDictionary(static file => file, File.ReadAllText);
        var inOthers = skins.Values.SelectMany(static xml => IncludedSkin().Matches(xml)).Select(static match => match.Groups[1].Value).ToHashSet();
        foreach (var (file, xml) in skins.OrderBy(static skin => skin.Key, StringComparer.Ordinal))
        {
            // A Part is only used within other skins, and a Model has no texts.
            if (!inOthers.Contains(Path.GetFileNameWithoutExtension(file)) && Markup.Parse(file, xml).Name is not ("Part" or "Model"))
            {
                var screen = Preview.Build(library.Load(file), hasLongTexts: true);
                faults.AddRange(Find(screen).Select(fault => $"{Path.GetFileName(file)}: {fault}"));
                EngineObject.DestroyNow(screen.Transform.Parent!.Owner);
            }
        }
        Loop.Stop();
        Theme.Current = null;
        return faults;
    }

    /// <summary>
    /// Returns the faults of the visible texts on a screen. Labels that shrink their text to fit must show all of it. Other labels may cut a text.
    /// </summary>
    public static IEnumerable<string> Find(SceneObject screen)
    {
        var seen = new List<(Label Label, Vector2 Min, Vector2 Max)>();
        foreach (var label in screen.GetComponentsInChildren<Label>().Where(static label => label.PlainText != "" && label.Color.A > 0))
        {
            if (label.Layout.IsCut && label.MinFontSize < label.FontSize)
            {
                yield return $"{label.Owner.Name}: there is no room for \"{label.PlainText}\"";
            }
            var (min, max) = FindVisibleBox(label);
            foreach (var other in seen)
            {
                var shared = Vector2.Min(max, other.Max) - Vector2.Max(min, other.Min);
                if (MathF.Min(shared.X, shared.Y) > _tolerance && label.PlainText != other.Label.PlainText) // selected tabs cover their text with a copy in another colour
                {
                    yield return $"{label.Owner.Name}: \"{label.PlainText}\" covers \"{other.Label.PlainText}\"";
                }
            }
            seen.Add((label, min, max));
        }
    }

    /// <summary>Returns two opposite corners of the part of a text that is neither cut off nor hidden by a mask, in the units of the screen.</summary>
    private static (Vector2 Min, Vector2 Max) FindVisibleBox(Label label)
    {
        var (min, max) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        foreach (var line in label.BoxesOf(0, label.PlainText.Length))
        {
            (min, max) = (Vector2.Min(min, ToWorld(label.Transform, line.Min)), Vector2.Max(max, ToWorld(label.Transform, line.Max)));
        }
        for (Transform? element = label.Transform; element != null; element = element.Parent)
        {
            if (element == label.Transform ? label.Layout.IsCut : element.Owner.TryGetComponent<RectMask>(out _))
            {
                var visible = ((RectTransform)element).Rect;
                (min, max) = (Vector2.Max(min, ToWorld(element, visible.Min)), Vector2.Min(max, ToWorld(element, visible.Max)));
            }
        }
        return (min, max);

        static Vector2 ToWorld(Transform transform, Vector2 point)
        {
            var world = transform.TransformPoint(new Vector3(point, 0));
            return new Vector2(world.X, world.Y);
        }
    }

    [GeneratedRegex("(?:skin|cell)=\"(\\w+)\"")]
    private static partial Regex IncludedSkin();
}
