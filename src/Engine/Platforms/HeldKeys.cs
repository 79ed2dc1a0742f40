using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Vantor.Engine;

/// <summary>
/// The keys that were already held when the window got the focus. They are ignored until they are released, because the X server repeats them: a long
/// press of Enter that closes another program's message would also confirm a question in the game.
/// </summary>
internal static unsafe class HeldKeys
{
    // Types of events of the X server.
    private const int _keyPress = 2;
    private const int _keyRelease = 3;
    private const int _focusIn = 9;
    private const int _keymapNotify = 11;

    // Offsets in an event, in bytes.
    private const int _keyOffset = 84;
    private const int _heldKeysOffset = 40;

    /// <summary>Whether each key was already held when the window got the focus. The index is the X server's number of the key.</summary>
    private static readonly bool[] _isIgnored = new bool[256];

    /// <summary>Whether the window has just got the focus. The next event then lists the held keys.</summary>
    private static bool _hasJustFocused;

    public static void Ignore() => SDL3.SDL_SetX11EventHook(&HandleEvent, 0);

    /// <summary>Returns false for an event that SDL must ignore.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool HandleEvent(nint unused, nint input)
    {
        var type = *(int*)input;
        switch (type)
        {
            case _keyPress:
                return !_isIgnored[*(byte*)(input + _keyOffset)];
            case _keyRelease:
                _isIgnored[*(byte*)(input + _keyOffset)] = false;
                break;
            case _keymapNotify when _hasJustFocused:
                for (var key = 0; key < _isIgnored.Length; key++)
                {
                    _isIgnored[key] = (((byte*)(input + _heldKeysOffset))[key / 8] & (1 << (key % 8))) != 0;
                }
                break;
        }
        _hasJustFocused = type == _focusIn;
        return true;
    }
}
