using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Builds every skin once, so that a mistake is found when content is packed and not by a player.</summary>
internal static class SkinCheck
{
    public const string Usage = "content-builder check content-folder";

    public static int Run(string content)
    {
        var mistakes = DataCheck.Find(content);
        mistakes.AddRange(Find(content));
        foreach (var mistake in mistakes)
        {
            Console.Error.WriteLine(mistake);
        }
        return mistakes.Count == 0 ? 0 : 1;
    }

    /// <summary>The mistakes in the theme and in all skins of a content folder, each with its file and line.</summary>
    public static List<string> Find(string content)
    {
        var mistakes = new List<string>();
        Loop.Start(new Headless());
        try
        {
            var theme = Path.Combine(content, "ui", "theme.xml");
            Theme.Current = Theme.Parse(theme, File.ReadAllText(theme));
            var host = new ContentHost(content, "en") { NeedsTexts = true };
            var library = new SkinLibrary(Theme.Current, host);
            foreach (var name in host.Skins.Keys.Order(StringComparer.Ordinal))
            {
                Try(() => EngineObject.DestroyNow(library.Load(name).Build()), mistakes);
            }
        }
        catch (MarkupException error)
        {
            mistakes.Add(error.Message);
        }
        Loop.Stop();
        return mistakes;
    }

    private static void Try(Action build, List<string> mistakes)
    {
        try
        {
            build();
        }
        catch (MarkupException error)
        {
            if (!mistakes.Contains(error.Message)) // a part's mistake shows in all that use it
            {
                mistakes.Add(error.Message);
            }
        }
    }
}
