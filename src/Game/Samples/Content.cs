namespace Vantor.Samples;

/// <summary>The folder with the source files of all assets.</summary>
public static class Content
{
    public static string Folder { get; } = Find(AppContext.BaseDirectory);

    private static string Find(string? folder)
    {
        for (; folder != null; folder = Path.GetDirectoryName(folder))
        {
            if (Directory.Exists(Path.Combine(folder, "content", "models")))
            {
                return Path.Combine(folder, "content");
            }
        }
        throw new DirectoryNotFoundException("There is no folder content above the program.");
    }
}
