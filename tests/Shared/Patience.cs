using System.Runtime.CompilerServices;

namespace Vantor.Tests;

/// <summary>Waits for other threads. The limit is long enough for a busy machine.</summary>
internal static class Patience
{
    public static readonly TimeSpan Long = TimeSpan.FromSeconds(120);

    public static void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string description = "")
    {
        if (!SpinWait.SpinUntil(condition, Long))
        {
            throw new TimeoutException($"{description} never happened");
        }
    }

    /// <summary>Deletes a folder. Tries again while other threads still write to it.</summary>
    public static void Delete(string folder) => Until(() =>
    {
        try
        {
            Directory.Delete(folder, recursive: true);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }, $"the end of {folder}");
}
