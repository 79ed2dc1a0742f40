namespace Vantor.Engine;

/// <summary>
/// A text to which entries are added, by any thread. A full file gives way to a new one and stays beside it until that is full.
/// </summary>
/// <param name="earlier">Where the full one stays.</param>
public sealed class GrowingFile(string path, string earlier)
{
    /// <summary>In bytes.</summary>
    private const int _limit = 1 << 20;

    private readonly Lock _turn = new();

    /// <summary>An entry for which there is no room is lost.</summary>
    public void Append(string entry)
    {
        lock (_turn)
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                if (new FileInfo(path) is { Exists: true, Length: > _limit })
                {
                    File.Move(path, earlier, overwrite: true);
                }
                File.AppendAllText(path, entry);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // nowhere to tell it
            }
        }
    }
}
