using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Vantor.Engine;

/// <summary>Reads the X server's events before SDL does, and hides some of them from it.</summary>
internal static unsafe class ServerEvents
{
    public static void Watch() => SDL3.SDL_SetX11EventHook(&HandleEvent, 0);

    /// <summary>Returns false for an event that SDL must ignore.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool HandleEvent(nint unused, nint input) => !HeldKeys.Ignores((ServerEvent*)input) && !InputMethod.Takes((ServerEvent*)input);
}
