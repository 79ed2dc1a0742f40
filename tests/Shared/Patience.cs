using System.Runtime.CompilerServices;

namespace Vantor.Tests;

/// <summary>For what other threads do: they may take as long as a busy machine needs, and it costs nothing when all is well.</summary>
internal static class Patience
{
    public static readonly TimeSpan Long = TimeSpan.FromSeconds(120);

    public static void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        if (!SpinWait.SpinUntil(condition, Long))
        {
            throw new TimeoutException($"{what} never happened");
        }
    }

    /// <summary>Deletes a test's folder, also while somebody still finishes writing there.</summary>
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
