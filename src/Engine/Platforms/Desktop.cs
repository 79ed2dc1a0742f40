using SDL;
using SkiaSharp;
using static SDL.SDL_SystemCursor;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>A platform with a window, mouse, keyboard, sound and graphics card.</summary>
public sealed unsafe class Desktop : IPlatform
{
    /// <summary>Seconds without input after which the player is idle. By then, scrolling and animations after a click are over.</summary>
    private const double _idleAfter = 5;

    /// <summary>If a frame is late by fewer seconds than this, the next one is shortened to make up for it.</summary>
    private const double _maxCatchUpSeconds = 0.016;

    /// <summary>
    /// If the screen sets the pace, frames may start this many times faster than <see cref="TargetFrameRate"/>. Otherwise, they would wait for the clock and
    /// then for the screen.
    /// </summary>
    private const double _rateMargin = 1.05;

    private readonly WindowState _state;
    private readonly SDL_Window* _window;
    private readonly DesktopInput _input;
    private readonly Gpu _gpu;
    private readonly SoundCard _soundCard;
    private readonly SDL_Cursor* _arrow;
    private readonly SDL_Cursor* _textCursor;

    /// <summary>Seconds for which the device has slept since its start, plus a constant number.</summary>
    private double _sleepTime;

    /// <summary>The window's size in pixels, which stays the same during a frame.</summary>
    private Vector2 _size;

    /// <summary>The time on <see cref="Clock"/> from which the current frame is counted.</summary>
    private double _frameStart;

    /// <summary>The time on <see cref="Clock"/> at which the current frame has really started.</summary>
    private double _workStart;

    /// <summary>Whether the window waits for the screen's next refresh before it shows a picture, so that pictures aren't torn.</summary>
    private bool _hasVerticalSync;

    /// <summary>How many times a second the screen shows a new picture; 0 if that is unknown.</summary>
    private float _refreshRate;

    /// <summary>Whether the player was idle in the last frame.</summary>
    private bool _isIdle;

    /// <summary>The field for which the system's input method is on; null if it is off.</summary>
    private InputField? _textReceiver;

    /// <summary>The caret's position that the system's input method was last told.</summary>
    private Vector2 _caret;

