namespace Vantor.Engine;

/// <summary>
/// The keys that were already held when the window got the focus. They are ignored until they are released, because the X server repeats them: a long
/// press of Enter that closes another program's message would also confirm a question in the game.
/// </summary>
internal static unsafe class HeldKeys
{
    /// <summary>The X server's lowest number of a key. The list of held keys has random values for lower numbers.</summary>
    private const int _firstKey = 8;

    /// <summary>Whether each key was already held when the window got the focus. The index is the X server's number of the key.</summary>
    private static readonly bool[] _isIgnored = new bool[256];

    /// <summary>Whether the window has just got the focus. The next event then lists the held keys.</summary>
    private static bool _hasJustFocused;

    /// <summary>Whether an event is the press of a key that must be ignored. Call this for each event.</summary>
    public static bool Ignores(ServerEvent* input)
    {
        switch (input->Kind)
        {
            case ServerEventKind.KeyPress:
                return _isIgnored[input->Key];
            case ServerEventKind.KeyRelease:
                _isIgnored[input->Key] = false;
                break;
            case ServerEventKind.HeldKeys when _hasJustFocused:
                for (var key = _firstKey; key < _isIgnored.Length; key++)
                {
                    _isIgnored[key] = (input->HeldKeys[key / 8] & (1 << (key % 8))) != 0;
                }
                break;
        }
        _hasJustFocused = input->Kind == ServerEventKind.FocusGained;
        return false;
    }
}
