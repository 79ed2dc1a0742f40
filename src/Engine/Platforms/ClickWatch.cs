using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>
/// Detects short clicks of the left mouse button. The window only shows once per frame whether the button is down, so a click within one slow frame would
/// be lost. This works only with an X server.
/// </summary>
internal sealed unsafe partial class ClickWatch
{
    // Constants of the X libraries.
    private const int _allMice = 1;
    private const int _genericEvent = 35;
    private const int _pressEvent = 15;
    private const int _releaseEvent = 16;
    private const int _leftButton = 1;

    /// <summary>Number of clicks that the X server has reported, in all windows of the desktop.</summary>
    private volatile int _clicks;

    /// <summary>Number of clicks that the game knows of: those that the window has seen, and those reported as missed.</summary>
    private int _knownClicks;

    /// <summary>Whether the window has reported the button as pressed in the last frame.</summary>
    private bool _wasDown;

    /// <summary>Starts a thread that waits for events until the program ends.</summary>
    public ClickWatch()
    {
        if (OperatingSystem.IsLinux())
        {
            new Thread(Listen) { IsBackground = true, Name = "clicks" }.Start();
        }
    }

    /// <summary>
    /// Whether there was a click that the window hasn't reported. It can also be a click in another window, which the caller must
    /// ignore. Call this with the button's state whenever the input is read.
    /// </summary>
    public bool HasMissedClick(bool isDown)
    {
        _knownClicks += isDown && !_wasDown ? 1 : 0;
        _wasDown = isDown;
        if (isDown || _clicks <= _knownClicks)
        {
            return false;
        }
        _knownClicks = _clicks;
        return true;
    }

    /// <summary>Connects to the X server, asks it for the mouse's events, and counts clicks until the program ends.</summary>
    private void Listen()
    {
        try
        {
            var display = OpenDisplay(null);
            if (display == 0 || QueryExtension(display, "XInputExtension", out var extension, out _, out _) == 0)
            {
                return;
            }
            var (major, minor) = (2, 2); // the version of XInput that this class uses
            _ = QueryVersion(display, ref major, ref minor);
            var kinds = (1u << _pressEvent) | (1u << _releaseEvent);
            var mask = new Mask { Device = _allMice, Length = sizeof(uint), Bits = &kinds };
            _ = SelectEvents(display, DefaultRootWindow(display), &mask, 1);
            CountClicks(display, extension);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Without the libraries of an X server, such short clicks are lost.
        }
    }

    private void CountClicks(nint display, int extension)
    {
        var isDown = false;
        var buffer = stackalloc long[24]; // an XEvent
        var received = (Cookie*)buffer;
        while (true)
        {
            _ = NextEvent(display, buffer);
            if (received->Type != _genericEvent || received->Extension != extension || GetEventData(display, received) == 0)
            {
                continue;
            }
            if (received->Data->Button == _leftButton)
            {
                _clicks += isDown && received->Kind == _releaseEvent ? 1 : 0;
                isDown = received->Kind == _pressEvent;
            }
            FreeEventData(display, received);
        }
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint OpenDisplay(string? name);

    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nuint DefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XQueryExtension", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int QueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6", EntryPoint = "XNextEvent")]
    private static partial int NextEvent(nint display, void* into);

    [LibraryImport("libX11.so.6", EntryPoint = "XGetEventData")]
    private static partial int GetEventData(nint display, Cookie* cookie);

    [LibraryImport("libX11.so.6", EntryPoint = "XFreeEventData")]
    private static partial void FreeEventData(nint display, Cookie* cookie);

    [LibraryImport("libXi.so.6", EntryPoint = "XIQueryVersion")]
    private static partial int QueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6", EntryPoint = "XISelectEvents")]
    private static partial int SelectEvents(nint display, nuint window, Mask* masks, int count);

    /// <summary>The X library's structure XIEventMask.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Mask
    {
        public int Device;
        public int Length;
        public uint* Bits;
    }

    /// <summary>The X library's structure XGenericEventCookie.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Cookie
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public uint Number;
        public Raw* Data;
    }

    /// <summary>The X library's structure XIRawEvent.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Raw
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public nuint Time;
        public int Device;
        public int Source;
        public int Button;
    }
}
