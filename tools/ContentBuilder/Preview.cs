/*
 * Renders skins to a single PNG from the command line. Run reads the options, starts the engine on
 * a headless platform and loads the theme and texts of the content folder. For each skin, Draw
 * then has Build lay it out on a canvas of its own, renders it into memory and destroys the
 * canvas. The platform and the current theme are shared state, so both are set before a skin is
 * loaded.
 */
using System.Numerics;
using SkiaSharp;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Draws skins to pictures without a window, with their sample texts.</summary>
internal static class Preview
{
    public const string Usage = "content-builder preview skin.prefab [more skins or folders] out.png [--size 1280x720] [--lang LANGUAGE|long] [--behind picture.png] [--tree]";

    /// <summary>
    /// Returns 2 for invalid arguments, 1 if a step failed and 0 otherwise. Even with 1, a picture
    /// of the skins that could be drawn is written.
    /// </summary>
    public static int Run(string[] arguments)
    {
        var options = PreviewOptions.Parse(arguments);
        if (options == null)
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }
        var skins = options.Skins.SelectMany(FindSkins).ToList();
        using var platform = new Headless { WindowSize = options.Size / (skins.Count > 1 ? 2 : 1) };
        Loop.Start(platform);
        var pictures = new List<(string Name, SKImage Image)>();
        var hasFailed = false;
        RunStep(() =>
        {
            var root = FindContent(options.Skins[0]);
            var theme = Path.Combine(root, "ui", "theme.xml");
            Theme.Current = Theme.Parse(theme, File.ReadAllText(theme));
            var host = new ContentHost(root, options.Language);
            // The return leaves only this step: no picture is added, so no file is written and the
            // result is 1.
            if (options.Language != PreviewOptions.LongTexts && !host.Languages.Contains(options.Language))
            {
                Console.Error.WriteLine($"there are no texts in the language {options.Language}, only in {string.Join(", ", host.Languages)}");
                hasFailed = true;
                return;
            }
            var library = new SkinLibrary(Theme.Current, host);
            foreach (var name in skins)
            {
                // Being a step of its own within the outer one, a skin with broken markup is
                // reported and skipped, and the others are still drawn.
                RunStep(() => pictures.Add((Path.GetFileNameWithoutExtension(name), Draw(library.Load(name), options))));
            }
        });
        if (pictures.Count > 0)
        {
            // This disposes the single picture or the sheet; PreviewSheet has by then disposed the
            // pictures it was given.
            using var picture = pictures.Count == 1 ? pictures[0].Image : PreviewSheet.Draw(pictures);
            using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
            File.WriteAllBytes(options.Output, data.Span);
        }
        return hasFailed ? 1 : 0;

        void RunStep(Action step)
        {
            try
            {
                step();
            }
            catch (MarkupException error)
            {
                Console.Error.WriteLine(error.Message);
                hasFailed = true;
            }
        }
    }

    /// <summary>Builds a skin on a canvas of its own and lays it out.</summary>
    /// <param name="hasLongTexts">Whether all texts are a third longer, as in many languages.</param>
    public static SceneObject Build(Skin skin, bool hasLongTexts)
    {
        var canvas = new SceneObject("Canvas", new RectTransform()).AddComponent<Canvas>();
        // The smaller ratio wins, so that an area of 1280x720 units fits in both directions:
        // 2560x720 gives min(2, 1) = 1.
        canvas.ScaleFactor = MathF.Min(Screen.Width / 1280, Screen.Height / 720);
        var screen = skin.Build();
        screen.Transform.SetParent(canvas.Transform, keepWorld: false);
        foreach (var label in hasLongTexts ? screen.GetComponentsInChildren<Label>(includeInactive: true) : [])
        {
            label.Text = TextFit.Lengthen(label.Text);
        }
        // Each pass ends with the layout, so the next frame works with the sizes from the pass
        // before, and what the last frame changed is still laid out.
        for (var i = 0; i < 3; i++)
        {
            Loop.Frame(); // lists need to know their size before they place their cells
            Layout.Rebuild(canvas.RectTransform);
        }
        return screen;
    }

    private static SKImage Draw(Skin skin, PreviewOptions options)
    {
        var screen = Build(skin, options.Language == PreviewOptions.LongTexts);
        var canvas = (RectTransform)screen.Transform.Parent!;
        // Faults in the texts are only printed; they don't change the exit code.
        foreach (var fault in TextFit.Find(screen))
        {
            Console.Error.WriteLine(fault);
        }
        if (options.ShowsTree)
        {
            PrintTree(screen.Transform, canvas, "");
        }
        using var surface = new MemorySurface((int)Loop.Platform.WindowSize.X, (int)Loop.Platform.WindowSize.Y);
        surface.Canvas.Clear(new SKColor(0x3F, 0x8E, 0xCB));
        if (options.Behind != null)
        {
            using var behind = SKImage.FromEncodedData(options.Behind);
            surface.Canvas.DrawImage(behind, surface.Canvas.LocalClipBounds, new SKSamplingOptions(SKFilterMode.Linear));
        }
        InterfaceRenderer.Draw(null, surface);
        // Build leaves its canvas to the caller. It is destroyed before the next skin is built, so
        // that two skins are never laid out and drawn together.
        EngineObject.DestroyNow(canvas.Owner);
        return surface.ToImage();
    }

    private static void PrintTree(Transform transform, RectTransform canvas, string indent)
    {
        if (transform is RectTransform element)
        {
            var corners = new Vector3[4];
            element.GetWorldCorners(corners);
            var (upperLeft, lowerRight) = (canvas.InverseTransformPoint(corners[1]), canvas.InverseTransformPoint(corners[3]));
            var rect = canvas.Rect;
            var text = transform.Owner.TryGetComponent<Label>(out var label) ? $" \"{label.Text}\"" : "";
            // Places count from the canvas's upper left corner, while its y axis points up. On a
            // canvas from (-640, -360) to (640, 360), corners at (-600, 300) and (-400, 250) print
            // as "40,60 200x50".
            Console.WriteLine($"{indent}{transform.Owner.Name} {upperLeft.X - rect.X:0},{rect.Max.Y - upperLeft.Y:0} {lowerRight.X - upperLeft.X:0}x{upperLeft.Y - lowerRight.Y:0}{text}{(transform.Owner.ActiveInHierarchy ? "" : " (hidden)")}");
        }
        for (var i = 0; i < transform.ChildCount; i++)
        {
            PrintTree(transform.Child(i), canvas, indent + "  ");
        }
    }

    /// <summary>Returns the path itself if it is a skin, or the paths of all skins in a folder, without its models.</summary>
    private static IEnumerable<string> FindSkins(string path) =>
        Directory.Exists(path)
            ? Directory.EnumerateFiles(path, "*.prefab", SearchOption.AllDirectories).Where(static file => Markup.Parse(file, File.ReadAllText(file)).Name != "Model").Order(StringComparer.Ordinal)
            : [path];

    /// <summary>Finds the content folder that contains a skin.</summary>
    private static string FindContent(string skin)
    {
        // Starts with the path itself, so the content folder can also be given directly, and ends
        // when the root has no parent.
        for (var folder = Path.GetFullPath(skin); folder != null; folder = Path.GetDirectoryName(folder))
        {
            if (File.Exists(Path.Combine(folder, "ui", "theme.xml")))
            {
                return folder;
            }
        }
        throw new FileNotFoundException($"{skin} isn't in a content folder");
    }
}
