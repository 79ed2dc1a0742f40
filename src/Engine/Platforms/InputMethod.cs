using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>
/// Connects the game to the X server's input method, such as Fcitx or IBus, with which players type Chinese. SDL has a connection of its own, but it would
/// crash when the input method ends or restarts.
/// </summary>
internal static unsafe partial class InputMethod
{
    private const string _library = "libX11.so.6";

    /// <summary>The environment variable that names the input method.</summary>
    private const string _variable = "XMODIFIERS";

    /// <summary>The C library's number for the part of the language settings that concerns characters.</summary>
    private const int _characterSettings = 0;

    /// <summary>The input method shows unfinished texts and suggestions in windows of its own.</summary>
    private const nint _style = 0x408;

    /// <summary>The status of <see cref="ReadText"/> if the text is longer than the buffer.</summary>
    private const int _isTooLong = -1;

    /// <summary>The value of <see cref="_variable"/>; null if it names no program.</summary>
    private static readonly string? _name =
        OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable(_variable) is { } name and not ("" or "@im=none" or "@im=local") ? name : null;

    /// <summary>Texts that the input method has put together. For each of them, SDL has an event of the kind SDL_EVENT_USER.</summary>
    private static readonly Queue<string> _texts = [];

    private static nint _display;
    private static SDL_Window* _window;

    /// <summary>The X server's number of the game's window.</summary>
    private static nuint _windowNumber;

    /// <summary>
    /// An invisible window at the caret. The input method writes into it, which separates its texts from those of SDL, and shows its suggestions beside it.
    /// </summary>
    private static nuint _target;

    /// <summary>The connection to the input method; 0 while it doesn't run.</summary>
    private static nint _connection;

    /// <summary>What the input method knows of the game's window; 0 while it doesn't run.</summary>
    private static nint _context;

    /// <summary>The X server's number for the task of this input method.</summary>
    private static nuint _task;

    /// <summary>
    /// Whether the input method runs at this moment. Check this before functions that wait for its answer, because they would wait forever. The X server
    /// also reports its end, but maybe only after this frame's keys.
    /// </summary>
    private static bool CanAnswer => _context != 0 && WindowManager.GetOwner(_display, _task) != 0;

    /// <summary>Starts SDL without its own connection to the input method. Returns false if that fails.</summary>
    public static bool StartVideo()
    {
        if (_name == null)
        {
            return SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        }
        DriverSettings.SetVariable(_variable, "@im=none", 1); // accents can still be typed
        var isStarted = SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        DriverSettings.SetVariable(_variable, _name, 1);
        return isStarted;
    }

