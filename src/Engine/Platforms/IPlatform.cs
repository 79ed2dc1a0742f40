namespace Vantor.Engine;

/// <summary>The environment in which the engine runs: a real window with graphics card and sound, or none of these.</summary>
public interface IPlatform : IDisposable
{
    /// <summary>Seconds since an arbitrary moment.</summary>
    double Clock { get; }

    /// <summary>Whether the player has asked to close the window.</summary>
    bool IsCloseRequested { get; }

    /// <summary>Size of the window's drawing area in pixels. The game uses <see cref="Screen"/> instead.</summary>
    Vector2 WindowSize { get; set; }

    /// <summary>Sets the resolution of the screen, in pixels, and fills it with the window. For developers; players use <see cref="IsFullScreen"/>.</summary>
    void FillScreen(int width, int height);

    /// <summary>Whether the window fills the screen. The player's choice is kept for the next start.</summary>
    bool IsFullScreen { get; set; }

    /// <summary>Sets the picture that stands for the window in the desktop's lists of windows.</summary>
    void SetIcon(Sprite picture);

    /// <summary>The text in the system's clipboard; empty if there is none.</summary>
    string Clipboard { get; set; }

    /// <summary>The object that draws the cameras' pictures. Null if nothing is drawn, for example in tests.</summary>
    Gpu? Gpu { get; }

    /// <summary>Maximum number of frames per second; 0 for no limit.</summary>
    int TargetFrameRate { get; set; }

    /// <summary>Reports all input since the last frame. Positions are in points of <see cref="Screen"/>.</summary>
    void ReadInput(InputFeed feed);

    /// <summary>Shows the finished frame. With a window, also waits until the next frame is due.</summary>
    void Present();
}
