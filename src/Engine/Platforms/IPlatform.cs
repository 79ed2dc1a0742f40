namespace Vantor.Engine;

/// <summary>What the engine stands on: a real window with graphics card and sound, or nothing but memory.</summary>
public interface IPlatform : IDisposable
{
    /// <summary>Real time in seconds, counted from any moment.</summary>
    double Clock { get; }

    /// <summary>The player has asked to close the window.</summary>
    bool IsCloseRequested { get; }

    /// <summary>The window's drawing area in pixels; the game uses <see cref="Screen"/>.</summary>
    Vector2 WindowSize { get; set; }

    /// <summary>The window takes the whole screen, which has that many pixels from now on.</summary>
    void FillScreen(int width, int height);

    /// <summary>What draws the cameras' pictures; null where there is no graphics card, and then nothing is drawn.</summary>
    Gpu? Gpu { get; }

    /// <summary>Frames a second at the most; 0 for no limit.</summary>
    int TargetFrameRate { get; set; }

    /// <summary>Tells what has changed since the last frame, positions in points of <see cref="Screen"/>.</summary>
    void ReadInput(InputFeed feed);

    /// <summary>Shows the finished frame and, in a window, waits for the next one's turn.</summary>
    void Present();
}
