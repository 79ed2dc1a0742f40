using System.Runtime.CompilerServices;

namespace Vantor.Tests;

/// <summary>Waits for other threads. The timeout is long enough for a busy device.</summary>
internal static class TestWait
{
    public static readonly TimeSpan Timeout = TimeSpan.FromSeconds(120);

    public static void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string description = "")
    {
        if (!SpinWait.SpinUntil(condition, Timeout))
        {
            throw new TimeoutException($"{description} never happened");
        }
    }

    /// <summary>Deletes a folder. Tries again while other threads still write to it.</summary>
    public static void DeleteFolder(string folder) => Until(() =>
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
