using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL_Keycode;
using static SDL.SDL_Keymod;

namespace Vantor.Engine;

/// <summary>Reads the events of the window: mouse, touch screen, keyboard, and the request to close the window.</summary>
internal sealed unsafe class DesktopInput(SDL_Window* window)
{
    /// <summary>The modifiers that count as <see cref="Key.Control"/>. Macs use Command to copy and paste.</summary>
    private static readonly SDL_Keymod _controlKeys = OperatingSystem.IsMacOS() ? SDL_KMOD_CTRL | SDL_KMOD_GUI : SDL_KMOD_CTRL;

    /// <summary>
    /// The ids of the fingers on a touch screen; 0 where there is none. The index is the number of the finger in <see cref="InputFeed.Finger"/>. The first
    /// place stays empty, because it belongs to the mouse.
    /// </summary>
    private readonly SDL_FingerID[] _fingers = new SDL_FingerID[10];

    /// <summary>Whether the player has asked to close the window.</summary>
    public bool IsCloseRequested { get; private set; }

    /// <summary>
    /// Reports all events in their order. A key that edits text is the last one in a frame: a frame handles its text before its keys, so text
    /// that was typed after the key must wait for the next frame.
    /// </summary>
    public void Read(InputFeed feed)
    {
        SDL_Event read;
        var isTextEdited = false;
        while (!isTextEdited && SDL3.SDL_PollEvent(&read))
        {
            switch (read.Type)
            {
                case SDL_EVENT_QUIT:
                    IsCloseRequested = true;
                    break;
                case SDL_EVENT_WINDOW_FOCUS_LOST or SDL_EVENT_FINGER_CANCELED:
                    feed.CancelTouches();
                    Array.Clear(_fingers);
                    feed.UnfinishedText = ""; // SDL doesn't report its end
                    break;
                case SDL_EVENT_MOUSE_MOTION:
                    feed.SetPointer(ToScreen(read.motion.x, read.motion.y));
                    break;
                case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP:
                    ReadButton(feed, read.button);
                    break;
                case SDL_EVENT_MOUSE_WHEEL:
                    var isSideways = MathF.Abs(read.wheel.x) > MathF.Abs(read.wheel.y);
                    feed.AddWheelSteps(isSideways ? -read.wheel.x : read.wheel.y, isSideways);
                    break;
                case SDL_EVENT_FINGER_DOWN or SDL_EVENT_FINGER_MOTION or SDL_EVENT_FINGER_UP:
                    ReadFinger(feed, read.tfinger);
                    break;
                case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP:
                    isTextEdited = ReadKey(feed, read.key);
                    break;
                case SDL_EVENT_TEXT_EDITING:
                    feed.UnfinishedText = read.edit.GetText() ?? "";
                    break;
                case SDL_EVENT_TEXT_INPUT:
                    feed.Text(read.text.GetText() ?? "");
                    break;
                case SDL_EVENT_USER:
                    feed.Text(InputMethod.TakeText());
                    break;
            }
        }
    }

    /// <summary>Reports a key and the modifiers that are held with it. Returns whether the key edits text.</summary>
    private static bool ReadKey(InputFeed feed, SDL_KeyboardEvent input)
    {
        feed.Key(Key.Shift, (input.mod & SDL_KMOD_SHIFT) != 0);
        feed.Key(Key.Control, (input.mod & _controlKeys) != 0);
        feed.Key(Key.Alt, (input.mod & (SDL_KMOD_ALT | SDL_KMOD_MODE)) != 0); // the second one is AltGr
        var key = FindKey(input.key);
        if (key == Key.None || (input.down && feed.UnfinishedText != "")) // the input method uses the key
        {
            return false;
        }
        if (input.repeat)
        {
            feed.Repeat(key);
            return false; // otherwise a held key would go on after its release if the frames are slower than its repetition
        }
        feed.Key(key, input.down);
        return input.down && ((key is > Key.Escape and < Key.Shift and not Key.Space) || (input.mod & _controlKeys) != 0);
    }

    /// <summary>Returns the key with this meaning on the player's keyboard, or <see cref="Key.None"/>.</summary>
    private static Key FindKey(SDL_Keycode code) => code switch
    {
        >= SDLK_A and <= SDLK_Z => Key.A + (int)(code - SDLK_A),
        >= SDLK_0 and <= SDLK_9 => Key.Digit0 + (int)(code - SDLK_0),
        >= SDLK_F1 and <= SDLK_F12 => Key.F1 + (int)(code - SDLK_F1),
        SDLK_ESCAPE => Key.Escape,
        SDLK_RETURN => Key.Enter,
        SDLK_KP_ENTER => Key.KeypadEnter,
        SDLK_TAB => Key.Tab,
        SDLK_SPACE => Key.Space,
        SDLK_BACKSPACE => Key.Backspace,
        SDLK_DELETE => Key.Delete,
        SDLK_INSERT => Key.Insert,
        SDLK_LEFT => Key.Left,
        SDLK_RIGHT => Key.Right,
        SDLK_UP => Key.Up,
        SDLK_DOWN => Key.Down,
        SDLK_HOME => Key.Home,
        SDLK_END => Key.End,
        SDLK_PAGEUP => Key.PageUp,
        SDLK_PAGEDOWN => Key.PageDown,
        _ => Key.None,
    };

    private void ReadButton(InputFeed feed, SDL_MouseButtonEvent button)
    {
        switch (button.Button)
        {
            case SDLButton.SDL_BUTTON_LEFT:
                feed.Finger(0, ToScreen(button.x, button.y), button.down);
                break;
            case SDLButton.SDL_BUTTON_RIGHT:
                feed.Key(Key.MouseRight, button.down);
                break;
            case SDLButton.SDL_BUTTON_MIDDLE:
                feed.Key(Key.MouseMiddle, button.down);
                break;
        }
    }

    /// <summary>Reports a finger on a touch screen. Ignores touchpads, which also move the mouse.</summary>
    private void ReadFinger(InputFeed feed, SDL_TouchFingerEvent touch)
    {
        if (SDL3.SDL_GetTouchDeviceType(touch.touchID) != SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT)
        {
            return;
        }
        var isNew = touch.type == SDL_EVENT_FINGER_DOWN;
        var finger = Array.IndexOf(_fingers, isNew ? default : touch.fingerID, startIndex: 1);
        if (finger >= 0) // not if there are too many fingers, or if the touch was cancelled
        {
            var isDown = touch.type != SDL_EVENT_FINGER_UP;
            _fingers[finger] = isDown ? touch.fingerID : default;
            feed.Finger(finger, Screen.FromWindow(new Vector2(touch.x, touch.y) * Loop.Platform.WindowSize), isDown);
        }
    }

    /// <summary>Converts a position in the window to screen points. Uses the middle of the pixel, because its edge may be outside of the screen.</summary>
    private Vector2 ToScreen(float x, float y) => Screen.FromWindow(new Vector2(x + 0.5f, y + 0.5f) * SDL3.SDL_GetWindowPixelDensity(window));
}
