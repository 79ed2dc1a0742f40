using System.Text;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>Reads the keyboard, and the right and middle mouse buttons, from raylib. The left button is read as a touch.</summary>
internal static class DesktopKeys
{
    /// <summary>The engine's keys, each with the keys on the keyboard that count as this key.</summary>
    private static readonly (Key Key, KeyboardKey[] Physical)[] _keys =
    [
        (Key.Escape, [KeyboardKey.Escape]),
        (Key.Enter, [KeyboardKey.Enter]),
        (Key.KeypadEnter, [KeyboardKey.KpEnter]),
        (Key.Tab, [KeyboardKey.Tab]),
        (Key.Space, [KeyboardKey.Space]),
        (Key.Backspace, [KeyboardKey.Backspace]),
        (Key.Delete, [KeyboardKey.Delete]),
        (Key.Insert, [KeyboardKey.Insert]),
        (Key.Left, [KeyboardKey.Left]),
        (Key.Right, [KeyboardKey.Right]),
        (Key.Up, [KeyboardKey.Up]),
        (Key.Down, [KeyboardKey.Down]),
        (Key.Home, [KeyboardKey.Home]),
        (Key.End, [KeyboardKey.End]),
        (Key.PageUp, [KeyboardKey.PageUp]),
        (Key.PageDown, [KeyboardKey.PageDown]),
        (Key.Shift, [KeyboardKey.LeftShift, KeyboardKey.RightShift]),
        (Key.Control, [KeyboardKey.LeftControl, KeyboardKey.RightControl]),
        (Key.Alt, [KeyboardKey.LeftAlt, KeyboardKey.RightAlt]),
        .. KeysFrom(Key.A, KeyboardKey.A, 26),
        .. KeysFrom(Key.Digit0, KeyboardKey.Zero, 10),
        .. KeysFrom(Key.F1, KeyboardKey.F1, 12),
    ];

    private static readonly InputMethod _inputMethod = new();

    /// <summary>The keys that were pressed and released again since the last frame.</summary>
    private static readonly List<Key> _shortPresses = [];

    public static void Read(InputFeed feed)
    {
        ReadPresses();
        foreach (var (key, physical) in _keys)
        {
            var (isDown, isRepeated) = (false, false);
            foreach (var physicalKey in physical)
            {
                isDown |= Raylib.IsKeyDown(physicalKey);
                isRepeated |= Raylib.IsKeyPressedRepeat(physicalKey);
            }
            if (isRepeated && !_inputMethod.HandlePress(key, Raylib.GetTime()))
            {
                feed.Repeat(key);
            }
            feed.Key(key, isDown && !_inputMethod.Uses(key));
            if (!isDown)
            {
                _inputMethod.Release(key);
            }
        }
        foreach (var key in _shortPresses)
        {
            feed.Key(key, true);
            feed.Key(key, false);
        }
        feed.Key(Key.MouseRight, Raylib.IsMouseButtonDown(MouseButton.Right));
        feed.Key(Key.MouseMiddle, Raylib.IsMouseButtonDown(MouseButton.Middle));
        for (var character = Raylib.GetCharPressed(); character != 0; character = Raylib.GetCharPressed())
        {
            feed.Text(new Rune(character).ToString());
            _inputMethod.EndComposition();
        }
        if (!Raylib.IsWindowFocused())
        {
            _inputMethod.EndComposition();
        }
    }

    /// <summary>Reports new presses to the input method. Finds the <see cref="_shortPresses"/>.</summary>
    private static void ReadPresses()
    {
        _shortPresses.Clear();
        for (var pressed = Raylib.GetKeyPressed(); pressed != 0; pressed = Raylib.GetKeyPressed())
        {
            var key = FindKey((KeyboardKey)pressed);
            if (key != Key.None && !_inputMethod.HandlePress(key, Raylib.GetTime()) && !Raylib.IsKeyDown((KeyboardKey)pressed))
            {
                _shortPresses.Add(key);
            }
        }
    }

    /// <summary>
    /// Returns the engine's key for one of raylib's keys. This is a method of its own, because the lambda would allocate memory in
    /// every frame if it stood in <see cref="ReadPresses"/>.
    /// </summary>
    private static Key FindKey(KeyboardKey physical) => Array.Find(_keys, key => key.Physical.Contains(physical)).Key;

    /// <summary>Returns keys that follow each other in both enums, such as the letters.</summary>
    private static IEnumerable<(Key Key, KeyboardKey[] Physical)> KeysFrom(Key first, KeyboardKey physical, int count) =>
        Enumerable.Range(0, count).Select(i => (first + i, (KeyboardKey[])[physical + i]));
}
