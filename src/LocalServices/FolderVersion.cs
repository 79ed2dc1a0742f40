using System.Text;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// Keeps the version of the program that last used the servers' folder. An older program would lose what a newer one has saved, so it copies the folder
/// first.
/// </summary>
internal static class FolderVersion
{
    private const string _file = "version.txt";

    /// <summary>
    /// Stores the version of this program. If a newer one used the folder last, also copies the folder and returns the path of the copy; otherwise
    /// returns null.
    /// </summary>
    public static string? Update(string folder, string version)
    {
        var file = Path.Combine(folder, _file);
        var last = File.Exists(file) ? File.ReadAllText(file) : "";
        if (last == version)
        {
            return null;
        }
        var isOlder = Version.TryParse(last, out var lastVersion) && Version.TryParse(version, out var ownVersion) && ownVersion < lastVersion;
        var copy = isOlder ? Copy(folder, $"{folder}-{last}") : null;
        SafeFile.Write(file, Encoding.UTF8.GetBytes(version));
        return copy;
    }

    /// <summary>Copies a folder, and returns the path of the copy. If the target exists, a number is added to its name.</summary>
    private static string Copy(string folder, string target)
    {
        for (var (name, number) = (target, 2); Directory.Exists(target); number++)
        {
            target = $"{name}-{number}";
        }
        var unfinished = target + ".new";
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Where(static file => Path.GetFileName(file) != LocalServers.LockFile))
        {
            var copy = Path.Combine(unfinished, Path.GetRelativePath(folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
        Directory.Move(unfinished, target);
        return target;
    }
}
