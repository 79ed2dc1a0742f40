using System.Runtime.InteropServices;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>
/// Tells the system's input method where the caret is, so that it shows its suggestions there. Without this report, the suggestions appear in the window's
/// lower left corner. This works only with an X server.
/// </summary>
internal sealed unsafe partial class CaretReport
{
    /// <summary>Number of bytes of raylib's window object that <see cref="FindInputContext"/> searches.</summary>
    private const int _searchedBytes = 1024;

    /// <summary>The X server's ids, such as those of windows, are smaller than this.</summary>
    private const ulong _idLimit = 1 << 29;

    /// <summary>The position that was last reported, in pixels from the window's upper left.</summary>
    private Vector2 _reported;

    /// <summary>Reports the lower end of the caret, in pixels from the window's upper left.</summary>
    public void Report(Vector2 caret)
    {
        if (caret == _reported || !OperatingSystem.IsLinux())
        {
            return;
        }
        _reported = caret;
        try
        {
            var context = FindInputContext((nint)Raylib.GetWindowHandle());
            if (context == 0)
            {
                return;
            }
            var position = stackalloc short[] { (short)caret.X, (short)caret.Y };
            fixed (byte* spot = "spotLocation"u8, attributes = "preeditAttributes"u8)
            {
                var values = CreateList(0, spot, position, 0);
                SetValues(context, attributes, values, 0);
                _ = Free(values);
            }
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException or IOException or UnauthorizedAccessException)
        {
            // The caret's position can't be reported, so the suggestions appear in the corner of the window.
        }
    }

    /// <summary>
    /// Returns the address of the window's input context, through which the X libraries talk to the input method; 0 if there is none. Raylib doesn't offer
    /// this address, but its window object contains it, after the ids of the colour map, the window and its parent. Reads the memory as a file, because a
    /// wrong address then can't crash the game.
    /// </summary>
    private static nint FindInputContext(nint window)
    {
        using var memory = File.OpenHandle("/proc/self/mem");
        Span<ulong> fields = stackalloc ulong[_searchedBytes / sizeof(ulong)];
        Span<ulong> context = stackalloc ulong[4];
        _ = RandomAccess.Read(memory, MemoryMarshal.AsBytes(fields), window);
        for (var i = 0; i + 3 < fields.Length; i++)
        {
            var (colourMap, windowId, parentId, address) = (fields[i], fields[i + 1], fields[i + 2], fields[i + 3]);
            var mayBeContext = colourMap is > 0 and < _idLimit && windowId is > 0 and < _idLimit && parentId < _idLimit && address is > uint.MaxValue and < long.MaxValue;
            // The fourth field of an input context is the window's id.
            if (mayBeContext && RandomAccess.Read(memory, MemoryMarshal.AsBytes(context), (long)address) > 0 && context[3] == windowId)
            {
                return (nint)address;
            }
        }
        return 0;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XVaCreateNestedList")]
    private static partial nint CreateList(int unused, byte* name, void* value, nint end);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetICValues")]
    private static partial nint SetValues(nint context, byte* name, nint values, nint end);

    [LibraryImport("libX11.so.6", EntryPoint = "XFree")]
    private static partial int Free(nint data);
}
