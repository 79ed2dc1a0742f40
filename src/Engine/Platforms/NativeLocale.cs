using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>The locale of the native libraries. It determines which characters the window receives from an input method.</summary>
internal static partial class NativeLocale
{
    /// <summary>The part of a locale that determines the characters: LC_CTYPE on Linux.</summary>
    private const int _characters = 0;

    /// <summary>
    /// Selects the player's locale. If it isn't installed or has only ASCII characters, selects one with all characters. Otherwise
    /// Chinese text from an input method would be lost.
    /// </summary>
    public static void Prepare()
    {
        if (OperatingSystem.IsLinux() && Marshal.PtrToStringUTF8(Select(_characters, "")) is null or "C" or "POSIX")
        {
            Select(_characters, "C.UTF-8");
        }
    }

    /// <summary>Selects a locale, or the player's if the name is empty. Returns its name; null if it isn't installed.</summary>
    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Select(int part, string name);
}
