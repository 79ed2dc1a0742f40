using System.Text;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>Reads the keyboard and the other mouse buttons from raylib.</summary>
internal static class DesktopKeys
{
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

    public static void Read(InputFeed feed)
    {
        foreach (var (key, physical) in _keys)
        {
            var isDown = false;
            foreach (var physicalKey in physical)
            {
                isDown |= Raylib.IsKeyDown(physicalKey);
                if (Raylib.IsKeyPressedRepeat(physicalKey))
                {
                    feed.Repeat(key);
                }
            }
            feed.Key(key, isDown);
        }
        for (var pressed = Raylib.GetKeyPressed(); pressed != 0; pressed = Raylib.GetKeyPressed())
        {
            if (!Raylib.IsKeyDown((KeyboardKey)pressed))
            {
                ReportShortPress(feed, (KeyboardKey)pressed);
            }
        }
        feed.Key(Key.MouseRight, Raylib.IsMouseButtonDown(MouseButton.Right));
        feed.Key(Key.MouseMiddle, Raylib.IsMouseButtonDown(MouseButton.Middle));
        for (var character = Raylib.GetCharPressed(); character != 0; character = Raylib.GetCharPressed())
        {
            feed.Text(new Rune(character).ToString());
        }
    }

    /// <summary>Reports a key that was pressed and released since the last frame. The current states of the keys don't show this.</summary>
    private static void ReportShortPress(InputFeed feed, KeyboardKey pressed)
    {
        var index = Array.FindIndex(_keys, key => key.Physical.Contains(pressed));
        if (index >= 0)
        {
            feed.Key(_keys[index].Key, true);
            feed.Key(_keys[index].Key, false);
        }
    }

    private static IEnumerable<(Key Key, KeyboardKey[] Physical)> KeysFrom(Key first, KeyboardKey physical, int count) =>
        Enumerable.Range(0, count).Select(i => (first + i, (KeyboardKey[])[physical + i]));
}
