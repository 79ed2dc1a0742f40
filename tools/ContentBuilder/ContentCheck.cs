using System.Text.Json;
using System.Xml;
using Vantor.Data.Scheme;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Checks the content. Builds every skin, model and animator once for that.</summary>
internal static class ContentCheck
{
    public const string Usage = "content-builder check content-folder";

    /// <summary>Checks everything, and prints the mistakes. Returns the exit code of the program.</summary>
    public static int Run(string content)
    {
        List<string> mistakes;
        try
        {
            mistakes = [.. DataCheck.Find(content), .. SoundCheck.Find(content), .. Find(content)];
        }
        catch (TableJsonException error)
        {
            mistakes = [error.Message]; // the game's texts can't be read, so nothing else can be checked
        }
        foreach (var mistake in mistakes)
        {
            Console.Error.WriteLine(mistake);
        }
        return mistakes.Count == 0 ? 0 : 1;
    }

    /// <summary>Finds the mistakes in the theme, skins, models and animators of a content folder, each with its file and line.</summary>
    /// <param name="files">The files to check; null checks all.</param>
    public static List<string> Find(string content, IReadOnlySet<string>? files = null)
    {
        var mistakes = new List<string>();
        Loop.Start(new Headless());
        try
        {
            var theme = Path.Combine(content, "ui", "theme.xml");
            Theme.Current = Theme.Parse(theme, File.ReadAllText(theme));
            var host = new ContentHost(content, "en") { IsCheck = true }; // reports missing texts, and draws no pictures
            var library = new SkinLibrary(Theme.Current, host);
            var models = ModelReader.FromFolder(Path.Combine(content, "models"));
            foreach (var file in Choose(Directory.EnumerateFiles(Path.Combine(content, "models"), "*.model")).Where(static file => Path.GetFileName(file) != ModelReader.PaletteFile))
            {
                Try(() => Read(Path.GetRelativePath(Path.Combine(content, ".."), file), () => models.Parse(file, File.ReadAllText(file))), mistakes);
            }
            foreach (var file in Choose(Directory.EnumerateFiles(content, "*.controller", SearchOption.AllDirectories)))
            {
                Try(() => Read(Path.GetRelativePath(Path.Combine(content, ".."), file), () => AnimatorFile.Read(File.ReadAllText(file))), mistakes);
            }
            foreach (var file in Choose(host.Files))
            {
                Try(() => Build(file, library, models), mistakes);
            }
        }
        catch (MarkupException error)
        {
            mistakes.Add(error.Message);
        }
        Loop.Stop();
        return mistakes;

        IEnumerable<string> Choose(IEnumerable<string> all) => all.Where(file => files == null || files.Contains(Path.GetFullPath(file))).Order(StringComparer.Ordinal);
    }

    /// <summary>Builds a prefab, which contains either a skin or a model.</summary>
    private static void Build(string file, SkinLibrary library, ModelReader models)
    {
        var (name, xml) = library.Host.Read(file)!.Value;
        if (Markup.Parse(name, xml).Name != "Model")
        {
            EngineObject.DestroyNow(library.Load(file).Build());
            return;
        }
        Read(name, () => models.Parse(name, xml));
    }

    /// <summary>Reads a file, and adds its name to the message if there is a mistake.</summary>
    private static void Read(string name, Action read)
    {
        try
        {
            read();
        }
        catch (Exception error) when (error is FormatException or XmlException or JsonException)
        {
            throw new MarkupException(name, (error as ModelException)?.Line ?? 1, error.Message);
        }
    }

    /// <summary>Runs a check. If it finds a mistake that isn't known yet, adds it to the list.</summary>
    private static void Try(Action check, List<string> mistakes)
    {
        try
        {
            check();
        }
        catch (MarkupException error)
        {
            if (!mistakes.Exists(known => IsRepeated(error.Message, known)))
            {
                mistakes.Add(error.Message);
            }
        }
    }

    /// <summary>Whether a mistake is already known. A mistake in a shared .model file or an animator appears again in every model that uses it.</summary>
    private static bool IsRepeated(string mistake, string known)
    {
        var (file, text) = (known[..known.IndexOf(':')], known[known.IndexOf(": ", StringComparison.Ordinal)..]);
        return mistake == known || (Path.GetExtension(file) is ".model" or ".controller" && mistake.Contains(text, StringComparison.Ordinal));
    }
}
