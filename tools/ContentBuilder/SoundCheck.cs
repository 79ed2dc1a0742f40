using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Finds mistakes in the sound banks, such as missing sounds.</summary>
internal static class SoundCheck
{
    /// <summary>Finds the mistakes in the sound banks of a content folder, each with its file and line.</summary>
    /// <param name="files">The sound banks to check; null checks all.</param>
    public static IEnumerable<string> Find(string content, IReadOnlySet<string>? files = null) =>
        from file in Directory.EnumerateFiles(Path.Combine(content, "sounds"), "*.bank").Order(StringComparer.Ordinal)
        where files == null || files.Contains(file)
        from mistake in Sounds.FindMistakes(File.ReadAllText(file))
        select $"{file}:{mistake.Line}: {mistake.Text}";
}