    /// <summary>Connects to the input method now, or when it starts. Does nothing without an X server.</summary>
    public static void Connect(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        _display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (_name == null || _display == 0)
        {
            return;
        }
        _window = window;
        _windowNumber = (nuint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        _target = CreateWindow(_display, _windowNumber, 0, 0, 1, 1, 0, 0, 0);
        _task = WindowManager.GetName(_display, _name.Replace("@im=", "@server=", StringComparison.Ordinal), 0);
        ApplyLanguage(_characterSettings, "");
        ApplyName("");
        CallAtStart(_display, 0, 0, 0, &OnStarted, 0);
    }

    /// <summary>Discards an unfinished text. Called when the player begins or ends to type into an input field.</summary>
    public static void DiscardText()
    {
        if (CanAnswer)
        {
            Free(DiscardText(_context));
        }
    }

    /// <summary>Sets where the input method shows its suggestions, in pixels.</summary>
    public static void MoveTo(int x, int y)
    {
        if (_target != 0)
        {
            MoveWindow(_display, _target, x, y);
        }
    }

    /// <summary>Whether the input method uses an event, so that SDL must ignore it. Call this for each event.</summary>
    public static bool Takes(ServerEvent* input)
    {
        if (_context == 0)
        {
            return false;
        }
        switch (input->Kind)
        {
            case ServerEventKind.FocusGained when input->Window == _windowNumber && CanAnswer:
                Focus(_context);
                return false;
            case ServerEventKind.FocusLost when input->Window == _windowNumber && CanAnswer:
                Unfocus(_context);
                return false;
            case ServerEventKind.KeyPress when input->Window == _target && input->Key == 0:
                Offer(input, _target); // otherwise the library would keep the next key from the input method
                ReceiveText(input);
                return true;
            case ServerEventKind.KeyPress or ServerEventKind.KeyRelease:
                return SDL_TextInputActive(_window) && Offer(input, _target) != 0;
            default:
                return false;
        }
    }

    /// <summary>Returns the text that belongs to SDL's next event of the kind SDL_EVENT_USER.</summary>
    public static string TakeText() => _texts.Dequeue();

    private static void ReceiveText(ServerEvent* input)
    {
        var buffer = new byte[256];
        var length = ReadText(_context, input, buffer, buffer.Length, out _, out var status);
        if (status == _isTooLong)
        {
            buffer = new byte[length];
            length = ReadText(_context, input, buffer, buffer.Length, out _, out _);
        }
        _texts.Enqueue(Encoding.UTF8.GetString(buffer, 0, length));
        var notice = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
        SDL_PushEvent(&notice);
    }

    /// <summary>Called when the input method starts, and at once if it runs already.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnStarted(nint display, nint unused, nint alsoUnused)
    {
        _connection = _connection == 0 ? Open(_display, 0, 0, 0) : _connection;
        if (_connection == 0 || _context != 0)
        {
            return;
        }
        var onEnded = stackalloc nint[] { 0, (nint)(delegate* unmanaged[Cdecl]<nint, nint, nint, void>)&OnEnded };
        SetConnection(_connection, "destroyCallback", onEnded, 0);
        _context = CreateContext(_connection, "inputStyle", _style, "clientWindow", _windowNumber, "focusWindow", _target, 0);
        if (_context != 0 && SDL_GetKeyboardFocus() == _window)
        {
            Focus(_context);
        }
    }

    /// <summary>Called when the input method ends. The library then frees the connection and the context.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnEnded(nint connection, nint unused, nint alsoUnused) => (_connection, _context) = (0, 0);

    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint ApplyLanguage(int part, string language);

    // Functions of the X server's library. Lists of settings end with 0.

    /// <summary>Chooses the input method; an empty name stands for that of the environment variable.</summary>
    [LibraryImport(_library, EntryPoint = "XSetLocaleModifiers", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint ApplyName(string name);

    [LibraryImport(_library, EntryPoint = "XCreateSimpleWindow")]
    private static partial nuint CreateWindow(nint display, nuint parent, int x, int y, uint width, uint height, uint border, nuint borderColor, nuint color);

    [LibraryImport(_library, EntryPoint = "XMoveWindow")]
    private static partial int MoveWindow(nint display, nuint window, int x, int y);

    [LibraryImport(_library, EntryPoint = "XRegisterIMInstantiateCallback")]
    private static partial int CallAtStart(
        nint display, nint resources, nint name, nint kind, delegate* unmanaged[Cdecl]<nint, nint, nint, void> callback, nint argument);

    [LibraryImport(_library, EntryPoint = "XOpenIM")]
    private static partial nint Open(nint display, nint resources, nint name, nint kind);

    [LibraryImport(_library, EntryPoint = "XSetIMValues", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetConnection(nint connection, string setting, void* value, nint end);

    [LibraryImport(_library, EntryPoint = "XCreateIC", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint CreateContext(
        nint connection, string setting, nint value, string secondSetting, nuint secondValue, string thirdSetting, nuint thirdValue, nint end);

    [LibraryImport(_library, EntryPoint = "XSetICFocus")]
    private static partial void Focus(nint context);

    [LibraryImport(_library, EntryPoint = "XUnsetICFocus")]
    private static partial void Unfocus(nint context);

    /// <summary>Discards the unfinished text, and returns it.</summary>
    [LibraryImport(_library, EntryPoint = "Xutf8ResetIC")]
    private static partial nint DiscardText(nint context);

    [LibraryImport(_library, EntryPoint = "XFree")]
    private static partial int Free(nint memory);

    /// <summary>Offers a key to the input method. Returns 0 if the game can have the key.</summary>
    [LibraryImport(_library, EntryPoint = "XFilterEvent")]
    private static partial int Offer(ServerEvent* input, nuint target);

    [LibraryImport(_library, EntryPoint = "Xutf8LookupString")]
    private static partial int ReadText(nint context, ServerEvent* input, [Out] byte[] buffer, int size, out nint symbol, out int status);
}
