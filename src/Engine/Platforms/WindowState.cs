using SDL;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>Opens the window as the player left it. Stores its size, and whether it is maximised or fills the screen.</summary>
internal sealed unsafe class WindowState
{
    private const string _widthSetting = "WindowWidth";
    private const string _heightSetting = "WindowHeight";
    private const string _maximizedSetting = "IsWindowMaximized";
    private const string _fullScreenSetting = "IsFullScreen";

    /// <summary>Part of the screen's width that the window's frame may need.</summary>
    private const int _frameWidth = 20;

    /// <summary>Part of the screen's height that the window's frame may need.</summary>
    private const int _frameHeight = 60;

    /// <summary>Seconds without a change until the state is stored. Without this delay, the size of a maximised window could be stored as its normal size.</summary>
    private const double _settleSeconds = 0.5;

    /// <summary>Whether a window manager can change the window. If not, this class resizes it instead.</summary>
    private readonly bool _hasManager;

    /// <summary>The system that shows the window, such as "x11", "wayland" or "windows".</summary>
    private readonly string? _system;

    /// <summary>The states that count as minimised.</summary>
    private readonly SDL_WindowFlags _minimizedStates = SDL_WindowFlags.SDL_WINDOW_MINIMIZED;

    /// <summary>The screen without the desktop's panels.</summary>
    private readonly SDL_Rect _area;

    /// <summary>The window's size when it is neither maximised nor fills the screen.</summary>
    private (int Width, int Height) _normalSize;

    /// <summary>Whether the window is only maximised because its normal size doesn't fit the screen.</summary>
    private bool _isTooLarge;

    /// <summary>Whether the window fills the screen without the help of a window manager.</summary>
    private bool _isStretched;

    /// <summary>The window's state in the last frame.</summary>
    private ((int Width, int Height) Size, SDL_WindowFlags Flags) _lastState;

    /// <summary>The time at which the state will be stored if it doesn't change again.</summary>
    private double _storeAt;

    public WindowState(string title)
    {
        WindowOpening.Connect(title);
        _system = SDL_GetCurrentVideoDriver();
        var screen = SDL_GetPrimaryDisplay();
        SDL_Rect area;
        SDL_GetDisplayUsableBounds(screen, &area);
        _area = area;
        var scale = SDL_GetDisplayContentScale(screen);
        var (width, height) = (Settings.GetInt(_widthSetting, (int)(1280 * scale)), Settings.GetInt(_heightSetting, (int)(720 * scale)));
        _normalSize = (Math.Min(width, area.w - _frameWidth), Math.Min(height, area.h - _frameHeight));
        Window = WindowOpening.Open(_normalSize.Width, _normalSize.Height, title);
        SDL_SetWindowMinimumSize(Window, Math.Min((int)(640 * scale), _normalSize.Width), Math.Min((int)(360 * scale), _normalSize.Height));
        _hasManager = WindowManager.IsRunning(Window);
        if (_system == "wayland")
        {
            _minimizedStates |= SDL_WindowFlags.SDL_WINDOW_OCCLUDED;
        }
        _isTooLarge = _normalSize != (width, height);
        var isMaximized = _isTooLarge || Settings.GetInt(_maximizedSetting) == 1;
        var isFullScreen = Settings.GetInt(_fullScreenSetting) == 1;
        if (isMaximized && !_hasManager)
        {
            _normalSize = (area.w, area.h);
            Resize(_normalSize);
        }
        else if (isMaximized && !isFullScreen) // otherwise, it is maximised when it leaves the full screen
        {
            SDL_MaximizeWindow(Window);
        }
        IsFullScreen = isFullScreen;
    }

    public SDL_Window* Window { get; }

    /// <summary>Whether the window is minimised or, on Wayland, can't be seen for another reason. Wayland doesn't tell the reason.</summary>
    public bool IsMinimized => Has(_minimizedStates);

    /// <summary>Whether the window fills the screen in its normal resolution.</summary>
    public bool IsFullScreen
    {
        get => _isStretched || (Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) && SDL_GetWindowFullscreenMode(Window) == null);
        set
        {
            if (value == IsFullScreen)
            {
                return;
            }
            if (!_hasManager)
            {
                _isStretched = value;
                Resize(value ? (_area.w, _area.h) : _normalSize);
                return;
            }
            var isOnXServer = _system == "x11";
            if (!value && isOnXServer)
            {
                SDL_RestoreWindow(Window); // otherwise the size of a maximised window couldn't be corrected below
            }
            if (value && _system == "wayland" && Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED))
            {
                SDL_RestoreWindow(Window); // otherwise the window would be too high when it leaves the full screen
                SDL_SyncWindow(Window);
            }
            SDL_SetWindowFullscreenMode(Window, null);
            SDL_SetWindowFullscreen(Window, value);
            SDL_SyncWindow(Window);
            if (value)
            {
                return;
            }
            if (isOnXServer && !Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) && Size != _normalSize)
            {
                Resize(_normalSize); // IceWM forgets the size. On Wayland, this call could end the game
            }
            if ((_isTooLarge || Settings.GetInt(_maximizedSetting) == 1) && !Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED))
            {
                SDL_MaximizeWindow(Window);
            }
        }
    }

    /// <summary>The window's current size in the system's units.</summary>
    private (int Width, int Height) Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(Window, &width, &height);
            return (width, height);
        }
    }

    /// <summary>Stores the window's state after a change. Call this once per frame.</summary>
    public void Update(double clock)
    {
        var state = (Size, SDL_GetWindowFlags(Window) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));
        if (state != _lastState)
        {
            (_lastState, _storeAt) = (state, clock + _settleSeconds);
        }
        else if (clock >= _storeAt)
        {
            _storeAt = double.MaxValue;
            Store();
        }
    }

    /// <summary>Changes the window's size, and moves it to the middle of the screen.</summary>
    private void Resize((int Width, int Height) size)
    {
        SDL_SetWindowSize(Window, size.Width, size.Height);
        SDL_SetWindowPosition(Window, (int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED);
        SDL_SyncWindow(Window);
    }

    private void Store()
    {
        if (IsMinimized)
        {
            return;
        }
        Settings.SetInt(_fullScreenSetting, IsFullScreen ? 1 : 0);
        if (_isStretched || Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN))
        {
            return; // the next start needs the size behind the full screen
        }
        _isTooLarge &= Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED);
        if (_isTooLarge)
        {
            return; // a larger screen gets the window that the player has chosen
        }
        Settings.SetInt(_maximizedSetting, Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) ? 1 : 0);
        if (!Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED))
        {
            _normalSize = _lastState.Size;
            Settings.SetInt(_widthSetting, _normalSize.Width);
            Settings.SetInt(_heightSetting, _normalSize.Height);
        }
    }

    /// <summary>Whether the window has any of these states.</summary>
    private bool Has(SDL_WindowFlags states) => (SDL_GetWindowFlags(Window) & states) != 0;
}
