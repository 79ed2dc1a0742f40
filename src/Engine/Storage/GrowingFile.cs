using System.Text;

namespace Vantor.Engine;

/// <summary>A text file to which any thread can add entries. When the file is full, a new file is started. Only one full file is kept.</summary>
/// <param name="path">Path of the file to which entries are added.</param>
/// <param name="earlierPath">Path to which a full file is moved.</param>
public sealed class GrowingFile(string path, string earlierPath)
{
    /// <summary>Size in bytes above which a new file is started.</summary>
    private const int _maxBytes = 1 << 20;

    private readonly Lock _lock = new();

    /// <summary>Adds an entry. The entry is lost if the file can't be written.</summary>
    public void Append(string entry)
    {
        lock (_lock)
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                if (new FileInfo(path) is { Exists: true, Length: > _maxBytes })
                {
                    File.Move(path, earlierPath, overwrite: true);
                }
                SafeFile.Append(path, Encoding.UTF8.GetBytes(entry));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // not logged, because this file may be the log itself
            }
        }
    }
}