    /// <summary>Opens the window as the player left it.</summary>
    public Desktop(string title)
    {
        DriverSettings.Prepare();
        _state = new WindowState(title);
        _window = _state.Window;
        _input = new DesktopInput(_window);
        _arrow = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_DEFAULT);
        _textCursor = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_TEXT);
        _gpu = new Gpu();
        _soundCard = new SoundCard(Sounds.Mixer);
        TargetFrameRate = 60;
        _sleepTime = GetSleepTime();
        BeginFrame();
    }

    public double Clock => SDL_GetTicksNS() / 1e9;

    public bool IsCloseRequested => _input.IsCloseRequested;

    public Vector2 WindowSize
    {
        get => _size;
        set
        {
            var density = SDL_GetWindowPixelDensity(_window);
            SDL_SetWindowSize(_window, (int)(value.X / density), (int)(value.Y / density));
        }
    }

    public bool IsFullScreen { get => _state.IsFullScreen; set => _state.IsFullScreen = value; }

    public string Clipboard { get => ReadClipboard(); set => SDL_SetClipboardText(value); }

    public Gpu Gpu => _gpu;

    public int TargetFrameRate
    {
        get;
        set
        {
            field = value;
            // Not -1, the adaptive kind: it doesn't wait if the screen was refreshed since the last picture, which is usual below the screen's own rate.
            _hasVerticalSync = value > 0 && SDL_GL_SetSwapInterval(1);
            if (!_hasVerticalSync)
            {
                SDL_GL_SetSwapInterval(0);
            }
        }
    }

    /// <summary>Whether the screen shows fewer pictures than <see cref="TargetFrameRate"/>, or about as many, and the window waits for it.</summary>
    private bool IsPacedByScreen => _hasVerticalSync && _refreshRate > 0 && _refreshRate < TargetFrameRate * _rateMargin;

    /// <summary>Number of samples per pixel, for smooth edges. If null, <see cref="GraphicsQuality.Samples"/> is used, or 1 without a graphics card.</summary>
    public int? Samples { get; set; }

    public void FillScreen(int width, int height)
    {
        SDL_DisplayMode mode;
        if (SDL_GetClosestFullscreenDisplayMode(SDL_GetDisplayForWindow(_window), width, height, refresh_rate: 0, include_high_density_modes: true, &mode))
        {
            SDL_SetWindowFullscreenMode(_window, &mode);
            SDL_SetWindowFullscreen(_window, true);
        }
    }

    public void SetIcon(Sprite picture)
    {
        const int size = 128;
        using var drawn = picture.ToBitmap(size, size);
        using var pixels = new SKBitmap(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        drawn.PeekPixels().ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        var icon = SDL_CreateSurfaceFrom(size, size, SDL_PIXELFORMAT_RGBA32, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(_window, icon);
        SDL_DestroySurface(icon);
    }

    public void ReadInput(InputFeed feed) => _input.Read(feed);

    public void Present()
    {
        if (_gpu.HasPicture)
        {
            _gpu.CopyToWindow();
            SDL_GL_SwapWindow(_window);
            AdaptSamples();
        }
        SDL_SetCursor(InputField.IsUnderPointer ? _textCursor : _arrow); // does nothing if the cursor is the same
        UpdateTextInput();
        WaitForNextFrame();
        if (Input.IsPressed(Key.F11))
        {
            IsFullScreen = !IsFullScreen;
        }
        _state.Update(Clock);
        _soundCard.Update(Clock);
        RedrawAfterSleep();
        Screen.IsMinimized = Sounds.Mixer.IsMusicPaused = _state.IsMinimized;
        BeginFrame();
    }

    public void Dispose()
    {
        _soundCard.Dispose();
        _gpu.Dispose();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO); // SDL_Quit would wait for a sound server that doesn't answer
    }

    /// <summary>Adapts the number of samples per pixel to the time that the frame took.</summary>
    private void AdaptSamples()
    {
        var frameRate = IsPacedByScreen ? _refreshRate : TargetFrameRate;
        var isIdle = _isIdle && Screen.IdleFrameRate < TargetFrameRate;
        GraphicsQuality.AdaptSamples(Clock - _workStart, frameRate, isIdle);
    }

    /// <summary>Returns the text in the clipboard. If the program that has copied it doesn't answer within a second, returns an empty string.</summary>
    private static string ReadClipboard()
    {
        SDL_ClearError();
        var text = SDL_GetClipboardText() ?? "";
        return SDL_GetError() == "Selection timeout" ? "" : text; // in this case, SDL returns the text of an earlier call
    }

    /// <summary>
    /// Turns the system's input method on while the player can type, and tells it where to show its suggestions. Restarts it for another
    /// field, which discards an unfinished text.
    /// </summary>
    private void UpdateTextInput()
    {
        if (InputField.FocusedCaret is { } caret && caret != _caret)
        {
            _caret = caret;
            var position = Screen.ToWindow(caret) / SDL_GetWindowPixelDensity(_window);
            var area = new SDL_Rect { x = (int)position.X, y = (int)position.Y, w = 1, h = 1 };
            SDL_SetTextInputArea(_window, &area, cursor: 0);
            InputMethod.MoveTo(area.x, area.y);
        }
        if (ReferenceEquals(InputField.TextReceiver, _textReceiver))
        {
            return;
        }
        _textReceiver = InputField.TextReceiver;
        InputMethod.DiscardText();
        SDL_StopTextInput(_window);
        Input.Feed.UnfinishedText = ""; // SDL doesn't report its end
        if (_textReceiver != null)
        {
            SDL_StartTextInput(_window);
        }
    }

    private double GetSleepTime() => (BootClock.Milliseconds / 1e3) - Clock; // Clock stops during sleep

    /// <summary>Draws everything again after the device has slept, because some graphics drivers lose the pictures that were drawn before.</summary>
    private void RedrawAfterSleep()
    {
        const double minSleep = 0.5;
        var sleepTime = GetSleepTime();
        if (sleepTime > _sleepTime + minSleep)
        {
            _gpu.DeletePictures();
            Screen.ForgetSize();
        }
        _sleepTime = sleepTime;
    }

    /// <summary>Prepares the graphics card for a frame with the window's current size.</summary>
    private void BeginFrame()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        _size = new(width, height);
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
        _refreshRate = mode == null ? 0 : mode->refresh_rate;
        _gpu.BeginFrame(width, height, Samples ?? (_gpu.IsSoftware ? 1 : GraphicsQuality.Samples), Screen.WorldScale);
        _workStart = Clock;
    }

    /// <summary>Waits until the next frame is due. When the player becomes idle outside of a battle, unused memory is returned to the system.</summary>
    private void WaitForNextFrame()
    {
        var due = _frameStart + (1 / (Math.Max(TargetFrameRate, 1) * (IsPacedByScreen ? _rateMargin : 1)));
        var isIdle = Input.Idle > _idleAfter;
        if (TargetFrameRate > 0 && due > Clock)
        {
            SDL_DelayNS((ulong)((due - Clock) * 1e9));
        }
        if (isIdle)
        {
            ExtendIdleFrame();
            due = Clock;
        }
        SDL_PumpEvents(); // updates the window's size
        if (isIdle && !_isIdle && !Screen.ShowsBattle)
        {
            UnusedMemory.ReturnSoon();
        }
        UnusedMemory.Update(Clock, isResting: isIdle && !Screen.ShowsBattle, Screen.ShowsBattle);
        _isIdle = isIdle;
        _frameStart = GetNextFrameStart(due);
    }

    /// <summary>Reduces the frame rate while the player is idle, and even more while the window is minimised. Input starts the next frame at once.</summary>
    private void ExtendIdleFrame()
    {
        var rate = _state.IsMinimized ? Screen.IdleFrameRate / 3 : Screen.IdleFrameRate;
        var rest = _frameStart + (1.0 / rate) - Clock;
        if (rest > 0)
        {
            SDL_WaitEventTimeout(null, (int)Math.Ceiling(rest * 1000));
        }
    }

    /// <summary>
    /// Returns the time from which the next frame is counted. After a slightly late frame, this is the time at which it was due. The next frame is then
    /// shorter, so that the average frame rate stays right.
    /// </summary>
    private double GetNextFrameStart(double due) => Clock - due is > 0 and < _maxCatchUpSeconds ? due : Clock;
}
