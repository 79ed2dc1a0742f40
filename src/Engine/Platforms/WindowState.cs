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

    /// <summary>The window's state in the last frame.</summary>
    private (int Width, int Height, SDL_WindowFlags Flags) _lastState;

    /// <summary>Whether the window has just opened and should be maximised.</summary>
    private bool _isMaximizing;

    /// <summary>The time at which the state will be stored if it doesn't change again.</summary>
    private double _storeAt;

    public WindowState(string title)
    {
        WindowOpening.Connect(title);
        var screen = SDL_GetPrimaryDisplay();
        SDL_Rect area; // without the desktop's panels
        SDL_GetDisplayUsableBounds(screen, &area);
        var scale = SDL_GetDisplayContentScale(screen);
        var (width, height) = (Settings.GetInt(_widthSetting, (int)(1280 * scale)), Settings.GetInt(_heightSetting, (int)(720 * scale)));
        var (normalWidth, normalHeight) = (Math.Min(width, area.w - _frameWidth), Math.Min(height, area.h - _frameHeight));
        Window = WindowOpening.Open(normalWidth, normalHeight, title);
        SDL_SetWindowMinimumSize(Window, 640, 360);
        if ((width, height) != (normalWidth, normalHeight) || Settings.GetInt(_maximizedSetting) == 1)
        {
            _isMaximizing = true;
            SDL_MaximizeWindow(Window);
        }
        IsFullScreen = Settings.GetInt(_fullScreenSetting) == 1;
    }

    public SDL_Window* Window { get; }

    public bool IsMinimized => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    /// <summary>Whether the window fills the screen in its normal resolution.</summary>
    public bool IsFullScreen
    {
        get => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) && SDL_GetWindowFullscreenMode(Window) == null;
        set
        {
            if (value == IsFullScreen)
            {
                return;
            }
            SDL_SetWindowFullscreenMode(Window, null);
            SDL_SetWindowFullscreen(Window, value);
            SDL_SyncWindow(Window);
            if (!value && Settings.GetInt(_maximizedSetting) == 1 && !Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED))
            {
                SDL_MaximizeWindow(Window); // some window managers forget this
            }
        }
    }

    /// <summary>Stores the window's state after a change. Call this once per frame.</summary>
    public void Update(double clock)
    {
        int width, height;
        SDL_GetWindowSize(Window, &width, &height);
        var state = (width, height, SDL_GetWindowFlags(Window) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));
        if (state != _lastState)
        {
            (_lastState, _storeAt) = (state, clock + _settleSeconds);
        }
        else if (clock >= _storeAt)
        {
            _storeAt = double.MaxValue;
            if (_isMaximizing && !Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN))
            {
                FillScreen(); // there is no window manager, which would have maximised the window
            }
            else
            {
                Store();
            }
            _isMaximizing = false;
        }
    }

    private void FillScreen()
    {
        SDL_Rect area;
        SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(Window), &area);
        SDL_SetWindowPosition(Window, area.x, area.y);
        SDL_SetWindowSize(Window, area.w, area.h);
    }

    private void Store()
    {
        if (IsMinimized)
        {
            return;
        }
        Settings.SetInt(_fullScreenSetting, IsFullScreen ? 1 : 0);
        if (Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN))
        {
            return; // the next start needs the size behind the full screen
        }
        Settings.SetInt(_maximizedSetting, Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) ? 1 : 0);
        if (!Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED))
        {
            Settings.SetInt(_widthSetting, _lastState.Width);
            Settings.SetInt(_heightSetting, _lastState.Height);
        }
    }

    /// <summary>Whether the window has any of these states.</summary>
    private bool Has(SDL_WindowFlags states) => (SDL_GetWindowFlags(Window) & states) != 0;
}
