using Raylib_cs;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A platform with a window, mouse, keyboard, sound and graphics card.</summary>
public sealed class Desktop : IPlatform
{
    /// <summary>Seconds without input after which the player is idle. By then, scrolling and animations after a click are over.</summary>
    private const double _idleAfter = 5;

    /// <summary>If a frame is late by fewer seconds than this, the next one is shortened to make up for it.</summary>
    private const double _maxCatchUpSeconds = 0.016;

    private readonly Gpu _gpu;
    private readonly WindowState _window;
    private readonly SoundCard _soundCard;
    private readonly ClickWatch _clicks;
    private readonly ScreenSaverBlocker _screenSaverBlocker;

    /// <summary>Tells the system's input method where the player is typing.</summary>
    private readonly CaretReport _caretReport = new();

    /// <summary>The time on <see cref="Clock"/> from which the current frame is counted.</summary>
    private double _frameStart;

    /// <summary>Whether the input of the next frame has already been read, while waiting for that frame.</summary>
    private bool _isInputRead;
    private bool _wasFocused;

    /// <summary>Whether the player was idle in the last frame.</summary>
    private bool _isIdle;
    private MouseCursor _cursor;

    /// <summary>Opens the window as the player left it.</summary>
    public Desktop(string title)
    {
        var (width, height) = WindowState.StoredSize;
        DriverSettings.Prepare();
        WindowOpening.Open(width, height, title);
        _clicks = new ClickWatch(); // must come after the window, which prepares the X libraries for several threads
        _screenSaverBlocker = new ScreenSaverBlocker();
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(640, 360);
        _window = new WindowState();
        _gpu = new Gpu();
        _soundCard = new SoundCard(Sounds.Mixer);
        BeginFrame();
    }

    public double Clock => Raylib.GetTime();

    public bool IsCloseRequested { get; private set; }

    public Vector2 WindowSize
    {
        get => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        set => Raylib.SetWindowSize((int)value.X, (int)value.Y);
    }

    public bool IsFullScreen { get => _window.IsFullScreen; set => _window.IsFullScreen = value; }

    public string Clipboard { get => Raylib.GetClipboardText_() ?? ""; set => Raylib.SetClipboardText(value); }

    public Gpu Gpu => _gpu;

    public int TargetFrameRate { get; set; } = 60;

    /// <summary>Number of samples per pixel, for smooth edges. If null, <see cref="GraphicsQuality.Samples"/> is used, or 1 without a graphics card.</summary>
    public int? Samples { get; set; }

    public void FillScreen(int width, int height)
    {
        Raylib.SetWindowSize(width, height);
        if (!Raylib.IsWindowFullscreen())
        {
            Raylib.ToggleFullscreen();
        }
    }

