using Vantor.Data.Scheme;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Builds every skin once, so that mistakes are found when the content is packed, not by players.</summary>
internal static class SkinCheck
{
    public const string Usage = "content-builder check content-folder";

    public static int Run(string content)
    {
        List<string> mistakes;
        try
        {
            mistakes = [.. DataCheck.Find(content), .. SoundCheck.Find(content), .. Find(content)];
        }
        catch (TableJsonException error)
        {
            mistakes = [error.Message]; // without readable texts nothing else can be checked
        }
        foreach (var mistake in mistakes)
        {
            Console.Error.WriteLine(mistake);
        }
        return mistakes.Count == 0 ? 0 : 1;
    }

    /// <summary>Finds the mistakes in the theme and in the skins of a content folder, each with its file and line.</summary>
    /// <param name="files">The skins to check; null checks all.</param>
    public static List<string> Find(string content, IReadOnlySet<string>? files = null)
    {
        var mistakes = new List<string>();
        Loop.Start(new Headless());
        try
        {
            var theme = Path.Combine(content, "ui", "theme.xml");
            Theme.Current = Theme.Parse(theme, File.ReadAllText(theme));
            var host = new ContentHost(content, "en") { IsCheck = true };
            var library = new SkinLibrary(Theme.Current, host);
            var models = ModelReader.FromFolder(Path.Combine(content, "models"));
            foreach (var file in host.Files.Where(file => files == null || files.Contains(Path.GetFullPath(file))).Order(StringComparer.Ordinal))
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
    }

    private static void Build(string file, SkinLibrary library, ModelReader models)
    {
        var (name, xml) = library.Host.Read(file)!.Value;
        if (Markup.Parse(name, xml).Name != "Model")
        {
            EngineObject.DestroyNow(library.Load(file).Build());
            return;
        }
        try
        {
            models.Parse(name, xml);
        }
        catch (FormatException error)
        {
            throw new MarkupException(name, 1, error.Message);
        }
    }

    private static void Try(Action build, List<string> mistakes)
    {
        try
        {
            build();
        }
        catch (MarkupException error)
        {
            if (!mistakes.Contains(error.Message)) // a part's mistake appears in every skin that uses the part
            {
                mistakes.Add(error.Message);
            }
        }
    }
}
