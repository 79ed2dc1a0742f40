using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>Opens the game's window.</summary>
internal static unsafe class WindowOpening
{
    /// <summary>The beginnings of Raylib's messages that mean that no window opens, because there is no screen or no OpenGL 3.3.</summary>
    private static readonly string[] _failures =
        ["GLFW: Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545", "GLFW: Error: 65550"];

    /// <summary>Opens a window. If that fails, says so in the log and ends the program with code 1, because Raylib would crash.</summary>
    public static void Open(int width, int height, string title)
    {
        NativeLocale.Prepare(); // determines which characters the window receives from an input method
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&OnMessage);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
    }

    /// <summary>Called for each warning and error of Raylib while the window opens.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnMessage(int level, sbyte* format, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)format, (nint)arguments);
        Log.Warning(message);
        if (Array.Exists(_failures, message.StartsWith))
        {
            Log.Error("No window could be opened. The game needs a screen and OpenGL 3.3.");
            Environment.Exit(1);
        }
    }
}
