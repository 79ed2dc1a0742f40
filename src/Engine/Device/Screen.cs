namespace Vantor.Engine;

/// <summary>The screen as the game uses it: always 1,080 points high, with the origin at the lower left.</summary>
public static class Screen
{
    /// <summary>Height in points, regardless of the window's size.</summary>
    public const float Height = 1080;

    private static readonly List<(Component Listener, Action Handler)> _resizeHandlers = [];

    /// <summary>The window's size in pixels when the last frame was drawn.</summary>
    private static Vector2 _drawnSize;

    /// <summary>Width in points, which depends on the window's proportions.</summary>
    public static float Width => Size.X;

    /// <summary>Width and height in points.</summary>
    public static Vector2 Size
    {
        get
        {
            var window = Loop.Platform.WindowSize;
            return new Vector2(window.Y <= 0 ? Height : Height * window.X / window.Y, Height);
        }
    }

    /// <summary>
    /// Resolution in which the world is drawn, as a fraction of the window's width and height. The interface always has the full
    /// resolution.
    /// </summary>
    public static float WorldScale { get; set; } = 1;

    /// <summary>Maximum number of frames per second while the player is idle. In a minimised window, it is a third of this.</summary>
    public static int IdleFrameRate { get; set; } = 30;

    /// <summary>Whether a battle is shown. The engine then starts no garbage collections of its own, which would delay frames.</summary>
    public static bool ShowsBattle { get; set; }

    /// <summary>Whether the window is minimised, so that nobody sees a picture.</summary>
    internal static bool IsMinimized { get; set; }

    public static float PixelsPerPoint => Loop.Platform.WindowSize.Y / Height;

    /// <summary>
    /// Returns how many times farther away a camera must be, so that a narrow window shows the full width of a scene. Returns 1 in all other windows.
    /// </summary>
    /// <param name="minAspect">The window's width divided by its height, below which the window counts as narrow.</param>
    public static float GetDistanceFactor(float minAspect) => MathF.Max(1, minAspect * Height / Width);

    /// <summary>Converts a position in the window, in pixels from its upper left, to screen points.</summary>
    public static Vector2 FromWindow(Vector2 pixels) => new(pixels.X / PixelsPerPoint, Height - (pixels.Y / PixelsPerPoint));

    /// <summary>Converts a position in screen points to one in the window, in pixels from its upper left.</summary>
    public static Vector2 ToWindow(Vector2 points) => new Vector2(points.X, Height - points.Y) * PixelsPerPoint;

    /// <summary>
    /// Calls the handler whenever the window's size has changed, until the component is destroyed. At that time, the interface has been arranged for the
    /// new size, but not yet drawn. Handlers are called in the order in which they were added.
    /// </summary>
    public static void HearResize(this Component listener, Action handler)
    {
        RemoveDestroyedListeners();
        _resizeHandlers.Add((listener, handler));
    }

    /// <summary>Calls the handlers if the window's size has changed since the last frame.</summary>
    internal static void ReportResize()
    {
        if (_drawnSize == Loop.Platform.WindowSize)
        {
            return;
        }
        _drawnSize = Loop.Platform.WindowSize;
        RemoveDestroyedListeners();
        foreach (var (listener, handler) in _resizeHandlers.ToArray()) // a handler may add others
        {
            try
            {
                handler();
            }
            catch (Exception error)
            {
                Log.Error(error, listener.DescribeForLog("resize"));
            }
        }
    }

    /// <summary>Lets the next frame call the handlers as if the window's size had changed, so that they draw their pictures again.</summary>
    internal static void ForgetSize() => _drawnSize = default;

    internal static void Reset()
    {
        _resizeHandlers.Clear();
        (_drawnSize, IsMinimized) = (default, false);
    }

    private static void RemoveDestroyedListeners() => _resizeHandlers.RemoveAll(static entry => entry.Listener == null);
}