    public unsafe void SetIcon(Sprite picture)
    {
        const int size = 128;
        using var drawn = picture.ToBitmap(size, size);
        using var pixels = new SKBitmap(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        drawn.PeekPixels().ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        Raylib.SetWindowIcon(new() { Data = (void*)pixels.GetPixels(), Width = size, Height = size, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }

    public void ReadInput(InputFeed feed)
    {
        if (_isInputRead)
        {
            _isInputRead = false;
            return;
        }
        // Uses the middle of the pixel, because its edge may be outside of the screen.
        var pixel = Raylib.GetMousePosition() + new Vector2(0.5f);
        var pointer = Screen.FromWindow(pixel * WindowSize / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()));
        feed.SetPointer(pointer);
        var isFocused = (bool)Raylib.IsWindowFocused();
        if (_wasFocused && !isFocused)
        {
            feed.CancelTouches(); // the window reports all buttons as released, which would count as clicks
        }
        _wasFocused = isFocused;
        var isDown = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (_clicks.HasMissedClick(isDown) && isFocused && Raylib.IsCursorOnScreen())
        {
            feed.Finger(0, pointer, isDown: true); // the button was pressed and released between two frames
        }
        feed.Finger(0, pointer, isDown);
        var wheel = Raylib.GetMouseWheelMoveV();
        var isSideways = MathF.Abs(wheel.X) > MathF.Abs(wheel.Y);
        feed.AddWheelSteps(isSideways ? wheel.X : wheel.Y, isSideways);
        DesktopKeys.Read(feed);
    }

    public void Present()
    {
        if (_gpu.HasPicture)
        {
            _gpu.CopyToWindow();
            Raylib.SwapScreenBuffer();
        }
        ShowCursor(InputField.IsUnderPointer ? MouseCursor.IBeam : MouseCursor.Default);
        if (InputField.FocusedCaret is { } caret)
        {
            _caretReport.Report(Screen.ToWindow(caret)); // tells the system's input method where to show its suggestions
        }
        WaitForNextFrame();
        if (Input.IsPressed(Key.F11))
        {
            IsFullScreen = !IsFullScreen;
        }
        _window.Update(Clock);
        Sounds.Mixer.IsMusicPaused = Raylib.IsWindowMinimized();
        BeginFrame();
    }

    public void Dispose()
    {
        _screenSaverBlocker.Dispose();
        _soundCard.Dispose();
        _gpu.Dispose();
        Raylib.CloseWindow();
    }

    private void ShowCursor(MouseCursor cursor)
    {
        if (_cursor != cursor)
        {
            _cursor = cursor;
            Raylib.SetMouseCursor(cursor);
        }
    }

    /// <summary>Prepares the graphics card for a frame with the window's current size.</summary>
    private void BeginFrame()
    {
        var size = WindowSize;
        _gpu.BeginFrame((int)size.X, (int)size.Y, Samples ?? (_gpu.IsSoftware ? 1 : GraphicsQuality.Samples), Screen.WorldScale);
    }

    /// <summary>Waits until the next frame is due. When the player becomes idle outside of a battle, unused memory is returned to the system.</summary>
    private void WaitForNextFrame()
    {
        var due = _frameStart + (1.0 / Math.Max(TargetFrameRate, 1));
        WaitForFrameRate(TargetFrameRate);
        var isIdle = Input.Idle > _idleAfter;
        if (isIdle)
        {
            ExtendIdleFrame();
            due = Clock;
        }
        if (isIdle && !_isIdle && !Screen.ShowsBattle)
        {
            UnusedMemory.ReturnSoon();
        }
        UnusedMemory.Update(Clock, isResting: isIdle && !Screen.ShowsBattle, Screen.ShowsBattle);
        _isIdle = isIdle;
        _frameStart = GetNextFrameStart(due);
    }

    /// <summary>
    /// Reduces the frame rate while the player is idle, and even more while the window is minimised. If there has already been
    /// input, the next frame starts at once.
    /// </summary>
    private void ExtendIdleFrame()
    {
        var rate = Raylib.IsWindowMinimized() ? Screen.IdleFrameRate / 3 : Screen.IdleFrameRate;
        if (Clock < _frameStart + (1.0 / rate))
        {
            ReadInput(Input.Feed);
            _isInputRead = Input.Feed.IsUsed;
            if (!_isInputRead)
            {
                WaitForFrameRate(rate);
            }
        }
    }

    /// <summary>
    /// Returns the time from which the next frame is counted. After a slightly late frame, this is the time at which it was due. The next frame is then
    /// shorter, so that the average frame rate stays right.
    /// </summary>
    private double GetNextFrameStart(double due) => Clock - due is > 0 and < _maxCatchUpSeconds ? due : Clock;

    /// <summary>Waits until the current frame has lasted 1 / <paramref name="frameRate"/> seconds. Doesn't wait if the rate is 0.</summary>
    private void WaitForFrameRate(int frameRate)
    {
        var rest = frameRate > 0 ? _frameStart + (1.0 / frameRate) - Clock : 0;
        if (rest > 0)
        {
            Raylib.WaitTime(rest);
        }
        Raylib.PollInputEvents();
        IsCloseRequested |= Raylib.WindowShouldClose(); // Raylib forgets the request at the next poll, and an idle frame polls twice
    }
}
